import type { ToastVariant } from '@screens/base/show-toast';
import { useCallback, useEffect, useRef, useState } from 'react';

export const TOAST_MS = 3000;

export type ToastMessage = { message: string; variant: ToastVariant };

export function useToast() {
  const [toast, setToast] = useState<ToastMessage | null>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const showToast = useCallback((message: string, variant: ToastVariant = 'ok', durationMs = TOAST_MS) => {
    clearTimeout(timer.current);
    setToast({ message, variant });
    timer.current = setTimeout(() => setToast(null), durationMs);
  }, []);

  useEffect(
    () => () => {
      clearTimeout(timer.current);
      // A screen that waits in the background must not come back with an old message.
      setToast(null);
    },
    [],
  );

  return { toast, showToast };
}
