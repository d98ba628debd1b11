type Tell = () => void;
type Look = { label?: { text: string } };

// Google's library, whose maps share one view. As the real one's, its view is the old one until the test lets it settle.
export function fakeGoogleMaps() {
  const listeners = new Map<string, Set<Tell>>();
  const shapes = new Set<Look>();
  const made: { surface: HTMLElement; options: object; drawnIn: HTMLElement | null }[] = [];
  let zoom = 0;

  function settleAt(next: number) {
    zoom = next;
    for (const event of ['zoom_changed', 'idle']) {
      // Goes over a copy, so that a listener may remove itself or add another while it is told.
      for (const tell of [...(listeners.get(event) ?? [])]) tell();
    }
  }

  class GoogleMap {
    getZoom = () => zoom;
    setZoom = settleAt;
    setCenter() {}
    fitBounds() {}
    own: (typeof made)[number];
    constructor(surface: HTMLElement, start: { zoom: number }) {
      zoom = start.zoom;
      // The options are copied, so that later changes land in this record and not in the caller's
      // object.
      this.own = { surface, options: { ...start }, drawnIn: surface.parentElement };
      made.push(this.own);
    }
    // Elsewhere on the page a map stays blank until then.
    moveCamera() {
      this.own.drawnIn = this.own.surface.parentElement;
    }
    setOptions(changes: object) {
      Object.assign(this.own.options, changes);
    }
    addListener(event: string, tell: Tell) {
      const all = listeners.get(event) ?? new Set();
      listeners.set(event, all.add(tell));
      return { remove: () => all.delete(tell) };
    }
  }
  class Shape {
    look: Look;
    constructor(look: Look) {
      // The options object itself is the entry, so two shapes with equal looks still count as two.
      this.look = look;
      shapes.add(look);
    }
    setMap() {
      shapes.delete(this.look);
    }
  }
  class Bounds {
    extend() {}
  }
  const maps = {
    importLibrary: async () => {},
    Map: GoogleMap,
    Marker: Shape,
    Circle: Shape,
    LatLngBounds: Bounds,
    Size: Object,
    Point: Object,
    SymbolPath: { CIRCLE: 0 },
  };
  globalThis.google = { maps: maps as never };

  return {
    made,
    settleAt,
    zoom: () => zoom,
    // A shape without a label adds nothing, as flatMap flattens the empty array away.
    labels: () => [...shapes].flatMap(({ label }) => label?.text ?? []),
  };
}
