import { useCallback, useRef, useState } from 'react';
import { useIsOnScreen } from './use-is-on-screen';

// One press, one call, however often it is pressed:
//   const answer = await run(`accept ${order.id}`, () => apiRequest('POST', …));
//   if (!answer) return;
export function useRunOnce() {
  const [busyKeys, setBusyKeys] = useState<ReadonlySet<string>>(new Set());
  const running = useRef(new Set<string>());
  const isOnScreen = useIsOnScreen();

  // Null: the same press is still at work, or its screen has closed meanwhile.
  // What must happen even without the screen belongs into `work`.
  const run = useCallback(
    async <Answer>(key: string, work: () => Promise<Answer>): Promise<Answer | null> => {
      if (running.current.has(key)) return null;
      running.current.add(key);
      setBusyKeys(new Set(running.current));
      try {
        const answer = await work();
        return isOnScreen.current ? answer : null;
      } finally {
        running.current.delete(key);
        setBusyKeys(new Set(running.current));
      }
    },
    [isOnScreen],
  );

  const isBusy = useCallback((key: string) => busyKeys.has(key), [busyKeys]);

  return { run, isBusy };
}
