import { useEffect, useRef } from 'react';
import { focusPlace } from './focus';

// For the ref of a pane that shows what was chosen in a list beside it. Whoever has chosen it by keyboard goes on in the
// pane instead of at the list's end; Escape leads back, and so does closing the pane.
export function useDetailPlace(chosenId: string) {
  const pane = useRef<HTMLElement>(null);
  useEffect(() => {
    const box = pane.current;
    const row = document.activeElement;
    if (!box || row === document.body || !row?.matches(':focus-visible')) return;
    focusPlace(box);
    const goBack = ({ key, defaultPrevented }: KeyboardEvent) => {
      if (key === 'Escape' && !defaultPrevented) focusPlace(row);
    };
    box.addEventListener('keydown', goBack);
    return () => {
      box.removeEventListener('keydown', goBack);
      if (document.activeElement === document.body) focusPlace(row);
    };
  }, [chosenId]);
  return pane;
}
