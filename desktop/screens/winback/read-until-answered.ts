import { runPollDelay } from '@core/winback/runs';
import { useCallback, useEffect, useRef } from 'react';

// After a lost answer nobody knows whether the cloud has sent messages. What it has done is read, again and again, before
// the same press can pay for them twice. Null: the screen has closed meanwhile.
export function useReadUntilAnswered() {
  const isOnScreen = useRef(false);
  useEffect(() => {
    isOnScreen.current = true;
    return () => {
      isOnScreen.current = false;
    };
  }, []);

  return useCallback(async <Answer extends { ok: boolean }>(read: () => Promise<Answer>) => {
    for (let failures = 0; isOnScreen.current; failures += 1) {
      const answer = await read();
      if (answer.ok) return answer as Extract<Answer, { ok: true }>;
      await new Promise((resolve) => setTimeout(resolve, runPollDelay(failures)));
    }
    return null;
  }, []);
}
