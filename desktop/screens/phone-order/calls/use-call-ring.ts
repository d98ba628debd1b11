import { safePlay } from '@screens/base/sounds/play-chime';
import { useEffect } from 'react';
import type { CallStatus } from './call-status';

export const CALL_RING_REPEAT_MS = 3000;
export const CALL_RING_MAX_MS = 45_000;
// Sound takes the page a moment, and the caller is on screen first.
const FIRST_RING_MS = 50;

export const shouldRing = (status: CallStatus | null, ringingMs: number, isSilenced = false) =>
  status === 'ringing' && !isSilenced && ringingMs < CALL_RING_MAX_MS;

// The call before staff rings until somebody reacts, on whichever screen they are.
export function useCallRing(callId: string | null, status: CallStatus | null, isSilenced: boolean) {
  useEffect(() => {
    if (!callId || !shouldRing(status, 0, isSilenced)) return;
    const startedAt = Date.now();
    // Nothing stops it: a call that opens its order by itself has left by then, and is heard once.
    setTimeout(safePlay, FIRST_RING_MS, 'call');
    const timer = setInterval(() => {
      if (shouldRing(status, Date.now() - startedAt)) safePlay('call');
      else clearInterval(timer);
    }, CALL_RING_REPEAT_MS);
    return () => clearInterval(timer);
  }, [callId, status, isSilenced]);
}
