import { type MouseEvent, useRef } from 'react';

const PRIMARY = 0;

const isAllSelected = ({ selectionStart, selectionEnd, value }: HTMLInputElement) =>
  selectionStart === 0 && selectionEnd === value.length;

// For a field whose whole text is replaced by what is typed next: it is selected when staff come to the field, also by
// their first press into one that has opened with the focus. That press may still drag over a piece of it; the next one
// places the cursor.
export function useWholeSelection() {
  const isUntouched = useRef(false);
  const isFirstPress = useRef(false);
  return {
    select(field: HTMLInputElement) {
      // Where a press brings the focus, its end selects.
      if (field.matches(':active')) return;
      isUntouched.current = true;
      field.select();
    },
    onMouseDown({ button, currentTarget: field }: MouseEvent<HTMLInputElement>) {
      if (button !== PRIMARY) return;
      const isEntered = document.activeElement === field;
      isFirstPress.current = !isEntered || (isUntouched.current && isAllSelected(field));
      isUntouched.current = false;
      // The browser would drag a selected text away instead of selecting a piece of it.
      if (isFirstPress.current) field.setSelectionRange(0, 0);
    },
    onMouseUp({ currentTarget: field }: MouseEvent<HTMLInputElement>) {
      if (isFirstPress.current && field.selectionStart === field.selectionEnd) field.select();
      isFirstPress.current = false;
    },
  };
}
