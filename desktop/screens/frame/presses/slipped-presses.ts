import { AIM_MS } from '@screens/kit/hands';
import { ignorePresses } from '@screens/kit/ignore-presses';
import { controlAt, createPlaces } from './places';

// After a touch the browser finds no time of its own for a second or two, since another may follow.
const LOOKS_WITHIN_MS = 100;

// So soon after one step of a scroll comes the next.
const SCROLL_STEP_MS = 100;

// The second half of a double press comes down so near the first.
const DOUBLED_WITHIN_PX = 30;

const HAND_EVENTS = ['pointerdown', 'mousedown', 'pointerup', 'click', 'keydown', 'input', 'change'];

const isDoubleOf = (first: PointerEvent, { clientX, clientY, timeStamp }: PointerEvent) =>
  timeStamp - first.timeStamp < AIM_MS &&
  Math.hypot(clientX - first.clientX, clientY - first.clientY) < DOUBLED_WITHIN_PX;

// A press is meant for what stood there when the hand set out. Where something else has just come to that place, because an
// order came in or an answer came late, the press does nothing; nor where a call has just come over it. What staff have
// moved themselves they can press at once, only not with the second half of a double press. What stood still can always be
// pressed.
export function ignoreSlippedPresses() {
  const places = createPlaces();
  // `since`: its first press, of several in quick succession.
  let lastPress: { control: Element | null; since: number; at: number } = { control: null, since: 0, at: 0 };
  // The last press on an entry of an opened list.
  let choice: PointerEvent | null = null;
  let isHandAtWork = false;
  let change: { at: number; byHand: boolean } | null = null;
  let scrolledAt = Number.NEGATIVE_INFINITY;

  // Once the page has time, or is pressed.
  function look() {
    if (change) places.look(change.at, change.byHand);
    change = null;
  }

  function noteChange(byHand: boolean) {
    if (!change) requestIdleCallback(look, { timeout: LOOKS_WITHIN_MS });
    change = { at: performance.now(), byHand: byHand && change?.byHand !== false };
  }

  // `now` is when the finger came down: a busy page gets to it later.
  function isSlipped(press: PointerEvent): boolean {
    const { target, clientX, clientY, timeStamp: now } = press;
    // Staff have opened that list themselves. The second half of a double press would reach what it has covered.
    const isInList = target instanceof HTMLOptionElement;
    if (isInList || (choice && isDoubleOf(choice, press))) {
      choice = press;
      return !isInList;
    }
    look();
    const control = controlAt(target);
    const place = places.placeOf(control);
    const isNew = place === null || now - place.since < AIM_MS;
    const stoodHere = places.leftFrom(clientX, clientY);
    // What the press just before has put away, a choice with its list, may have covered what stands here.
    const isDoubled =
      control !== lastPress.control &&
      now - lastPress.at < AIM_MS &&
      stoodHere.some((leaving) => leaving.control === lastPress.control && leaving.at >= lastPress.since);
    const hasCovered = place !== null && !place.byHand && places.hadAnother(clientX, clientY, place.since);
    // What staff have moved themselves they must only have moved before this press.
    const isMeantForAnother =
      hasCovered || stoodHere.some(({ at, byHand }) => now - at < (byHand ? 0 : AIM_MS));
    const hasStoodHere = stoodHere.some(
      (leaving) => leaving.control === control && now - leaving.at < AIM_MS,
    );
    const slipped = isDoubled || (isNew && isMeantForAnother && !hasStoodHere);
    lastPress = slipped ? { ...lastPress, at: now } : { control, since: now, at: now };
    return slipped;
  }

  ignorePresses(isSlipped);

  function noteHand({ type }: Event) {
    isHandAtWork = true;
    // The screens have answered by then.
    setTimeout(() => {
      isHandAtWork = false;
      // What an answer changes from now on is told apart from what this press has brought.
      if (type === 'click') look();
    });
  }
  for (const name of HAND_EVENTS) window.addEventListener(name, noteHand, { capture: true });
  for (const name of ['scrollend', 'resize']) {
    window.addEventListener(name, () => noteChange(true), { capture: true });
  }
  // What a finger or the wheel has set going is moved by hand until it rests, whatever else changes meanwhile.
  const isScrolled = () => performance.now() - scrolledAt < SCROLL_STEP_MS;
  function noteScroll({ type }: Event) {
    if (type !== 'scroll' || isScrolled()) scrolledAt = performance.now();
  }
  for (const name of ['pointercancel', 'wheel', 'scroll']) {
    window.addEventListener(name, noteScroll, { capture: true, passive: true });
  }
  new MutationObserver(() => noteChange(isHandAtWork || isScrolled())).observe(document.documentElement, {
    subtree: true,
    childList: true,
    characterData: true,
    attributeFilter: ['class', 'style', 'hidden', 'open', 'data-state'],
  });
}
