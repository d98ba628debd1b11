import { focusPlace, paneOf, takeFocusBack } from '@screens/kit/focus';

// Where staff work by keyboard may go: with a row that was deleted, or a button that has done its work. They go on in the
// row that is there then, in place of the window's beginning. No button gets the focus that nobody has chosen.
export function keepKeyboardPlace() {
  let focused: Element | null = null;
  let resting: Element | null = null;
  // Before the screen hears of it, which may let the place rest at once.
  document.addEventListener(
    'focusin',
    ({ target }) => {
      focused = placeAt(target);
      resting = null;
    },
    { capture: true },
  );
  // What staff have left by themselves is still there, and could take the focus.
  document.addEventListener('focusout', ({ target }) =>
    queueMicrotask(() => {
      const left = placeAt(target);
      if (left === focused && left.isConnected && !left.matches(':disabled') && isLost()) focused = null;
    }),
  );
  new MutationObserver((changes) => {
    if (!focused) return;
    if (focused.matches(':disabled')) resting = focused;
    if (!isLost()) return;
    if (focused.isConnected) {
      if (resting?.matches(':disabled')) return;
      takeFocusBack(resting);
      resting = null;
      return;
    }
    const gone = focused;
    focused = null;
    // A dialog gives the focus back by itself.
    let place = gone.closest('[role="dialog"]') ? null : placeOf(gone, changes);
    // An empty list may be hidden, and what stands around it is not.
    while (place && isLost()) {
      focusPlace(place);
      place = paneOf(place.parentElement);
    }
  }).observe(document.body, { childList: true, subtree: true, attributeFilter: ['disabled'] });
}

// An opened list closes when it rests, and its entries with it.
const placeAt = (target: EventTarget | null) => (target as Element).closest('select') ?? (target as Element);

const isLost = () => document.activeElement === document.body;

function placeOf(gone: Element, changes: readonly MutationRecord[]): Element | null {
  const change = changes.find(({ removedNodes }) => [...removedNodes].some((node) => node.contains(gone)));
  if (!change) return null;
  const target = change.target as Element;
  if (!target.isConnected) return placeOf(target, changes);
  const row = target.closest('li, tr');
  if (row) return row;
  const neighbours = [change.nextSibling, change.previousSibling, target.firstElementChild];
  const neighbour = neighbours.find((node) => node instanceof Element && node.isConnected);
  if (neighbour instanceof Element && neighbour.matches('li, tr')) return neighbour;
  return paneOf(target) ?? target.closest('[role="dialog"]');
}
