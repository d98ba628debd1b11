/*
 * Starts a shell on a fresh data folder, makes it show an error, and reads and answers that error
 * through a browser connection, as staff would. What is tested is the promise of showError: it may
 * settle no earlier than the press on the page's button.
 */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DesktopShell } from '@shell/desktop-shell';
import { expect, test, vi } from 'vitest';
import { removeFolder } from '../practice/remove-folder';
import { connectToBrowser } from '../practice/window-page';

test('an error before the program holds its folder stays until staff have read it', async () => {
  const appDataFolder = mkdtempSync(join(tmpdir(), 'tarlemo-error-'));
  const browserFlags = ['--headless=new', '--remote-debugging-port=0'];
  const practice = { appDataFolder, browserFlags };
  const shell = new DesktopShell({ packaged: false, programFolder: appDataFolder, practice });
  vi.stubEnv('DISPLAY', ':0');

  const dismissed = vi.fn();
  // Not awaited yet: it settles after the click further down, so waiting here would hang the test.
  const shown = shell.showError('Tarlemo Pos açılamadı', 'at <anonymous> & co').then(dismissed);
  const browser = await connectToBrowser(join(shell.dataFolder, 'error-browser'));
  const page = browser.contexts()[0]!.pages()[0]!;
  // The angle brackets and the ampersand have to arrive as text, so a message put into the page as
  // markup fails here.
  await expect.poll(() => page.innerText('body')).toMatch(/açılamadı\s+at <anonymous> & co\s+Tamam/);
  expect(dismissed).not.toHaveBeenCalled();
  await page.getByRole('button', { name: 'Tamam' }).click();
  await shown;

  await (await browser.newBrowserCDPSession()).send('Browser.close');
  await removeFolder(appDataFolder);
});
