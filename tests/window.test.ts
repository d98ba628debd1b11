/*
 * Kills, closes, minimises and restarts the real program and its browser, and checks that staff
 * end up with a window they can work in, or that the program ends properly. Most tests get a
 * program of their own and run concurrently. The two that replace the browser by a shell script
 * start theirs themselves and run one at a time, because they change the environment of the whole
 * test process.
 */
import { mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Dazazedere } from '@bridge/contract';
import { findBrowser } from '@shell/browser-program';
import { inject, onTestFinished, vi } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { programTest, unixProgramTest } from './program-test';
import { soon } from './soon';
import { unixTest } from './unix-test';

declare const dazazedere: Dazazedere;

/**
 * Gives "function" once the bridge is in the page. Without the bridge the evaluation throws, as
 * typeof only spares the outermost name.
 */
const isUsable = ({ page }: Program) => page.evaluate(() => typeof dazazedere.app.quit);

/**
 * The browser itself tells the ids of its processes. SIGKILL leaves them no chance to tidy up.
 */
async function killProcesses(program: Program, kind: 'browser' | 'renderer') {
  const devtools = await program.page.context().browser()!.newBrowserCDPSession();
  const { processInfo } = await devtools.send('SystemInfo.getProcessInfo');
  for (const { type, id } of processInfo) if (type === kind) process.kill(id, 'SIGKILL');
}

programTest.concurrent(
  'a page that keeps dying comes back three times, then stays as it is',
  async ({ program, expect }) => {
    // Whoever connects to a page that is just dying hears nothing more of it, and tries again. On a slow computer that isn't
    // told from a page that takes long, so each try is given twice the time.
    let givenMs = 1500;
    // Doubled before use, so the tries get 3, 6, 12 seconds and so on. The value is kept from one
    // death to the next and never goes back.
    const reconnect = () => {
      givenMs *= 2;
      return Promise.race([
        program.reconnect(),
        sleep(givenMs).then(() => Promise.reject(new Error('late'))),
      ]);
    };
    // Every round passes on minus the time since this moment: 4 seconds after the first death that
    // is about -4000.
    const firstDeathAt = Date.now();
    for (let death = 1; death <= 3; death++) {
      await killProcesses(program, 'renderer');
      await soon(reconnect);
      expect(await isUsable(program)).toBe('function');
      // All within a minute, however slow the computer is.
      await program.liveAhead(firstDeathAt - Date.now());
    }
    // The fourth death, one more than the program makes good. The output has to show all four
    // before the wait below means anything.
    await killProcesses(program, 'renderer');
    await expect.poll(() => program.output.match(/render-process-gone killed/g)).toHaveLength(4);
    // Time in which a page that is wrongly brought back would turn up. The browser still answers
    // afterwards, but has no page.
    await sleep(500);
    await expect(program.reconnect()).rejects.toThrow('no page in the window');
  },
);

programTest.concurrent(
  'when the whole browser dies, the running service opens another window',
  async ({ program, expect }) => {
    await killProcesses(program, 'browser');
    await program.reconnect();
    expect(await isUsable(program)).toBe('function');
  },
);

unixProgramTest.concurrent(
  'a program whose terminal was closed works on, and ends when it is told to',
  async ({ program, expect }) => {
    program.closeTerminal();
    // Each of these is written to the terminal.
    for (let failure = 1; failure <= 3; failure++) {
      await program.page.evaluate(() => dazazedere.settings.set(null as never).catch(() => {}));
    }
    await program.kill('SIGTERM');
    expect(await program.ended()).toBe(0);
    expect(readdirSync(program.dataFolder)).not.toContain('startup-error.log');
  },
);

programTest.concurrent(
  'a second start ends at once and brings the window to the front',
  async ({ program, expect }) => {
    // This session stays with the first window throughout, so the states read below are those of
    // the same window and not of a newly opened one.
    const devtools = await program.page.context().newCDPSession(program.page);
    const { windowId } = await devtools.send('Browser.getWindowForTarget');
    await devtools.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'minimized' } });

    expect(await program.startAgain()).toBe(0);

    const windowState = async () => (await devtools.send('Browser.getWindowForTarget')).bounds.windowState;
    await expect.poll(windowState).toBe('normal');

    // What the Dock of a Mac does.
    await devtools.send('Browser.setWindowBounds', { windowId, bounds: { windowState: 'minimized' } });
    // The new blank page is only the signal; what counts is that the minimised window returns to
    // normal.
    await devtools.send('Target.createTarget', { url: 'about:blank' });
    await expect.poll(windowState).toBe('normal');
  },
);

// The script finds the real one in $browser.
async function startWithBrowser(script: string) {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-browser-'));
  const browser = join(folder, 'browser');
  // The real browser is looked up before TARLEMO_BROWSER is stubbed; later the search could find
  // this script, which would then call itself.
  writeFileSync(browser, `#!/bin/sh\nbrowser="${findBrowser()}"\n${script}\n`, { mode: 0o755 });
  vi.stubEnv('TARLEMO_BROWSER', browser);
  onTestFinished(() => {
    vi.unstubAllEnvs();
    rmSync(folder, { recursive: true });
  });
  return startProgram(inject('built'));
}

// As after an update of its own.
unixTest('a browser that ends well before it has a page is started again', async ({ expect }) => {
  // The first call can make the folder and exits without a browser. At the second call mkdir fails
  // because the folder exists, so the real browser takes the script's place.
  const program = await startWithBrowser('mkdir "$0.updated" && exit\nexec "$browser" "$@"');
  expect(await isUsable(program)).toBe('function');
  await program.stop();
});

unixTest('whoever opens the program while it is ending gets it', async ({ expect }) => {
  // Without exec the shell outlives the browser by 2 seconds, which stretches the ending enough
  // for the new start to fall into it.
  const program = await startWithBrowser('"$browser" "$@"\nsleep 2');
  // Asked for before the new start, so that it concerns the end of the first run.
  const ended = program.ended();
  await program.page.close();
  await program.start();
  expect(await ended).toBe(0);
  expect(await isUsable(program)).toBe('function');
  await program.stop();
});

unixProgramTest.concurrent(
  'after a crash of everything on a computer that was renamed since, the next start has its window',
  async ({ program, expect }) => {
    // Chromium's lock on a profile names the computer and the process. After a crash the lock
    // stays behind, and under another computer name Chromium takes the profile to be in use
    // elsewhere and refuses it.
    await program.crash();
    await program.start();
    expect(await isUsable(program)).toBe('function');
  },
);

programTest.concurrent(
  'quitting from the page ends the program, and what the page stored is there at the next start',
  async ({ program, expect }) => {
    // Chromium writes localStorage to disk with a delay, so the value only survives if quitting
    // lets the browser close in order.
    await program.page.evaluate(() => localStorage.setItem('dazazedere.theme', 'light'));
    // The page may be gone before it can say that it asked.
    await program.page.evaluate(() => void dazazedere.app.quit()).catch(() => {});
    expect(await program.ended()).toBe(0);

    await program.start();
    expect(await program.page.evaluate(() => localStorage.getItem('dazazedere.theme'))).toBe('light');
  },
);
