import type { Page } from 'playwright-core';
import type { Program } from '../../../practice/program';
import type { Press } from './presses';

// Seldom enough to leave the page alone meanwhile.
const POLLING_MS = 500;

// As a text, since it runs in the page. The next task after a frame's callbacks begins once that frame is painted.
const watch = (selector: string) => `(() => {
  const look = () =>
    [...document.querySelectorAll(${JSON.stringify(selector)})].slice(0, 5).map((part) => part.outerHTML).join();
  const before = look();
  let pressedAt = null;
  window.shownAfterMs = null;
  const note = ({ timeStamp }) => { pressedAt ??= timeStamp; };
  for (const name of ['keydown', 'click']) window.addEventListener(name, note, { capture: true, once: true });
  dazazedere.callerId.onIncomingCall(() => { pressedAt ??= performance.now(); });
  const changes = new MutationObserver(() => {
    if (pressedAt === null || look() === before) return;
    changes.disconnect();
    requestAnimationFrame(() => {
      const { port1, port2 } = new MessageChannel();
      port1.onmessage = () => { window.shownAfterMs = performance.now() - pressedAt; };
      port2.postMessage(null);
    });
  });
  changes.observe(document, { subtree: true, childList: true, characterData: true, attributes: true });
})()`;

// Milliseconds from a press, a letter or a call that the page hears of until what `selector` finds has changed on screen.
async function timePress(page: Page, selector: string, press: () => unknown): Promise<number> {
  await page.evaluate(watch(selector));
  await press();
  for (;;) {
    await page.waitForTimeout(POLLING_MS);
    const shownAfterMs = await page.evaluate<number | null>('window.shownAfterMs');
    if (shownAfterMs !== null) return shownAfterMs;
  }
}

// The same in a page that has just been loaded, whose processor is so many times slower while it is pressed.
export async function timeAfresh(
  program: Program,
  { open, shows, press }: Press,
  slower = 1,
): Promise<number> {
  const { page } = program;
  await page.reload();
  await page.getByText('CallerID').waitFor();
  await open(program);
  // Until what the screen reads is there, and drawn.
  await page.waitForTimeout(2000);
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: slower });
  const shownAfterMs = await timePress(page, shows, () => press(program));
  // Its end makes the page as fast again as it is.
  await devtools.detach();
  return shownAfterMs;
}
