import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { SHIPPED_PAGE } from '@shell/shell';
import { type Browser, chromium, type Page } from 'playwright-core';
import { pressAsStaffDo } from './staff-presses';

const OPENS_WITHIN_MS = 20_000;

export type WindowPage = { page: Page; disconnect: () => Promise<void> };

// A browser that was told port 0 picks a free one and writes it into its profile. The file of an earlier browser may still
// be there, so the port has to answer too.
async function connect(dataFolder: string): Promise<Browser> {
  const portFile = join(dataFolder, 'browser', 'DevToolsActivePort');
  const giveUp = Date.now() + OPENS_WITHIN_MS;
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

export async function connectToWindow(dataFolder: string): Promise<WindowPage> {
  const browser = await connect(dataFolder);
  const [page] = browser.contexts().flatMap((context) => context.pages());
  if (!page) throw new Error('no page in the window');
  pressAsStaffDo(page);
  // The browser's own first request for our page may fail meanwhile.
  await page.waitForURL(SHIPPED_PAGE).catch(() => page.waitForURL(SHIPPED_PAGE));
  return { page, disconnect: () => browser.close() };
}
