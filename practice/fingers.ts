import { setTimeout as sleep } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';

// Nobody types sooner after a tap.
const TAP_TO_KEY_MS = 100;

type Finger = { x: number; y: number; id: number };

// As on a touch screen. Several places are pressed as two quick hands do: a finger comes down before the last one has left.
export async function fingersOn(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setTouchEmulationEnabled', { enabled: true, maxTouchPoints: 5 });
  const touch = (type: 'touchStart' | 'touchEnd', touchPoints: Finger[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });

  return async function tap(...places: Locator[]) {
    const boxes = await Promise.all(places.map((place) => place.boundingBox()));
    const fingers = boxes.map((box, id): Finger => {
      if (!box) throw new Error(`${places[id]} is not on screen`);
      return { x: box.x + box.width / 2, y: box.y + box.height / 2, id };
    });
    // None waits until the page has heard of the one before: on a busy computer that would be a long press.
    await Promise.all([
      ...fingers.map((_, last) => touch('touchStart', fingers.slice(0, last + 1))),
      ...fingers.map((finger) => touch('touchEnd', [finger])),
    ]);
    await sleep(TAP_TO_KEY_MS);
  };
}
