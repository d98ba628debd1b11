type Size = { width: number; height: number };

// How far a map must zoom out so that a frame of this size shows all that the full one did. At each level it is half as large.
const levelsOut = (full: Size, { width, height }: Size) =>
  Math.log2(Math.max(1, full.width / width, full.height / height));

// A map keeps its middle when its frame shrinks, and what lay at the edges would slide out of sight. `zoom` hears how far out
// the map was and how far out it must be now; when the frame grows again, it comes back. Answers how to stop.
export function keepInSight(frame: Element, zoom: (before: number, now: number) => void): () => void {
  let full: Size = { width: 0, height: 0 };
  let before = 0;
  const observer = new ResizeObserver(() => {
    const size = { width: frame.clientWidth, height: frame.clientHeight };
    if (size.width === 0 || size.height === 0) return;
    if (size.width >= full.width && size.height >= full.height) full = size;
    const now = levelsOut(full, size);
    if (now !== before) zoom(before, now);
    before = now;
  });
  observer.observe(frame);
  return () => observer.disconnect();
}
