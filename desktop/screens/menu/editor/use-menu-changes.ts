import { NETWORK_ERROR_KEY } from '@core/error-key';
import type { Refusable } from '@screens/base/refusable';
import type { usePress } from '@screens/kit/use-press';
import { useCallback, useRef } from 'react';
import { renewMenu } from './menu-requests';

type Change = {
  // The same press is heard once.
  key: string;
  send: () => Promise<Refusable>;
  // The cloud has done it; the menu on screen is read again right after.
  onDone?: () => void;
};

export type ChangeMenu = (change: Change) => Promise<boolean>;

// The one way in which the menu changes: one request after the other, in the order of the presses.
export function useMenuChanges({ send: sendOnce, showError }: ReturnType<typeof usePress>) {
  const lastInTurn = useRef<Promise<unknown>>(Promise.resolve());

  const refresh = useCallback(async () => {
    if (!(await renewMenu())) showError(NETWORK_ERROR_KEY);
  }, [showError]);

  const change: ChangeMenu = useCallback(
    async ({ key, send, onDone }) => {
      async function sendInTurn() {
        const sent = lastInTurn.current.then(send, send);
        lastInTurn.current = sent;
        const answer = await sent;
        if (answer.ok) onDone?.();
        return answer;
      }
      return (await sendOnce(key, sendInTurn, refresh)) !== null;
    },
    [sendOnce, refresh],
  );

  return { change, refresh };
}
