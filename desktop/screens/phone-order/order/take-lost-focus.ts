// For the ref of a part that takes the place of what was pressed: the keyboard goes on in its first field.
export function takeLostFocus(part: HTMLElement | null) {
  if (document.activeElement === document.body) part?.querySelector('input')?.focus();
}
