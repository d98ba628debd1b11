import type { AppUpdates } from './app-updates';

const UPDATE_CHECK_INTERVAL_MS = 30 * 60_000;
const UPDATE_RETRY_AFTER_ERROR_MS = 2 * 60_000;
const UPDATE_FOCUS_GAP_MS = 10 * 60_000;

export const shouldCheckOnFocus = (lastCheckAt: number | null, now: number) =>
  lastCheckAt === null || now - lastCheckAt >= UPDATE_FOCUS_GAP_MS;

export type UpdateChecks = { windowFocused(): void; stop(): void };

// Decides when the program looks for a new version. A development run never does.
export function setupAutoUpdate(updates: AppUpdates, now: () => number): UpdateChecks | null {
  if (updates.get().state === 'dev') return null;
  let lastCheckAt: number | null = null;
  let retry: NodeJS.Timeout | null = null;

  function check() {
    if (['downloading', 'downloaded'].includes(updates.get().state)) return;
    lastCheckAt = now();
    void updates.check();
  }

  updates.on('changed', ({ state, nextVersion }) => {
    // A version that is known was being downloaded, which is much to begin anew every two minutes of an evening.
    if (state !== 'error' || nextVersion !== null || retry) return;
    retry = setTimeout(() => {
      retry = null;
      check();
    }, UPDATE_RETRY_AFTER_ERROR_MS).unref();
  });
  const interval = setInterval(check, UPDATE_CHECK_INTERVAL_MS).unref();
  check();

  return {
    windowFocused() {
      if (shouldCheckOnFocus(lastCheckAt, now())) check();
    },
    stop() {
      clearInterval(interval);
      if (retry) clearTimeout(retry);
    },
  };
}
