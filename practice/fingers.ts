import { setTimeout as sleep } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';

// Nobody types sooner after a tap.
const TAP_TO_KEY_MS = 100;

// As on a touch screen. Several places are pressed as two quick hands do: a finger comes down before the last one has left.
export async function fingersOn(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setTouchEmulationEnabled', { enabled: true, maxTouchPoints: 5 });
  return async function tap(...places: Locator[]) {
    const down: { x: number; y: number; id: number }[] = [];
    for (const [id, place] of places.entries()) {
      const box = await place.boundingBox();
      if (!box) throw new Error(`${place} is not on screen`);
      down.push({ x: box.x + box.width / 2, y: box.y + box.height / 2, id });
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: down });
    }
    for (const finger of down) {
      await devtools.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [finger] });
    }
    await sleep(TAP_TO_KEY_MS);
  };
}
