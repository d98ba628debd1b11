/*
 * Drives the program through its browser window, behind the same interface as any other till. A
 * call is translated from its channel to a group and name on the page's bridge and runs inside the
 * page. Whether the till counts as running decides how a failed call is reported.
 */
import { rmSync } from 'node:fs';
import { dirname } from 'node:path';
import { members, type Requests } from '@bridge/contract';
import type { PracticePrinter } from '../../practice/printer';
import { Program } from '../../practice/program';
import type { Cloud } from '../../practice-cloud/cloud';
import { type Till, TillDied } from './till';

// Where the page finds each channel.
const MEMBER_OF = new Map<string, readonly [group: string, name: string]>(
  Object.entries(members).flatMap(([group, channels]) =>
    Object.entries(channels)
      .filter(([name]) => !/^on[A-Z]/.test(name))
      .map(([name, channel]) => [channel, [group, name]] as const),
  ),
);

// The whole program in its real window.
export class WindowTill implements Till {
  readonly #program: Program;
  #isRunning = false;

  constructor(built: string, cloud: Cloud, printer: PracticePrinter) {
    this.#program = new Program(built, cloud, printer);
    // Exit handlers can't wait for promises, so the crash is only set off here and the removal has
    // to be synchronous.
    process.once('exit', () => {
      void this.#program.crash();
      // Its browser may still write a last file.
      rmSync(dirname(this.dataFolder), { recursive: true, force: true, maxRetries: 20 });
    });
  }

  get dataFolder() {
    return this.#program.dataFolder;
  }

  get output() {
    return this.#program.output.slice(-3000);
  }

  get page() {
    return this.#program.page;
  }

  openedOutside = () => this.#program.openedOutside();

  async start() {
    await this.#program.start();
    this.#isRunning = true;
  }

  async call<Channel extends keyof Requests>(
    channel: Channel,
    ...args: Parameters<Requests[Channel]>
  ): Promise<ReturnType<Requests[Channel]>> {
    // The function below runs in the page and sees no variables from here, so the member and the
    // arguments are handed over as data.
    const call = { member: MEMBER_OF.get(channel)!, args };
    try {
      // Without this `await` a rejection would slip past the `catch`.
      return await this.#program.page.evaluate(({ member: [group, name], args }) => {
        const bridge = Reflect.get(globalThis, 'dazazedere');
        return bridge[group][name](...args);
      }, call);
    } catch (error) {
      // An error from a living till goes on unchanged; after a kill, or before the first start, it
      // becomes `TillDied`.
      throw this.#isRunning ? error : new TillDied();
    }
  }

  // Its browser too, at once and without a chance to clean up.
  async kill() {
    if (!this.#isRunning) return;
    // Cleared before the crash, so that calls broken off by it already count as a death. A second
    // kill returns at once.
    this.#isRunning = false;
    await this.#program.crash();
  }
}
