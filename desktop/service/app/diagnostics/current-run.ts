/*
 * Connects the start of a run with the end of the one before. A marker left in the data folder is
 * described in the log, then a new recorder takes its place and is handed to the diagnostics,
 * whose notes go to it from then on. A timer keeps the marker's last sign of life fresh until the
 * returned function stops it and removes the marker.
 */
import { windowState } from '@service/app/window/window-state';
import type { World } from '@service/world';
import type { ShellWindow } from '@shell/shell';
import type { Diagnostics } from './diagnostics';
import { createFlightRecorder, readPreviousRun } from './run-marker';
import { describeUncleanExit, previousExitContext, recentCrashDumps } from './unclean-exit';

const FLIGHT_HEARTBEAT_MS = 15_000;
const MIB = 1_048_576;

// Tells how the run before this one ended, if that was no quit, and marks this one until the answer is called.
export function beginRun(
  { shell, now }: World,
  diagnostics: Diagnostics,
  mainWindow: () => ShellWindow | null,
): () => void {
  const { dataFolder, program } = shell;
  diagnostics.reportClientStart('boot');
  // Must come before the recorder is created, because that writes over the same file.
  const previous = readPreviousRun(dataFolder);
  if (previous) {
    const description = describeUncleanExit(previous, recentCrashDumps(dataFolder), now());
    diagnostics.log(previousExitContext(previous), description);
  }

  const { version, pid } = program;
  const recorder = createFlightRecorder(
    dataFolder,
    { startedAt: new Date(now()).toISOString(), version, pid },
    now,
  );
  diagnostics.recorder = recorder;
  const beat = () =>
    recorder.heartbeat(`${windowState(mainWindow())} bellek ${Math.round(shell.memoryBytes() / MIB)} MB`);
  // The timer first fires after 15 seconds, so a run that dies sooner would otherwise leave no
  // state.
  beat();
  // Without unref the timer alone would keep the process alive.
  const heartbeat = setInterval(beat, FLIGHT_HEARTBEAT_MS).unref();
  return () => {
    clearInterval(heartbeat);
    recorder.close();
  };
}
