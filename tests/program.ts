/*
 * Starts the built service as a child process against a practice cloud and printer, then drives
 * the browser window through its DevTools port. `startProgram` makes a temporary folder, stores
 * settings in it and gives back one object, whose methods share the current `service`, `browser`
 * and printed text. It resolves after the first window is found, so callers get a program whose
 * `page` is set. `stop` ends the process before it closes the cloud and printer and deletes the
 * folder.
 */
import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { chmodSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import { setTimeout as sleep } from 'node:timers/promises';
import { SHIPPED_PAGE } from '@shell/shell';
import { type Browser, chromium, type Page } from 'playwright-core';
import { startCloud } from '../practice-cloud/cloud';
import { startPracticePrinter } from './practice-printer';
import { PRACTICE_PRINTER, storePracticeSettings } from './practice-settings';

const STARTS_WITHIN_MS = 20_000;

/**
 * An empty string or 0 counts as not found yet. The look comes before the check of the time, so
 * there is at least one, and an error thrown by `look` ends the wait at once.
 */
async function until<Found>(look: () => Found | null | undefined, what: string): Promise<Found> {
  const giveUp = Date.now() + STARTS_WITHIN_MS;
  for (;;) {
    const found = look();
    if (found) return found;
    if (Date.now() > giveUp) throw new Error(`no ${what}`);
    await sleep(10);
  }
}

// The whole program as staff have it, with a practice cloud and printer, in a folder of its own. `built` is the folder that
// `buildProgram` filled.
export async function startProgram(built: string) {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-'));
  const dataFolder = join(folder, 'tarlemo-pos');
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  storePracticeSettings(dataFolder, cloud.address);

  // What the program opens outside itself is written down instead.
  const opened = join(folder, 'opened.txt');
  // `openedOutside` reads this file, so it has to exist even when nothing was opened.
  writeFileSync(opened, '');
  writeFileSync(join(folder, 'xdg-open'), `#!/bin/sh\necho "$1" >> "${opened}"\n`);
  chmodSync(join(folder, 'xdg-open'), 0o755);

  let service: ChildProcess | undefined;
  let browser: Browser | undefined;
  let printed = '';

  // The folder stands first on PATH, so a lookup of `xdg-open` there finds the script above before
  // the system's own.
  const runService = () =>
    spawn(process.execPath, ['--enable-source-maps', join(built, 'service', 'practice-service.js')], {
      env: {
        ...process.env,
        PATH: `${folder}${delimiter}${process.env.PATH}`,
        DISPLAY: '',
        WAYLAND_DISPLAY: '',
        PRACTICE_FOLDER: folder,
        PRACTICE_PRINTERS: JSON.stringify({
          [`${PRACTICE_PRINTER.host}:${PRACTICE_PRINTER.port}`]: printer.port,
        }),
        // The browser picks a free port and writes it into its profile.
        DAZAZEDERE_DEVTOOLS_PORT: '0',
      },
      stdio: ['ignore', 'pipe', 'pipe'],
    });

  async function ended(process: ChildProcess) {
    // A process that has already ended emits no second 'exit', and waiting for one would hang.
    // After a signal the exit code stays null.
    if (process.exitCode === null && process.signalCode === null) await once(process, 'exit');
    return process.exitCode;
  }

  const program = {
    page: undefined as unknown as Page,
    cloud,
    printer,
    dataFolder,
    openedOutside: () => readFileSync(opened, 'utf8').split('\n').filter(Boolean),
    // What the service wrote to its terminal.
    output: () => printed,

    // The window after a start, or after its browser was replaced.
    async findPage() {
      const portFile = join(dataFolder, 'browser', 'DevToolsActivePort');
      // The pattern asks for the line end too, so a half-written port such as "431" isn't taken
      // for the whole number.
      const port = await until(
        () => existsSync(portFile) && readFileSync(portFile, 'utf8').match(/^(\d+)\n/)?.[1],
        'window',
      );
      browser = await chromium.connectOverCDP(`http://127.0.0.1:${port}`);
      const [page] = browser.contexts().flatMap((context) => context.pages());
      if (!page) throw new Error('no page in the window');
      await page.waitForURL(SHIPPED_PAGE);
      program.page = page;
      return page;
    },
    async start() {
      // A file left by the last run could send `findPage` to the port of a browser that is gone.
      rmSync(join(dataFolder, 'browser', 'DevToolsActivePort'), { force: true });
      service = runService();
      for (const stream of [service.stdout, service.stderr]) {
        stream?.setEncoding('utf8').on('data', (text: string) => {
          printed += text;
        });
      }
      await program.findPage();
    },
    // Another start on the same data folder; ends with its exit code.
    startAgain: () => ended(runService()),
    async kill(signal: NodeJS.Signals = 'SIGKILL') {
      await browser?.close();
      service?.kill(signal);
      return service && ended(service);
    },
    async stop() {
      await program.kill('SIGTERM');
      await Promise.all([cloud.close(), printer.turnOff()]);
      rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
    },
  };
  await program.start();
  return program;
}

export type Program = Awaited<ReturnType<typeof startProgram>>;
