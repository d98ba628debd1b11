/*
 * Ties the deck of calls to the clock, the ring and the popup. The hooks run before the signed-in
 * check, so calls are followed and heard even when nothing is shown. With an active call the popup
 * appears with the other calls inside it; without one only the line of missed calls remains.
 * Orders go out through onTakeOrder, whose receiver has to take the call off the deck.
 */
import { useSessionUser } from '@screens/base/session';
import type { OrderPrefill } from '@screens/base/views/order-prefill';
import { useEffect } from 'react';
import { CallCards } from './call-cards';
import { callUrgency, callWaitSeconds, type Lateness } from './call-lateness';
import { CallerPopup, callPopupKey } from './caller-popup';
import { MissedCallsLine } from './missed-calls-line';
import { useAutoOpen } from './use-auto-open';
import { useCallClock } from './use-call-clock';
import { callDeck, callNumber, useCallDeck } from './use-call-deck';
import { useCallRing } from './use-call-ring';

type IncomingCallsProps = {
  isSignedIn: boolean;
  // Staff are on the order screen: a call does not take it from them.
  isTakingOrder: boolean;
  onTakeOrder: (prefill: OrderPrefill) => void;
};

// Calls ring on every screen, and are shown as soon as somebody is signed in.
export function IncomingCalls({ isSignedIn, isTakingOrder, onTakeOrder }: IncomingCallsProps) {
  const deck = useCallDeck();
  const { activeCall, queuedCalls, statusOf } = deck;
  const number = activeCall && callNumber(activeCall);
  const status = activeCall && statusOf(activeCall.id);
  // The clock is asked to run only while some call still rings, as only then do waiting times
  // matter.
  const now = useCallClock(status === 'ringing' || queuedCalls.some(({ id }) => statusOf(id) === 'ringing'));
  const restaurantId = useSessionUser()?.restaurantId;
  useEffect(callDeck.follow, []);
  useEffect(() => {
    if (restaurantId) callDeck.serve(restaurantId);
  }, [restaurantId]);
  useCallRing(activeCall?.id ?? null, status, number !== null && deck.isSilenced(number));

  useAutoOpen(deck, isSignedIn && !isTakingOrder, onTakeOrder);

  function latenessOf(callId: string): Lateness {
    const arrivedAt = deck.arrivedAtOf(callId);
    // Arrived at 1,000 and now 26,000 gives 25,000 ms: urgency warn and 25 seconds for a ringing
    // call.
    const ringingMs = arrivedAt === null ? null : now - arrivedAt;
    return {
      urgency: callUrgency(statusOf(callId), ringingMs),
      waitSeconds: callWaitSeconds(ringingMs ?? 0),
    };
  }

  if (!isSignedIn) return null;
  // The number is compared with null rather than tested for truth, so an empty one does not hide
  // the call.
  if (!activeCall || !status || number === null) return <MissedCallsLine calls={deck.missedCalls} />;
  return (
    <CallerPopup
      key={callPopupKey(activeCall)}
      call={activeCall}
      status={status}
      {...latenessOf(activeCall.id)}
      opensByItself={activeCall.id !== deck.chosenId}
      onEngage={() => callDeck.silence(number)}
      onClose={() => {
        // onEngage fires once per popup, so closing silences the number again, however long ago
        // the first touch was.
        callDeck.silence(number);
        callDeck.dismiss(activeCall.id);
      }}
      onTakeOrder={onTakeOrder}
    >
      <CallCards waiting={queuedCalls} missed={deck.missedCalls} latenessOf={latenessOf} />
    </CallerPopup>
  );
}
