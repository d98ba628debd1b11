/*
 * Plays frame sizes to keepInSight through a stubbed ResizeObserver and follows the zoom that a
 * map would end up with.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { keepInSight } from './keep-in-sight';

afterEach(() => vi.unstubAllGlobals());

test('a map shows all that it showed however small its frame gets, and is as before in the old one', () => {
  let tell = () => {};
  class Observer {
    constructor(changed: () => void) {
      tell = changed;
    }
    observe() {}
    disconnect() {}
  }
  vi.stubGlobal('ResizeObserver', Observer);
  const frame = { clientWidth: 1000, clientHeight: 800 };
  let zoom = 14;
  keepInSight(frame as Element, (before, now) => {
    zoom += before - now;
  });
  const zoomAt = (clientWidth: number, clientHeight: number) => {
    Object.assign(frame, { clientWidth, clientHeight });
    tell();
    return zoom;
  };
  expect(zoomAt(1000, 800)).toBe(14);
  expect(zoomAt(500, 800)).toBe(13);
  // Out of sight itself for a while.
  expect(zoomAt(0, 0)).toBe(13);
  // Width needs a factor of 2 and height 800 / 200 = 4; the larger counts, so log2(4) = 2 levels
  // below 14.
  expect(zoomAt(500, 200)).toBe(12);
  expect(zoomAt(1000, 800)).toBe(14);
  expect(zoomAt(2000, 800)).toBe(14);
  // The frame of 2000 has become the full one, so 1000 is now one level out.
  expect(zoomAt(1000, 800)).toBe(13);
});
