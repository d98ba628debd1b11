/*
 * Runs one card's opening and closing. Pointer, click and key handlers turn what staff do into
 * events for nextPeekState, either at once or after a delay, and all of them share one timer.
 * While the card is open it holds the peek gate, through which another card can dismiss it.
 */
import {
  type KeyboardEvent,
  type MouseEvent,
  type PointerEvent,
  useEffect,
  useId,
  useLayoutEffect,
  useReducer,
  useRef,
} from 'react';
import { peekGate } from './peek-gate';
import {
  nextPeekState,
  PEEK_CLOSED,
  type PeekEvent,
  peekEventForCardKey,
  peekEventForClick,
  peekMovesFocus,
} from './peek-state';

export const PEEK_OPEN_DELAY_MS = 150;
export const PEEK_CLOSE_DELAY_MS = 200;

// Pens and fingers don't rest on things: they press.
const ofMouse = (act: () => void) => (event: PointerEvent) => {
  if (event.pointerType === 'mouse') act();
};

export function usePeek() {
  const id = useId();
  const [state, send] = useReducer(nextPeekState, PEEK_CLOSED);
  const trigger = useRef<HTMLButtonElement>(null);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const forget = () => clearTimeout(timer.current);

  useEffect(() => forget, []);
  // Before the card is painted, so that two are never seen.
  useLayoutEffect(() => {
    if (!state.open) return;
    // A newer claim takes the gate before it dismisses this card, so the release that follows
    // finds another id there and leaves the new holder alone.
    peekGate.claim(id, () => send('dismiss'));
    return () => peekGate.release(id);
  }, [id, state.open]);

  function sendNow(event: PeekEvent) {
    forget();
    send(event);
  }

  function sendLater(event: PeekEvent, delayMs: number) {
    // The last plan wins: a mouse that leaves after 100 ms replaces the waiting hover-open with a
    // hover-close, which does nothing to a closed card.
    forget();
    timer.current = setTimeout(() => send(event), delayMs);
  }

  function keepFocus(event: Event) {
    if (!peekMovesFocus(state)) event.preventDefault();
  }

  // Shared by button and card. The 200 ms let the mouse cross from one to the other, where
  // entering cancels the close.
  const onPointerLeave = ofMouse(() => sendLater('hover-close', PEEK_CLOSE_DELAY_MS));

  return {
    open: state.open,
    // The popover itself only asks to close.
    onOpenChange(open: boolean) {
      if (!open) sendNow('dismiss');
    },
    triggerProps: {
      ref: trigger,
      onPointerEnter: ofMouse(() => sendLater('hover-open', PEEK_OPEN_DELAY_MS)),
      onPointerLeave,
      onClick(event: MouseEvent) {
        const press = peekEventForClick(event.detail);
        if (press) sendNow(press);
      },
    },
    contentProps: {
      onPointerEnter: ofMouse(forget),
      onPointerLeave,
      onPointerDown: ofMouse(() => sendNow('pin')),
      onKeyDown(event: KeyboardEvent) {
        const press = peekEventForCardKey(event.key);
        if (!press) return;
        event.preventDefault();
        sendNow(press);
      },
      // The trigger sees to presses on it.
      onInteractOutside(event: Event) {
        // Otherwise the popover would close the card on the way down and the click that follows
        // would open it again.
        if (trigger.current?.contains(event.target as Node)) event.preventDefault();
      },
      onOpenAutoFocus: keepFocus,
      onCloseAutoFocus: keepFocus,
    },
  };
}
