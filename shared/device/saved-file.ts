/**
 * Outcome of a save: narrow on `saved`, then on `canceled` or `error`.
 */
export type SavedFile =
  { saved: true; file?: string } | { saved: false; canceled: true } | { saved: false; error: string };
