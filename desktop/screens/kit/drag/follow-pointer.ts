import type { PointerEvent as Press } from 'react';

type Follower = {
  onMove: (at: PointerEvent) => void;
  // Broken off by the system, such as by a hand laid on the screen.
  onEnd?: (isBrokenOff: boolean) => void;
};

// Follows the finger or the mouse that has just come down on something, wherever it goes, until it is lifted. Heard in the
// window, since what is dragged may be put elsewhere in the page meanwhile, and loses the pointer then.
export function followPointer({ pointerId, currentTarget }: Press, { onMove, onEnd }: Follower) {
  const listening = new AbortController();
  const { signal } = listening;

  function hear(event: PointerEvent) {
    if (event.pointerId !== pointerId) return;
    if (event.type === 'pointermove') return onMove(event);
    listening.abort();
    onEnd?.(event.type === 'pointercancel');
  }

  // Nothing else lights up or takes the cursor on the way.
  currentTarget.setPointerCapture(pointerId);
  for (const name of ['pointermove', 'pointerup', 'pointercancel'] as const) {
    window.addEventListener(name, hear, { signal });
  }
}
