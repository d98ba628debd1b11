import { setTimeout as sleep } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';

// Longer than the program takes a press for one that was meant for what stood there before.
const SEES_AND_PRESSES_MS = 400;

// How many presses the page has heard; another page has another number. As a text, since it runs over there.
const HEARD_PRESSES = `
  if (!('heardPresses' in window)) {
    window.heardPresses = 0;
    document.addEventListener('pointerdown', () => window.heardPresses++, { capture: true });
  }
  performance.timeOrigin + ' ' + window.heardPresses`;

const patient = new WeakSet<object>();

// The program ignores a press on something that has come there just now, which a test presses sooner than anybody can see
// it. Staff press again then, and so do all tests from here on.
export function pressAsStaffDo(anyPage: Page) {
  const locators: Locator = Object.getPrototypeOf(anyPage.locator('body'));
  if (patient.has(locators)) return;
  patient.add(locators);
  const { click } = locators;
  locators.click = async function (this: Locator, options) {
    const page = this.page();
    const heardBefore = await page.evaluate(HEARD_PRESSES);
    await click.call(this, options);
    const heard = await page.evaluate(HEARD_PRESSES).catch(() => 'the press has led to another page');
    if (heard !== heardBefore) return;
    await sleep(SEES_AND_PRESSES_MS);
    await this.click(options);
  };
}
