import { type FormEvent, type MouseEvent, useRef } from 'react';

// A press beside a layer is seldom meant: it closes one only while nothing has been typed in it.
export function useTypedWork(close: () => void) {
  const hasTyped = useRef(false);
  return {
    // For the layer's box.
    noteTyping({ target, currentTarget }: FormEvent<HTMLElement>) {
      // Another layer over this one has work of its own.
      if (currentTarget.contains(target as Node)) hasTyped.current = true;
    },
    pressBeside(event: MouseEvent) {
      if (!hasTyped.current) return close();
      // The cursor stays in its field.
      event.preventDefault();
    },
  };
}
