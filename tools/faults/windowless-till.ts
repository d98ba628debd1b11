import { type ChildProcess, spawn } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { Pushes, Requests } from '@bridge/contract';
import { DATA_FOLDER_NAME } from '@shell/app-data-folder';
import { practicePrinters } from '../../practice/settings';
import { type Till, TillDied } from './till';

export type CallToTill = { id: number; channel: keyof Requests; args: unknown[] };
type Answer = { id: number; answer?: unknown; failure?: string };
type Push = { push: keyof Pushes; payload: unknown };
export type WordFromTill = { startedAs: number } | Answer | Push;

type Waiting = { resolve: (answer: unknown) => void; reject: (error: Error) => void };

// The service alone, in a process that can be killed hundreds of times in a minute.
export class WindowlessTill implements Till {
  readonly dataFolder: string;
  output = '';
  // A program that runs the service and watches over it, with its arguments.
  under: readonly string[] = [];
  // What the page would hear without asking.
  onPush = (_channel: keyof Pushes, _payload: unknown) => {};
  readonly #built: string;
  readonly #folder: string;
  readonly #printerPort: number;
  readonly #calls = new Map<number, Waiting>();
  #count = 0;
  #process: ChildProcess | undefined;
  // The service's own, also when it runs under another program.
  #pid: number | undefined;
  #death: Promise<never> | undefined;

  constructor(built: string, disk: string, printerPort: number) {
    this.#built = built;
    this.#folder = mkdtempSync(join(disk, 'tarlemo-faults-'));
    this.dataFolder = join(this.#folder, DATA_FOLDER_NAME);
    this.#printerPort = printerPort;
    process.once('exit', () => {
      if (this.isRunning) process.kill(this.#pid!, 'SIGKILL');
      rmSync(this.#folder, { recursive: true, force: true, maxRetries: 5 });
    });
  }

  start(): Promise<void> {
    const service = join(this.#built, 'windowless', 'windowless-service.js');
    const [program, ...args] = [...this.under, process.execPath, '--enable-source-maps', service];
    const till = spawn(program!, args, {
      env: {
        ...process.env,
        PRACTICE_FOLDER: this.#folder,
        PRACTICE_PRINTERS: practicePrinters(this.#printerPort),
      },
      stdio: ['ignore', 'pipe', 'pipe', 'ipc'],
      // Otherwise what is left out would arrive as null.
      serialization: 'advanced',
    });
    this.#process = till;
    this.#pid = till.pid;
    for (const stream of [till.stdout, till.stderr]) {
      stream?.setEncoding('utf8').on('data', (text: string) => {
        this.output = (this.output + text).slice(-3000);
      });
    }
    this.#death = once(till, 'exit').then(() => Promise.reject(new TillDied()));
    this.#death.catch(() => {});
    return new Promise((resolve, reject) => {
      till.on('message', (word: WordFromTill) => {
        if ('id' in word) return this.#takeAnswer(word);
        if ('push' in word) return this.onPush(word.push, word.payload);
        this.#pid = word.startedAs;
        resolve();
      });
      till.once('exit', () => {
        reject(new TillDied());
        for (const call of this.#calls.values()) call.reject(new TillDied());
        this.#calls.clear();
      });
    });
  }

  get isRunning(): boolean {
    const till = this.#process;
    return till !== undefined && till.exitCode === null && till.signalCode === null;
  }

  call<Channel extends keyof Requests>(
    channel: Channel,
    ...args: Parameters<Requests[Channel]>
  ): Promise<ReturnType<Requests[Channel]>> {
    return new Promise((resolve, reject) => {
      if (!this.isRunning) return reject(new TillDied());
      this.#count += 1;
      const call: CallToTill = { id: this.#count, channel, args };
      this.#calls.set(call.id, { resolve: resolve as Waiting['resolve'], reject });
      // When it can't be sent any more, the process is ending.
      this.#process?.send(call, () => {});
    });
  }

  // For whoever waits for something that only a living till can bring.
  died = () => this.#death ?? Promise.reject(new TillDied());

  // From now on it does nothing, but can still be killed.
  freeze() {
    process.kill(this.#pid!, 'SIGSTOP');
  }

  async kill() {
    if (!this.isRunning) return;
    const ended = once(this.#process!, 'exit');
    process.kill(this.#pid!, 'SIGKILL');
    await ended;
  }

  #takeAnswer({ id, answer, failure }: Answer) {
    const call = this.#calls.get(id);
    this.#calls.delete(id);
    if (failure === undefined) call?.resolve(answer);
    else call?.reject(new Error(failure));
  }
}
