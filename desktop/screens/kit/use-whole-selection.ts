import { type MouseEvent, useRef } from 'react';
import { isFingerAtWork } from './hands';

export const isAllSelected = ({ selectionStart, selectionEnd, value }: HTMLInputElement) =>
  selectionStart === 0 && selectionEnd === value.length;

// For a field whose whole text is replaced by what is typed next: it is selected when staff come to the field, and by each
// press until they have changed it. Such a press may still drag over a piece of it. A finger's tap always selects all of it.
export function useWholeSelection() {
  // The text to which staff have come.
  const foundText = useRef('');

  function select(field: HTMLInputElement) {
    foundText.current = field.value;
    // Where a press brings the focus, its release selects.
    if (!field.matches(':active')) field.select();
  }

  function onMouseDown({ currentTarget: field }: MouseEvent<HTMLInputElement>) {
    const { value } = field;
    const isEntered = document.activeElement === field;
    const isChanged = isEntered && value !== foundText.current && !isAllSelected(field);
    if (isChanged && !isFingerAtWork()) return;
    // The browser would drag a selected text away instead of selecting a piece of it. Whoever comes back from a list finds it
    // selected still, and only a field with the focus lets go of it.
    field.focus({ preventScroll: true });
    field.setSelectionRange(0, 0);
    const release = () => {
      const isUntouched = field.value === value && field.selectionStart === field.selectionEnd;
      if (isUntouched && document.activeElement === field) field.select();
    };
    window.addEventListener('mouseup', release, { capture: true, once: true });
  }

  return { select, onMouseDown };
}
