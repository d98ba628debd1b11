import { runPollDelay } from '@core/winback/runs';
import { type CloudAnswer, isUnanswered } from '@screens/base/cloud-send';
import { useIsOnScreen } from '@screens/base/use-is-on-screen';
import { useCallback } from 'react';

// After a lost answer nobody knows whether the cloud has sent messages. What it has done is read, again and again, before
// the same press can pay for them twice. Null: the cloud refuses to tell, or the screen has closed meanwhile.
export function useReadUntilAnswered() {
  const isOnScreen = useIsOnScreen();
  return useCallback(
    async <Data>(read: () => Promise<CloudAnswer<Data>>): Promise<Data | null> => {
      for (let failures = 0; isOnScreen.current; failures += 1) {
        const answer = await read();
        if (answer.ok) return answer.data;
        if (!isUnanswered(answer)) return null;
        await new Promise((resolve) => setTimeout(resolve, runPollDelay(failures)));
      }
      return null;
    },
    [isOnScreen],
  );
}
