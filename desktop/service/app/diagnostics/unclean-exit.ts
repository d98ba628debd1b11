/*
 * Puts into words how the run before ended, from its marker and from the crash dumps in the data
 * folder. The trail of the marker decides the context under which the text is logged, and the text
 * joins the pieces that are known with semicolons. Nothing is written here.
 */
import { readdirSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { RunMarker } from './run-marker';

const DUMP_LIMIT = 3;

export type CrashDump = { file: string; modifiedAt: Date; bytes: number };

export function recentCrashDumps(dataFolder: string): CrashDump[] {
  const folder = join(dataFolder, 'Crashpad', 'reports');
  try {
    // Sorted before the cut, so the limit keeps the newest dumps.
    return readdirSync(folder)
      .filter((file) => file.endsWith('.dmp'))
      .flatMap((file) => {
        // It may have been cleared away since.
        const stats = statSync(join(folder, file), { throwIfNoEntry: false });
        return stats ? { file, modifiedAt: stats.mtime, bytes: stats.size } : [];
      })
      .sort((one, other) => other.modifiedAt.getTime() - one.modifiedAt.getTime())
      .slice(0, DUMP_LIMIT);
  } catch {
    // A folder that is missing or can't be read counts as one without dumps.
    return [];
  }
}

// The operating system may end its session, and with it the program, before that could close its marker.
export function previousExitContext({ trail = [] }: RunMarker): 'session-end-exit' | 'unclean-exit' {
  // A note is a timestamp, a space and the event, so the pattern looks at its end. It may be any
  // note of the trail, as others can follow it before the program is gone.
  return trail.some((note) => /\b(session-end|power-shutdown)$/.test(note))
    ? 'session-end-exit'
    : 'unclean-exit';
}

export function describeUncleanExit(previous: RunMarker, dumps: readonly CrashDump[], now: number): string {
  const { version, pid, startedAt } = previous;
  // Counted from the start of that run to now, as the moment of its end is unknown: 10:00:00 to
  // 11:01:30 is 61.5 minutes and gives 62.
  const age = minutesBetween(startedAt, now);
  return [
    `önceki çalışma düzgün kapanmadı: ${version}, pid ${pid}, açılış ${startedAt} (~${age} dk önce)`,
    dumps.length > 0 ? `dökümler: ${dumps.map(describeDump).join(', ')}` : 'çökme dökümü yok',
    ...describeRecorder(previous),
  ].join('; ');
}

/**
 * The last heartbeat stands in for the end, so the run lasted at least that long. A field that the
 * marker lacks yields undefined or false, which the filter removes.
 */
function describeRecorder({ startedAt, lastAliveAt, state, trail = [] }: RunMarker): string[] {
  return [
    lastAliveAt && `son sinyal ${lastAliveAt}, açık kaldı ~${minutesBetween(startedAt, lastAliveAt)} dk`,
    state && `son durum: ${state}`,
    trail.length > 0 && `olaylar: ${trail.join(' | ')}`,
  ].filter((piece) => typeof piece === 'string' && piece !== '') as string[];
}

const describeDump = ({ file, modifiedAt, bytes }: CrashDump) =>
  `${file} ${modifiedAt.toISOString()} ${Math.round(bytes / 1024)} KB`;

const minutesBetween = (from: string, to: string | number) =>
  Math.round((new Date(to).getTime() - new Date(from).getTime()) / 60_000);
