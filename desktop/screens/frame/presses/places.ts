const CONTROLS = 'button, a[href], input, select, textarea, label, summary';
const OPEN_LAYER = '[aria-modal="true"]:not([data-state="closed"])';

export const controlAt = (target: EventTarget | null) =>
  target instanceof Element ? target.closest(CONTROLS) : null;

// `byHand`: what staff pressed or typed just then has brought it there.
type Place = { box: DOMRect; since: number; byHand: boolean };

// A control that is no longer where it stood, and whether staff have moved it.
type Leaving = { control: Element; box: DOMRect; at: number; byHand: boolean };

const KEPT_MS = 2000;

// Where each control of the window stands, and which of them have lately left their place.
export function createPlaces() {
  let places = new Map<Element, Place>();
  let leavings: Leaving[] = [];

  return {
    // To be called after every change of the page.
    look(now: number, byHand: boolean) {
      const before = places;
      places = new Map();
      for (const control of controlsInReach()) {
        const box = control.getBoundingClientRect();
        const known = before.get(control);
        places.set(control, known && isSame(known.box, box) ? known : { box, since: now, byHand });
      }
      leavings = leavings.filter(({ at }) => now - at < KEPT_MS);
      for (const [control, place] of before) {
        if (places.get(control) !== place) leavings.push({ control, box: place.box, at: now, byHand });
      }
    },

    placeOf: (control: Element | null) => (control && places.get(control)) ?? null,

    leftFrom: (x: number, y: number) => leavings.filter(({ box }) => isWithin(box, x, y)),

    // Something else has stood there since before that.
    hadAnother: (x: number, y: number, before: number) =>
      [...places.values()].some(({ box, since }) => since < before && isWithin(box, x, y)),
  };
}

// What a press could meet: of several layers the topmost and whatever lies above it, and of a long list the rows in sight.
function controlsInReach(): Element[] {
  const layer = [...document.querySelectorAll(OPEN_LAYER)].at(-1);
  const rows = new Map<Element, boolean>();

  function isInSight(row: Element): boolean {
    const known = rows.get(row);
    if (known !== undefined) return known;
    const { top, bottom } = row.getBoundingClientRect();
    const isSeen = bottom > 0 && top < window.innerHeight;
    rows.set(row, isSeen);
    return isSeen;
  }

  return [...document.querySelectorAll(CONTROLS)].filter((control) => {
    if (layer && !(layer.compareDocumentPosition(control) & Node.DOCUMENT_POSITION_FOLLOWING)) return false;
    const row = control.closest('li');
    return !row || isInSight(row);
  });
}

const isWithin = (box: DOMRect, x: number, y: number) =>
  x >= box.left && x < box.right && y >= box.top && y < box.bottom;

const isSame = (box: DOMRect, other: DOMRect) =>
  (['x', 'y', 'width', 'height'] as const).every((side) => Math.abs(box[side] - other[side]) < 1);
