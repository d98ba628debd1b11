import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { SHIPPED_PAGE } from '@shell/shell';
import { type Browser, chromium, type Page } from 'playwright-core';
import { PATIENCE_MS } from './patience';
import { pressAsStaffDo } from './staff-presses';

// SLOW_PAGES=4: as on a computer whose pages take four times as long.
const SLOW_PAGES = Number(process.env.SLOW_PAGES ?? 1);

export type WindowPage = { page: Page; disconnect: () => Promise<void> };

// A browser that was told port 0 picks a free one and writes it into its profile. The file of an earlier browser may still
// be there, so the port has to answer too.
export async function connectToBrowser(profile: string): Promise<Browser> {
  const portFile = join(profile, 'DevToolsActivePort');
  const giveUp = Date.now() + PATIENCE_MS;
  for (;;) {
    try {
      const [port] = readFileSync(portFile, 'utf8').split('\n');
      return await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
    } catch (error) {
      if (Date.now() > giveUp) throw error;
      await sleep(10);
    }
  }
}

async function slowDown(page: Page) {
  const devtools = await page.context().newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOW_PAGES });
}

export async function connectToWindow(dataFolder: string): Promise<WindowPage> {
  const browser = await connectToBrowser(join(dataFolder, 'browser'));
  const [page] = browser.contexts().flatMap((context) => context.pages());
  if (!page) throw new Error('no page in the window');
  page.setDefaultTimeout(PATIENCE_MS);
  if (SLOW_PAGES > 1) await slowDown(page);
  pressAsStaffDo(page);
  // The browser's own first request for our page may fail meanwhile.
  await page.waitForURL(SHIPPED_PAGE).catch(() => page.waitForURL(SHIPPED_PAGE));
  return { page, disconnect: () => browser.close() };
}
