import { useLayoutEffect, useRef } from 'react';
import { focusBox, takesLetters } from './focus';
import { BUSY_HANDS_MS } from './hands';
import { ignorePresses } from './ignore-presses';

const LEAVES_FIELD = ['Enter', 'Tab'];

// A layer that opens by itself meets hands that are busy with something else. For its first half second neither it nor
// anything beside it hears a press or a key; only what staff are typing goes on into its field, until they pause. Enter
// belongs to that where it sends no form: a search adds the dish, and the next one is typed at once. What is typed after
// another Enter, or after Tab, was meant for a place that staff haven't reached, and goes nowhere.
// Answers what the layer does with the focus when it opens.
export function useBusyHands(isOn: boolean) {
  const box = useRef<HTMLElement | null>(null);

  useLayoutEffect(() => {
    if (!isOn) return;
    let until = 0;
    let hasLeft = false;
    // On a busy till a press is heard long after the finger came down.
    const isEarly = ({ timeStamp }: Event) => timeStamp < until;
    let timer: ReturnType<typeof setTimeout> | undefined;

    function wait() {
      until = performance.now() + BUSY_HANDS_MS;
      clearTimeout(timer);
      timer = setTimeout(() => box.current?.focus({ preventScroll: true }), BUSY_HANDS_MS);
    }

    function hear(event: KeyboardEvent) {
      if (!isEarly(event)) return;
      const { key, target } = event;
      const isTyping = takesLetters(target) && !event.ctrlKey && !event.metaKey && !hasLeft;
      if (isTyping && key === 'Enter' && !(target as Element).closest('form')) return wait();
      hasLeft ||= isTyping && LEAVES_FIELD.includes(key);
      const goesOn = isTyping && !hasLeft && key !== 'Escape';
      // A list finds what is typed by itself: the browser would look for the rest of the word alone.
      const isFinding = goesOn && (target as Element).matches('select, option');
      if (!isFinding) event.stopImmediatePropagation();
      if (goesOn) wait();
      else event.preventDefault();
    }

    wait();
    const endPresses = ignorePresses(isEarly);
    window.addEventListener('keydown', hear, { capture: true });
    return () => {
      clearTimeout(timer);
      endPresses();
      window.removeEventListener('keydown', hear, { capture: true });
    };
  }, [isOn]);

  return (event: Event) => {
    box.current = event.currentTarget as HTMLElement;
    if (isOn && takesLetters(document.activeElement)) event.preventDefault();
    else focusBox(event);
  };
}
