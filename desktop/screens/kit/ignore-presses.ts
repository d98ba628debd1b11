const STEPS = ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'] as const;

// A press that `isIgnored` reaches nobody in the window, from the moment the finger comes down to the click at its end.
export function ignorePresses(isIgnored: (press: PointerEvent) => boolean): () => void {
  const listening = new AbortController();
  let isOut = false;

  function hear(event: MouseEvent) {
    if (event.type === 'pointerdown') isOut = isIgnored(event as PointerEvent);
    // The keyboard clicks without a press.
    else if (event.type === 'click' && event.detail === 0) return;
    if (!isOut) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  }

  for (const step of STEPS) {
    window.addEventListener(step, hear, { capture: true, signal: listening.signal });
  }
  return () => listening.abort();
}
