import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { browserFlags, startBrowser } from '@shell/browser';
import { findBrowser } from '@shell/browser-program';
import { showErrorPage } from '@shell/error-page';
import { expect, test, vi } from 'vitest';
import { removeFolder } from '../practice/remove-folder';
import { soon } from './soon';

test('an error before there is a window stays until staff have read it', async () => {
  const profile = mkdtempSync(join(tmpdir(), 'tarlemo-error-'));
  const flags = browserFlags({ profile, packaged: false, headless: true, devtoolsPort: undefined });
  const browser = startBrowser(findBrowser()!, flags);
  const page = await browser.page;
  const read = async (expression: string) =>
    (await page.send('Runtime.evaluate', { expression, returnByValue: true })).result.value;

  const dismissed = vi.fn();
  const shown = showErrorPage(browser, 'Tarlemo Pos açılamadı', 'at <anonymous> & co').then(dismissed);
  await soon(async () =>
    expect(await read('document.body.innerText')).toMatch(/açılamadı\s+at <anonymous> & co\s+Tamam/),
  );
  expect(dismissed).not.toHaveBeenCalled();
  // The page may be gone before it has answered.
  await read("document.querySelector('button').click()").catch(() => {});
  await shown;

  browser.close();
  await browser.ended;
  await removeFolder(profile);
});
