import { BUSY_HANDS_MS, isFingerAtWork } from './hands';

// Where the focus came from, for each layer that is open: the nearest place first.
const trails = new WeakMap<Element, readonly (Element | null | undefined)[]>();

// A button that rests while it works loses the focus. Whatever dialog opens then has come from it all the same.
let notLeft: Element | null = null;
document.addEventListener('focusin', ({ target }) => {
  notLeft = target as Element;
});
document.addEventListener('focusout', ({ target }) => {
  if (!(target as Element).matches(':disabled')) notLeft = null;
});

// For a layer that opens: `watch` is the ref of its box, `giveBack` returns the focus when it closes.
// The button that opened it may rest or be gone by then, with its row or with the dialog around it.
export function keepFocus() {
  let trail = trailFrom(document.activeElement === document.body ? notLeft : document.activeElement);
  return {
    watch(box: HTMLElement | null) {
      if (!box) return;
      trails.set(box, trail);
      // Where hands were still typing it takes the focus later, and perhaps from another place.
      const enter = ({ relatedTarget: left }: FocusEvent) => {
        if (!left) return;
        trail = trailFrom(left as Element);
        trails.set(box, trail);
      };
      box.addEventListener('focusin', enter, { once: true });
      return catchLostFocus(box);
    },
    giveBack() {
      for (const place of trail) {
        if (isFocusLost(place)) focusPlace(place);
        if (document.activeElement === place) return;
      }
    },
  };
}

function trailFrom(opener: Element | null) {
  const row = opener?.closest('li, tr');
  const around = opener?.closest('[role="dialog"]');
  const rows = [row, row?.nextElementSibling, row?.previousElementSibling];
  return [opener, ...rows, around, ...((around && trails.get(around)) ?? []), ...panesAround(opener)];
}

// What holds a place on the screen itself, the frame around it aside: the nearest first.
export const paneOf = (place: Element | null | undefined): Element | null =>
  place?.closest('main, main *, [role="tabpanel"], [role="tabpanel"] *') ?? null;

function panesAround(place: Element | null): Element[] {
  const pane = paneOf(place?.parentElement);
  return pane ? [pane, ...panesAround(pane)] : [];
}

// Also what takes no focus by itself, as a row.
export function focusPlace(place: Element | null | undefined) {
  if (!(place instanceof HTMLElement) || place === document.body) return;
  if (place.tabIndex < 0 && !place.hasAttribute('tabindex')) place.tabIndex = -1;
  place.focus({ preventScroll: true });
}

// Whoever typed on before the layer was gone stays there. The dialog around a place may have caught the focus; one that has
// opened above it keeps it.
function isFocusLost(place = document.activeElement): boolean {
  const focused = document.activeElement ?? document.body;
  const layer = focused.closest('body, [role="dialog"]');
  return focused.matches('body, [role="dialog"], :disabled') && layer!.contains(place);
}

// When a letter last reached no field, or another key amid such letters. Long ago, once staff type in one.
let lostKeyAt = Number.NEGATIVE_INFINITY;
let isRest = false;
window.addEventListener(
  'keydown',
  (event) => {
    const { key, target } = event;
    if (takesLetters(target)) {
      lostKeyAt = Number.NEGATIVE_INFINITY;
      return;
    }
    isRest = performance.now() < lostKeyAt + BUSY_HANDS_MS;
    // A blank between two words would press the button at which they are typed. After Tab the next word would stand in
    // another field than the one that it was typed for.
    if (isRest && (key === ' ' || (key === 'Tab' && isFocusLost()))) event.preventDefault();
    if (isRest || isLetter(key)) lostKeyAt = performance.now();
  },
  { capture: true },
);

export const isLetter = (key: string) => /^[\p{L}\d]$/u.test(key);

// For whoever leads a letter to a field: the one just pressed goes on a word that has reached none, and would stand there as
// the whole.
export const isRestOfWord = () => isRest;

// For a place that rested and so lost the focus. Whoever has typed meanwhile gets a field back only after a pause: the rest
// of an amount would stand there as the whole.
export function takeFocusBack(place: Element | null) {
  if (!place || !isFocusLost(place)) return;
  const busyMs = lostKeyAt + BUSY_HANDS_MS - performance.now();
  if (takesLetters(place) && busyMs > 0) setTimeout(() => takeFocusBack(place), busyMs);
  else focusPlace(place);
}

// What stands in a field that staff have entered stays until they leave it, also when another value has been set by itself.
export function enterAnew(field: HTMLElement | null) {
  field?.blur();
  queueMicrotask(() => takeFocusBack(field));
}

// For a button that belongs to a field, and keeps the focus there with `preventDefault` of `onMouseDown`: the next words go
// on in the field. A finger that hasn't typed there wants no keyboard on the screen.
export function typeOnIn(field: HTMLElement | null) {
  if (!isFingerAtWork()) field?.focus();
}

// The step that Tab takes, where the browser doesn't take it itself.
export function focusBeside(place: HTMLElement, step: 1 | -1) {
  const places = [
    ...document.querySelectorAll<HTMLElement>('a, button, input, select, textarea, [tabindex]'),
  ];
  const reached = places.filter(
    (each) => each.tabIndex >= 0 && !each.matches(':disabled') && each.checkVisibility(),
  );
  const next = reached[reached.indexOf(place) + step];
  next?.focus();
  if (next instanceof HTMLInputElement) next.select();
}

// A field into which staff type, at the keyboard's place.
export const takesLetters = (focused: EventTarget | null) =>
  focused instanceof Element &&
  focused.matches('input:not([type=radio], [type=checkbox]), select, option, textarea');

// The box itself instead of its first button, which a stray Enter would press.
export function focusBox(event: Event) {
  event.preventDefault();
  (event.currentTarget as HTMLElement).focus({ preventScroll: true });
}

// For the ref of a box: a focused button that gets disabled would drop the focus to the page behind it.
// The box keeps it until the button can be pressed again, or a key is pressed; a field gets it back all the same.
export function catchLostFocus(box: HTMLElement | null) {
  if (!box) return;
  let waiting: HTMLElement | null = null;
  const observer = new MutationObserver(() => {
    const focused = document.activeElement as HTMLElement | null;
    if (box.contains(focused) && focused?.matches(':disabled')) {
      waiting = focused;
      box.focus({ preventScroll: true });
    } else if (waiting && focused === box && !waiting.matches(':disabled')) {
      takeFocusBack(waiting);
      waiting = null;
    }
  });
  const forget = () => {
    if (!takesLetters(waiting)) waiting = null;
  };
  observer.observe(box, { subtree: true, attributeFilter: ['disabled'] });
  box.addEventListener('keydown', forget);
  return () => {
    observer.disconnect();
    box.removeEventListener('keydown', forget);
  };
}
