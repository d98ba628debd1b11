/*
 * Keeps the browser window where the shell wants it, by way of a small JSON file and DevTools
 * commands. The saved place becomes launch flags. Once the browser runs, a wanted place is
 * compared with the saved one, and the window is moved and the file rewritten only when they
 * differ. The remaining functions act on the open window: they read its state, enlarge it or bring
 * it forward, looking up its window id anew before each change.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import type { DevtoolsSession } from './devtools-pipe';
import type { Area, WindowBounds } from './shell';

type Place = Area & { maximize: boolean };

const FIRST_PLACE: Place = { x: 0, y: 0, width: 1520, height: 860, maximize: false };

// Only a running browser knows the screen, yet it must be told where to open its window. So it opens where it stood last
// and moves only when the screen has changed.
export function lastPlace(file: string): Place {
  try {
    const { x, y, width, height, maximize } = JSON.parse(readFileSync(file, 'utf8'));
    // One bad number rejects the whole place, so saved and default values never mix. Negative
    // positions pass, since they are integers too.
    const isWhole = [x, y, width, height].every(Number.isInteger);
    return isWhole ? { x, y, width, height, maximize: maximize === true } : FIRST_PLACE;
  } catch {
    // A file that is absent or holds broken JSON ends here, and so does one that holds just null,
    // because taking fields from null throws.
    return FIRST_PLACE;
  }
}

export function placeFlags({ x, y, width, height, maximize }: Place): string[] {
  const flags = [`--window-position=${x},${y}`, `--window-size=${width},${height}`];
  return maximize ? [...flags, '--start-maximized'] : flags;
}

export async function workAreaOf(page: DevtoolsSession): Promise<Area> {
  const { result } = await page.send('Runtime.evaluate', {
    expression:
      '({ x: screen.availLeft, y: screen.availTop, width: screen.availWidth, height: screen.availHeight })',
    returnByValue: true,
  });
  return result.value as Area;
}

export async function placeWindow(page: DevtoolsSession, bounds: WindowBounds, file: string) {
  const { x, y, width, height, maximize } = bounds;
  const place = { x, y, width, height, maximize };
  // Comparing as text works because both sides list their keys in the same order; a reordered key
  // would make equal places look different.
  if (JSON.stringify(place) !== JSON.stringify(lastPlace(file))) {
    await moveWindow(page, place);
    // DevTools refuses a position or size together with the maximized state, so maximizing is a
    // second command after the move.
    if (maximize) {
      const { windowId } = await page.send('Browser.getWindowForTarget');
      await page.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'maximized' } });
    }
    // Written last, so that a failed command leaves the old place in the file and the next call
    // tries again.
    writeFileSync(file, JSON.stringify(place));
  }
}

async function moveWindow(page: DevtoolsSession, { x, y, width, height }: Area) {
  const { windowId } = await page.send('Browser.getWindowForTarget');
  await page.send('Browser.setWindowBounds', { windowId, bounds: { left: x, top: y, width, height } });
}

export async function readWindow(page: DevtoolsSession) {
  const [{ bounds }, { result }] = await Promise.all([
    page.send('Browser.getWindowForTarget'),
    page.send('Runtime.evaluate', { expression: 'document.hasFocus()', returnByValue: true }),
  ]);
  const { left = 0, top = 0, width = 0, height = 0, windowState } = bounds;
  return {
    state: {
      minimized: windowState === 'minimized',
      focused: result.value === true,
      bounds: { x: left, y: top, width, height },
    },
    isResizable: windowState === 'normal',
  };
}

// The browser has no smallest size of its own, so a window that was made smaller grows back.
export async function keepSmallestSize(
  page: DevtoolsSession,
  bounds: Area,
  { minWidth, minHeight }: WindowBounds,
) {
  // Each side grows on its own: 800 by 900 with a smallest size of 1000 by 700 becomes 1000 by
  // 900, at the same x and y.
  const width = Math.max(bounds.width, minWidth);
  const height = Math.max(bounds.height, minHeight);
  if (width > bounds.width || height > bounds.height) await moveWindow(page, { ...bounds, width, height });
}

export async function bringToFront(page: DevtoolsSession) {
  const { windowId, bounds } = await page.send('Browser.getWindowForTarget');
  // Only a minimized window is set to normal, so a maximized one keeps its size when it comes
  // forward.
  if (bounds.windowState === 'minimized') {
    await page.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'normal' } });
  }
  await page.send('Page.bringToFront');
}
