// Held so close to the upper or lower edge of its list, a row pulls the list along, the faster the closer.
const EDGE_PX = 56;
const SPEED_PER_SECOND = 14;
// A finger that holds trembles.
const SLACK_PX = 4;
// A page that was busy for long doesn't leap.
const FRAME_MS_MAX = 50;

function scrollerOf(row: HTMLElement): HTMLElement | null {
  for (let box = row.parentElement; box; box = box.parentElement) {
    if (box.scrollHeight > box.clientHeight && /auto|scroll/.test(getComputedStyle(box).overflowY))
      return box;
  }
  return null;
}

// How far down its list a row is dragged that was taken at `startY`, by the pointer and by the list under it.
export function createRowTravel(row: HTMLElement, startY: number, onTravel: (px: number) => void) {
  const scroller = scrollerOf(row);
  const startTop = scroller?.scrollTop ?? 0;
  let pointerY = startY;
  let frame = 0;

  // How deep the pointer is in the lower edge, or in the upper one: then less than 0.
  function pullAt(box: HTMLElement): number {
    const { top, bottom } = box.getBoundingClientRect();
    const down = Math.min(pointerY - Math.min(bottom, innerHeight) + EDGE_PX, pointerY - startY - SLACK_PX);
    const up = Math.min(Math.max(top, 0) + EDGE_PX - pointerY, startY - pointerY - SLACK_PX);
    return Math.min(Math.max(down, 0), EDGE_PX) - Math.min(Math.max(up, 0), EDGE_PX);
  }

  const tell = () => onTravel(pointerY - startY + (scroller?.scrollTop ?? 0) - startTop);

  function scroll(box: HTMLElement, lastMs: number) {
    frame = requestAnimationFrame((nowMs) => {
      const pull = pullAt(box);
      const ms = Math.min(Math.max(nowMs - lastMs, 0), FRAME_MS_MAX);
      box.scrollTop += (pull * SPEED_PER_SECOND * ms) / 1000;
      tell();
      frame = 0;
      if (pull !== 0) scroll(box, nowMs);
    });
  }

  // Else the browser would scroll as well, to keep what the row has passed in its place.
  if (scroller) scroller.style.overflowAnchor = 'none';

  return {
    follow(clientY: number) {
      pointerY = clientY;
      tell();
      if (scroller && frame === 0 && pullAt(scroller) !== 0) scroll(scroller, performance.now());
    },
    end() {
      cancelAnimationFrame(frame);
      if (scroller) scroller.style.overflowAnchor = '';
    },
  };
}
