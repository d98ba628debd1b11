// Remembers who has the focus, and gives it back. The button that opened a dialog may be gone by then;
// the dialog around that button gets the focus instead, or whatever had opened that one if it was a popover.
export function rememberFocus() {
  const opener = document.activeElement;
  const around = opener?.closest('[role="dialog"]');
  const trigger = around?.id ? document.querySelector(`[aria-controls="${around.id}"]`) : null;
  return () => {
    for (const element of [opener, around, trigger]) {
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

// For the ref of a layer's box: a focused button that gets disabled would drop the focus to the page behind it.
// The box keeps it until the button can be pressed again.
export function catchLostFocus(box: HTMLElement | null) {
  if (!box) return;
  let waiting: HTMLElement | null = null;
  const observer = new MutationObserver(() => {
    const focused = document.activeElement as HTMLElement | null;
    if (box.contains(focused) && focused?.matches(':disabled')) {
      waiting = focused;
      box.focus({ preventScroll: true });
    } else if (waiting && focused === box && !waiting.matches(':disabled')) {
      waiting.focus({ preventScroll: true });
      waiting = null;
    }
  });
  observer.observe(box, { subtree: true, attributeFilter: ['disabled'] });
  return () => observer.disconnect();
}
