import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { useBusyHands } from '@screens/kit/busy-hands';
import { takesLetters } from '@screens/kit/focus';
import { isDialogOpen } from '@screens/kit/open-dialogs';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useCallAutoOpen } from './call-auto-open';
import { callAutoOpenPrefill } from './caller-prefill';
import type { CallDeckState } from './use-call-deck';

// What staff are in the middle of would be lost with its screen. The call's own dialog is there by now.
const areHandsFull = () => isDialogOpen(1) || takesLetters(document.activeElement);

// Where this till is set so, a call that finds no other before staff opens its order at once.
export function useAutoOpen(
  { activeCall, lastArrival }: CallDeckState,
  isAllowed: boolean,
  onTakeOrder: (prefill: OrderPrefill) => void,
) {
  const isOn = useCallAutoOpen();
  const seenArrival = useRef(lastArrival);
  const [opened, setOpened] = useState<typeof lastArrival>(null);
  useBusyHands(opened !== null && opened === lastArrival);

  const answer = useEffectEvent(() => {
    if (isOn && isAllowed && activeCall && activeCall.id === lastArrival?.id && !areHandsFull()) {
      onTakeOrder(callAutoOpenPrefill(activeCall));
      setOpened(lastArrival);
    }
  });

  useEffect(() => {
    if (lastArrival === seenArrival.current) return;
    seenArrival.current = lastArrival;
    answer();
  }, [lastArrival]);
}
