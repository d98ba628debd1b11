import type { WheelEvent } from 'react';

// For a line that scrolls without showing a bar: the wheel of most mice turns only up and down.
export function wheelSideways({ currentTarget, deltaX, deltaY }: WheelEvent) {
  if (deltaX === 0) currentTarget.scrollLeft += deltaY;
}
