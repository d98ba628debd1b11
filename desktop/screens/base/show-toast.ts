/**
 * Describes the function that shows a toast; variant and duration are optional.
 */
export type ToastVariant = 'ok' | 'warn' | 'err';
export type ShowToast = (message: string, variant?: ToastVariant, durationMs?: number) => void;
