// A press takes the focus from a field before it reaches its button. What the field's end sets off would reach that
// button first, and might disable it.
export function afterPress(act: () => void) {
  if (!document.querySelector(':active')) return act();
  window.addEventListener('mouseup', () => setTimeout(act), { capture: true, once: true });
}
