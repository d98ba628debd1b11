import { type PointerEvent, useRef } from 'react';

const PRIMARY = 0;

const isAllSelected = ({ selectionStart, selectionEnd, value }: HTMLInputElement) =>
  selectionStart === 0 && selectionEnd === value.length;

// For a field whose whole text is replaced by what is typed next: it is selected when staff come to the field, also by
// their first press into one that has opened with the focus. That press may still drag over a piece of it; the next one
// places the cursor. Each tap of a finger selects all of it.
export function useWholeSelection() {
  // The text in which the next press places the cursor.
  const pressedText = useRef<string | null>(null);
  const isPressed = useRef(false);

  function select(field: HTMLInputElement) {
    // Where the mouse brings the focus, its release selects.
    if (isPressed.current) return;
    pressedText.current = null;
    field.select();
  }

  function onPointerDown({ pointerType, button, currentTarget: field }: PointerEvent<HTMLInputElement>) {
    if (button !== PRIMARY) return;
    const { value } = field;
    const release = () => {
      isPressed.current = false;
      // The browser places the cursor once the press is over. On a busy till the first key may come even sooner than that.
      const timer = setTimeout(finish);
      field.addEventListener('keydown', finish);

      function finish() {
        clearTimeout(timer);
        field.removeEventListener('keydown', finish);
        const isUntouched = field.value === value && field.selectionStart === field.selectionEnd;
        if (isUntouched && document.activeElement === field) field.select();
      }
    };
    if (pointerType === 'touch') return field.addEventListener('click', release, { once: true });

    const isEntered = document.activeElement === field;
    const isFirst = !isEntered || (pressedText.current !== field.value && isAllSelected(field));
    pressedText.current = field.value;
    if (!isFirst) return;
    // The browser would drag a selected text away instead of selecting a piece of it.
    field.setSelectionRange(0, 0);
    isPressed.current = true;
    window.addEventListener('pointerup', release, { capture: true, once: true });
  }

  return { select, onPointerDown };
}
