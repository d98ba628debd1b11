/**
 * Holds one snapshot of an update's progress and builds the first one. A packaged program starts
 * as `idle`, any other as `dev`, and what isn't known yet starts as null.
 */
export type UpdateStatus = {
  state: 'dev' | 'idle' | 'checking' | 'downloading' | 'up-to-date' | 'downloaded' | 'error';
  currentVersion: string;
  nextVersion: string | null;
  percent: number | null;
  error: string | null;
  checkedAt: number | null;
  // Installing means opening the download page.
  manualInstall: boolean;
};

export const initialUpdateStatus = (
  currentVersion: string,
  packaged: boolean,
  manualInstall = false,
): UpdateStatus => ({
  state: packaged ? 'idle' : 'dev',
  currentVersion,
  nextVersion: null,
  percent: null,
  error: null,
  checkedAt: null,
  manualInstall,
});
