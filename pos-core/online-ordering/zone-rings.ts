const LABEL_GAP_PX = 20;
const PIN_CLEAR_PX = 44;

// The inner rings are the stronger ones.
export const ringOpacity = (index: number) => Math.max(0.3, 0.9 - 0.1 * index);

// Of tiles 256 px wide.
export const metersPerPixel = (latitude: number, zoom: number) =>
  (156_543.03392 * Math.cos((latitude * Math.PI) / 180)) / 2 ** zoom;

// Labels stand one above the other on their rings: those that would touch another, or the shop, stay away.
export function shownRingLabels(radiiMeters: readonly number[], perPixel: number): boolean[] {
  let lastPx = Number.POSITIVE_INFINITY;
  return radiiMeters
    .map((meters, index) => ({ px: meters / perPixel, isOutermost: index === radiiMeters.length - 1 }))
    .reverse()
    .map(({ px, isOutermost }) => {
      const isShown = isOutermost || (lastPx - px >= LABEL_GAP_PX && px >= PIN_CLEAR_PX);
      if (isShown) lastPx = px;
      return isShown;
    })
    .reverse();
}
