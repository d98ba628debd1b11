const STEPS = ['pointerdown', 'mousedown', 'pointerup', 'mouseup', 'click', 'dblclick'] as const;

// A press that `isIgnored` reaches nobody in the window, from the moment the finger comes down to the click at its end.
export function ignorePresses(isIgnored: (press: PointerEvent) => boolean): () => void {
  const listening = new AbortController();
  // By the finger that presses: two may be down at once.
  const ignored = new Set<number>();
  let lastId = 0;

  function hear(event: MouseEvent) {
    // Most events of the mouse tell none.
    const { pointerId: id = lastId } = event as PointerEvent;
    if (event.type === 'pointerdown') {
      lastId = id;
      if (isIgnored(event as PointerEvent)) ignored.add(id);
      else ignored.delete(id);
    }
    // The keyboard clicks without a press.
    else if (event.type === 'click' && event.detail === 0) return;
    if (!ignored.has(id)) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  }

  for (const step of STEPS) {
    window.addEventListener(step, hear, { capture: true, signal: listening.signal });
  }
  return () => listening.abort();
}
