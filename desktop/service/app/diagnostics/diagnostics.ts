import { CLOUD_ADDRESS } from '@service/app/build-settings';
import type { World } from '@service/world';
import { lockedApiUrl } from '@shared/device/locked-api-url';
import { type ClientLogConfig, sendClientLog } from './client-log';
import type { FlightRecorder } from './run-marker';
import { appendToLog, logStartupFailure } from './start-log';

// On a line that fails now in one way, now in another.
const LINE_FAILURE_EVERY_MS = 60 * 60_000;

// What this run leaves behind for whoever looks for the cause of a failure: the trail of its marker, a log, and word to the
// cloud. It is there before anything else, so it loads nothing that takes time.
export class Diagnostics {
  // Set once the run has its marker; notes before that are lost.
  recorder: FlightRecorder | null = null;
  readonly #world: World;
  readonly #clientLog: ClientLogConfig;
  #lineFailure = '';
  readonly #lineFailures = new Map<string, number>();

  constructor(world: World) {
    this.#world = world;
    const { program, computer } = world.shell;
    this.#clientLog = {
      cloudAddress: lockedApiUrl(CLOUD_ADDRESS),
      crashReportsAddress: process.env.TARLEMO_CRASH_REPORTS || null,
      version: program.version,
      platform: `${computer.platform}-${computer.arch} ${computer.osVersion}`,
      restaurantId: () => null,
    };
  }

  setRemoteLogRestaurant(source: () => string | null) {
    this.#clientLog.restaurantId = source;
  }

  reportClientStart(context: string) {
    void sendClientLog(this.#clientLog, { kind: 'start', context, message: 'ok' });
  }

  readonly note = (event: string) => this.recorder?.note(event);

  readonly log = (context: string, error: unknown): string => {
    console.error(`[main] ${context}`, error);
    const { shell, now } = this.#world;
    return logStartupFailure(shell.dataFolder, this.#clientLog, context, error, new Date(now()));
  };

  // For whoever is called for help. A line that stays down has one entry.
  readonly logLineFailure = (cloud: string, code: string) => {
    const failure = `${cloud} ${code}`;
    const { shell, now } = this.#world;
    const loggedAt = this.#lineFailures.get(failure) ?? Number.NEGATIVE_INFINITY;
    if (failure === this.#lineFailure || now() - loggedAt < LINE_FAILURE_EVERY_MS) return;
    this.#lineFailure = failure;
    this.#lineFailures.set(failure, now());
    appendToLog(shell.dataFolder, 'cloud-unreachable', failure, new Date(now()));
  };

  // After each of these the service goes on running.
  followFailures() {
    const { shell } = this.#world;
    const record = (event: string, context: string, error: unknown) => {
      this.note(event);
      this.log(context, error);
    };
    for (const [event, name] of [
      ['uncaught-exception', 'uncaughtException'],
      ['unhandled-rejection', 'unhandledRejection'],
    ] as const) {
      shell.on(event, (error) => record(name, name, error));
    }
    shell.on('helper-gone', (type, reason) =>
      record(`child-process-gone ${type} ${reason}`, `child-process-gone ${type}`, reason),
    );
  }
}
