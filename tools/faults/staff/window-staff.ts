import { setTimeout as sleep } from 'node:timers/promises';
import type { Locator, Page } from 'playwright-core';
import { PATIENCE_MS } from '../../../practice/patience';
import type { PracticePrinter } from '../../../practice/printer';
import type { Cloud } from '../../../practice-cloud/cloud';
import { PRACTICE_USER } from '../../../practice-cloud/core/accounts';
import { TillDied } from '../till';
import { WindowTill } from '../window-till';
import type { Deed, Outcome } from './deeds';

export const PRESSES = 4;
const TOAST_MS = 3000;
// They were told nothing, and see that it is done.
export const SHOWN = '';
// Whoever is told one of these doesn't know whether it was done.
export const UNSURE = /^(Sunucu hatası|Sunucuya ulaşılamadı)/;

// What the page tells staff, as it comes; it doesn't stay for three seconds, since they read fast. As a text, since it runs
// over there.
const LISTEN = `
  const later = window.setTimeout.bind(window);
  window.setTimeout = (work, ms, ...args) => later(work, ms === ${TOAST_MS} ? 100 : ms, ...args);
  window.toldWords = [];
  new MutationObserver(() => {
    const words = [...document.querySelectorAll('#toasts [role=status]')];
    const news = words.filter((word) => word.heardAs !== word.textContent);
    for (const word of news) {
      word.heardAs = word.textContent;
      // What comes in by itself answers no press.
      if (!word.textContent.startsWith('Yeni platform siparişi')) window.toldWords.push(word.textContent);
    }
  }).observe(document.body, { childList: true, characterData: true, subtree: true });`;

// Somebody who works in the real window, and presses again where nobody answered.
export class WindowStaff {
  readonly till: WindowTill;
  readonly deeds: Deed[] = [];
  #isOpen = false;

  constructor(built: string, cloud: Cloud, printer: PracticePrinter) {
    this.till = new WindowTill(built, cloud, printer);
  }

  get page(): Page {
    return this.till.page;
  }

  get isOpen() {
    return this.#isOpen;
  }

  async open(screen: string) {
    await this.till.start();
    const { username, password } = PRACTICE_USER;
    while (!(await this.till.call('session:get'))) {
      await this.till.call('session:login', username, password, true);
    }
    await this.page.reload();
    await this.page.evaluate(LISTEN);
    this.#isOpen = true;
    await this.page.getByText(screen, { exact: true }).first().click();
  }

  async kill() {
    this.#isOpen = false;
    await this.till.kill();
  }

  // Whatever the page does when its till is killed is nobody's affair.
  async work(visit: () => Promise<void>) {
    try {
      await visit();
    } catch (error) {
      if (this.#isOpen) throw error;
      throw new TillDied();
    }
  }

  press = (name: string | RegExp, within: Page | Locator = this.page) =>
    within.getByRole('button', { name, exact: true }).first().click();

  // What staff are told after a press.
  async told(press: () => Promise<unknown>, isShown = async () => false): Promise<string> {
    // The same words again would show as no change.
    await this.page.locator('#toasts [role=status]').first().waitFor({ state: 'detached' });
    await this.page.evaluate('window.toldWords = []');
    await press();
    const giveUp = performance.now() + PATIENCE_MS;
    while (performance.now() < giveUp) {
      const word = await this.page.evaluate('window.toldWords[0]');
      if (typeof word === 'string') return word;
      if (await isShown()) return SHOWN;
      await sleep(20);
    }
    throw new Error(`nothing was said after a press; the screen shows\n${await this.page.innerText('body')}`);
  }

  async wordCame() {
    while (!(await this.page.evaluate('window.toldWords.length > 0'))) await sleep(20);
  }

  // Presses until it is done or refused. `nameOf` reads from the answer what was done: it may be an earlier deed, whose
  // answer had been lost; the one in hand is pressed again then. Null: nothing was.
  async until(name: string, press: () => Promise<unknown>, nameOf: (word: string) => string | null) {
    const deed = { name, outcome: 'unsure' as Outcome };
    this.deeds.push(deed);
    for (let times = 1; times <= PRESSES; times += 1) {
      const word = await this.told(press);
      const done = nameOf(word);
      const found = done && this.deeds.findLast((each) => each.name === done);
      if (found) found.outcome = 'done';
      if (found === deed) return true;
      if (!found && !UNSURE.test(word)) {
        if (times === 1) deed.outcome = 'refused';
        return false;
      }
    }
    return false;
  }
}
