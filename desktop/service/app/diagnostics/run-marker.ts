/*
 * Keeps a small JSON file that exists while a run lasts, so that its presence at the next start
 * tells of a run that didn't close. The recorder holds the marker in memory, merges each heartbeat
 * or note into it and writes the whole of it out again. Reading checks the file against a schema,
 * since it may come from a run that broke off.
 */
import { readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import * as z from 'zod';

const MARKER = 'running.json';
const TRAIL_LENGTH = 30;

export type RunStart = { startedAt: string; version: string; pid: number };

/**
 * The first three fields are required and fail the whole marker. Those with a catch become
 * undefined on their own, so a spoilt trail doesn't cost the start time.
 */
const markerSchema = z.object({
  startedAt: z.string(),
  version: z.string(),
  pid: z.number(),
  lastAliveAt: z.string().optional().catch(undefined),
  state: z.string().optional().catch(undefined),
  trail: z
    .array(z.unknown())
    .transform((notes) => notes.filter((note) => typeof note === 'string'))
    .optional()
    .catch(undefined),
});
export type RunMarker = z.infer<typeof markerSchema>;

export type FlightRecorder = {
  heartbeat(state: string): void;
  note(event: string): void;
  // A marker that is still there at the next start tells that this run didn't end by itself.
  close(): void;
};

export function createFlightRecorder(folder: string, start: RunStart, now: () => number): FlightRecorder {
  const file = join(folder, MARKER);
  const marker: RunMarker = { ...start };
  let isClosed = false;
  const timestamp = () => new Date(now()).toISOString();

  // A full or read-only disk costs the marker, never the service.
  function write(changes: Partial<RunMarker>) {
    if (isClosed) return;
    Object.assign(marker, changes);
    try {
      // The rename swaps in a finished file, so a run killed while writing leaves the earlier
      // marker readable.
      writeFileSync(`${file}.tmp`, JSON.stringify(marker));
      renameSync(`${file}.tmp`, file);
    } catch {}
  }

  // The marker is on disk before the first heartbeat or note.
  write({});
  return {
    heartbeat: (state) => write({ lastAliveAt: timestamp(), state }),
    note: (event) =>
      write({ trail: [...(marker.trail ?? []), `${timestamp()} ${event}`].slice(-TRAIL_LENGTH) }),
    close() {
      // Set before the removal, so that a late note or heartbeat can't bring the file back.
      isClosed = true;
      try {
        rmSync(file);
      } catch {}
    },
  };
}

export function readPreviousRun(folder: string): RunMarker | null {
  try {
    return markerSchema.parse(JSON.parse(readFileSync(join(folder, MARKER), 'utf8')));
  } catch {
    // No file, broken JSON and a wrong shape all count as no previous run.
    return null;
  }
}
