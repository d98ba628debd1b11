import type { Area, WindowBounds } from '@shell/shell';

export const DEFAULT_WINDOW_WIDTH = 1520;
export const DEFAULT_WINDOW_HEIGHT = 860;
export const MIN_WINDOW_WIDTH = 960;
export const MIN_WINDOW_HEIGHT = 600;

// In the middle of the screen; on a screen that is too small for that, all of it.
export function initialWindowBounds(area: Area): WindowBounds {
  const width = Math.min(DEFAULT_WINDOW_WIDTH, area.width);
  const height = Math.min(DEFAULT_WINDOW_HEIGHT, area.height);
  return {
    x: area.x + Math.floor((area.width - width) / 2),
    y: area.y + Math.floor((area.height - height) / 2),
    width,
    height,
    minWidth: Math.min(MIN_WINDOW_WIDTH, area.width),
    minHeight: Math.min(MIN_WINDOW_HEIGHT, area.height),
    maximize: width < DEFAULT_WINDOW_WIDTH || height < DEFAULT_WINDOW_HEIGHT,
  };
}
