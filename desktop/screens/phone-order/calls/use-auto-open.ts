import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useCallAutoOpen } from './call-auto-open';
import { callAutoOpenPrefill } from './caller-prefill';
import type { CallDeckState } from './use-call-deck';

// Where this till is set so, a call that finds no other before staff opens its order at once.
export function useAutoOpen(
  { activeCall, lastArrival }: CallDeckState,
  isAllowed: boolean,
  onTakeOrder: (prefill: OrderPrefill) => void,
) {
  const isOn = useCallAutoOpen();
  const seenArrival = useRef(lastArrival);

  const answer = useEffectEvent(() => {
    if (isOn && isAllowed && activeCall && activeCall.id === lastArrival?.id) {
      onTakeOrder(callAutoOpenPrefill(activeCall));
    }
  });

  useEffect(() => {
    if (lastArrival === seenArrival.current) return;
    seenArrival.current = lastArrival;
    answer();
  }, [lastArrival]);
}
