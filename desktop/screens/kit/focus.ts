// Remembers who has the focus, and gives it back. The button that opened a dialog may be gone by then;
// the dialog around that button gets the focus instead.
export function rememberFocus() {
  const opener = document.activeElement;
  const around = opener?.closest('[role="dialog"]');
  return () => {
    for (const element of [opener, around]) {
      if (element instanceof HTMLElement) element.focus({ preventScroll: true });
      if (document.activeElement === element) return;
    }
  };
}

// The box itself instead of its first button, which a stray Enter would press.
export function focusBox(event: Event) {
  event.preventDefault();
  (event.currentTarget as HTMLElement).focus({ preventScroll: true });
}

// For the ref of a dialog's box: a focused button that gets disabled would drop the focus to the page behind it.
export function catchLostFocus(box: HTMLElement | null) {
  if (!box) return;
  const observer = new MutationObserver(() => {
    const focused = document.activeElement;
    if (box.contains(focused) && focused?.matches(':disabled')) box.focus({ preventScroll: true });
  });
  observer.observe(box, { subtree: true, attributeFilter: ['disabled'] });
  return () => observer.disconnect();
}
