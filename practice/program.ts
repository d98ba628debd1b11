import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  chmodSync,
  mkdtempSync,
  readFileSync,
  readlinkSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { delimiter, join } from 'node:path';
import type { Page } from 'playwright-core';
import { type Cloud, startCloud } from '../practice-cloud/cloud';
import { liveAhead } from './clock';
import { PATIENCE_MS } from './patience';
import { type PracticePrinter, startPracticePrinter } from './printer';
import { removeFolder } from './remove-folder';
import { practicePrinters, storePracticeSettings } from './settings';
import { connectToWindow, type WindowPage } from './window-page';

// The whole program as staff have it, with a practice cloud and printer, in a folder of its own.
export class Program {
  readonly cloud: Cloud;
  readonly printer: PracticePrinter;
  readonly #built: string;
  readonly #folder = mkdtempSync(join(tmpdir(), 'tarlemo-'));
  readonly dataFolder = join(this.#folder, 'tarlemo-pos');
  #service: ChildProcess | undefined;
  #window: WindowPage | undefined;
  // What the service wrote to its terminal.
  output = '';
  #aheadMs = 0;

  constructor(built: string, cloud: Cloud, printer: PracticePrinter) {
    this.#built = built;
    this.cloud = cloud;
    this.printer = printer;
    storePracticeSettings(this.dataFolder, cloud.address);
    // What the program opens outside itself is written down instead.
    writeFileSync(this.#opened, '');
    const opener = join(this.#folder, 'xdg-open');
    writeFileSync(opener, `#!/bin/sh\necho "$1" >> "${this.#opened}"\n`);
    chmodSync(opener, 0o755);
  }

  get #opened() {
    return join(this.#folder, 'opened.txt');
  }

  openedOutside(): string[] {
    return readFileSync(this.#opened, 'utf8').split('\n').filter(Boolean);
  }

  get page(): Page {
    if (!this.#window) throw new Error('the program has no window');
    return this.#window.page;
  }

  #run(): ChildProcess {
    const service = join(this.#built, 'service', 'practice-service.js');
    return spawn(process.execPath, ['--enable-source-maps', service], {
      env: {
        ...process.env,
        PATH: `${this.#folder}${delimiter}${process.env.PATH}`,
        DISPLAY: '',
        WAYLAND_DISPLAY: '',
        PRACTICE_FOLDER: this.#folder,
        ...(process.platform === 'win32' && { PRACTICE_OPENED: this.#opened }),
        PRACTICE_PRINTERS: practicePrinters(this.printer.port),
        PRACTICE_AHEAD_MS: String(this.#aheadMs),
        DAZAZEDERE_DEVTOOLS_PORT: '0',
      },
      stdio: ['ignore', 'pipe', 'pipe', 'ipc'],
    });
  }

  async start() {
    this.#service = this.#run();
    for (const stream of [this.#service.stdout, this.#service.stderr]) {
      stream?.setEncoding('utf8').on('data', (text: string) => {
        this.output += text;
      });
    }
    const ended = once(this.#service, 'exit').then(([code]) => {
      throw new Error(`the program ended with ${code} before it had a window`);
    });
    await Promise.race([this.reconnect(), ended]);
  }

  // After the page or its browser came back.
  async reconnect() {
    await this.#window?.disconnect();
    this.#window = await connectToWindow(this.dataFolder);
    if (this.#aheadMs) await this.#moveWindowClock();
  }

  // It lives at another time than this computer from now on.
  async liveAhead(ms: number) {
    this.#aheadMs = ms;
    if (this.#service?.connected) this.#service.send(ms);
    if (this.#window) await this.#moveWindowClock();
  }

  async #moveWindowClock() {
    const text = liveAhead(this.#aheadMs);
    await this.page.addInitScript(text);
    await this.page.evaluate(text);
  }

  // What it writes from now on meets nobody.
  closeTerminal() {
    this.#service?.stdout?.destroy();
    this.#service?.stderr?.destroy();
  }

  // Another start on the same data folder; its exit code.
  startAgain(): Promise<number | null> {
    return exitCode(this.#run());
  }

  // The exit code, once the program has ended by itself.
  async ended(): Promise<number | null> {
    return this.#service ? exitCode(this.#service) : null;
  }

  async kill(signal: NodeJS.Signals = 'SIGKILL') {
    this.#service?.kill(signal);
    const hangs = setTimeout(() => this.#service?.kill('SIGKILL'), PATIENCE_MS);
    await this.ended();
    clearTimeout(hangs);
    await this.#window?.disconnect();
  }

  // As if neither had had a chance to clean up, on a computer that has had another name since.
  async crash() {
    const lock = join(this.dataFolder, 'browser', 'SingletonLock');
    process.kill(Number(readlinkSync(lock).split('-').at(-1)), 'SIGKILL');
    await this.kill();
    rmSync(lock, { force: true });
    symlinkSync('eski-kasa-4711', lock);
  }

  // Cloud and printer go on, for another till.
  async leave() {
    await this.kill('SIGTERM');
    await removeFolder(this.#folder);
  }

  async stop() {
    await this.leave();
    await Promise.all([this.cloud.close(), this.printer.turnOff()]);
  }
}

async function exitCode(process: ChildProcess): Promise<number | null> {
  if (process.exitCode === null && process.signalCode === null) await once(process, 'exit');
  return process.exitCode;
}

// `built` is the folder that `buildProgram` filled. The restaurant has only its past, unless `setTheScene` fills it.
export async function startProgram(built: string, setTheScene?: (cloud: Cloud) => void): Promise<Program> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  setTheScene?.(cloud);
  const program = new Program(built, cloud, printer);
  try {
    await program.start();
  } catch (error) {
    await program.stop();
    throw error;
  }
  return program;
}

// Another till of the same restaurant. It ends with `leave`, before the first one stops.
export async function startSecondTill(built: string, { cloud, printer }: Program): Promise<Program> {
  const till = new Program(built, cloud, printer);
  try {
    await till.start();
  } catch (error) {
    await till.leave();
    throw error;
  }
  return till;
}
