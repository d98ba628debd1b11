/*
 * Plays one run after another in a temporary folder, which stands for the data folder that
 * survives a crash. A run counts as killed when nobody calls the function that beginRun answered,
 * so its marker stays for the next run to read. Time is a plain variable that the tests move by
 * hand. The later tests write markers and dumps themselves and check how these are read and put
 * into words.
 */
import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, utimesSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { World } from '@service/world';
import { FakeShell } from '@shell/shell.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { beginRun } from './current-run';
import { Diagnostics } from './diagnostics';
import { readPreviousRun } from './run-marker';
import { describeUncleanExit, previousExitContext, recentCrashDumps } from './unclean-exit';

let folder: string;
let world: World;
let time: number;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-run-'));
  time = Date.parse('2025-03-01T10:00:00Z');
  const shell = Object.assign(new FakeShell(), { dataFolder: folder });
  // The clock reads the variable at each call, so a change of time reaches recorders that exist
  // already.
  world = { shell, now: () => time, packaged: false } as unknown as World;
  // Diagnostics also prints what it logs, which would clutter the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
  rmSync(folder, { recursive: true });
});

const startLog = () => readFileSync(join(folder, 'startup-error.log'), 'utf8');

test('a run that was killed is described at the next start, one that quit leaves nothing', () => {
  const killed = new Diagnostics(world);
  // No recorder is set yet, so this note is dropped and must be absent from the trail expected
  // below.
  killed.note('before there is a marker');
  beginRun(world, killed, () => null);
  time += 90_000;
  killed.note('window-shown');

  // With the 90 seconds from before, the start now lies 61.5 minutes back, which rounds to the 62
  // in the text. The heartbeat timer follows real time and not this clock, so the last signal is
  // still the first beat at 10:00 and the run seems to have lasted 0 minutes.
  time += 60 * 60_000;
  const next = new Diagnostics(world);
  const endRun = beginRun(world, next, () => null);
  expect(startLog()).toBe(
    [
      '[2025-03-01T11:01:30.000Z] unclean-exit',
      'önceki çalışma düzgün kapanmadı: 1.2.3, pid 4711, açılış 2025-03-01T10:00:00.000Z (~62 dk önce); ' +
        'çökme dökümü yok; son sinyal 2025-03-01T10:00:00.000Z, açık kaldı ~0 dk; ' +
        'son durum: pencere yok bellek 128 MB; olaylar: 2025-03-01T10:01:30.000Z window-shown',
      '',
      '',
    ].join('\n'),
  );

  endRun();
  // A note after the end must not write the marker again, or a clean quit would look like a crash.
  next.note('window-close');
  expect(existsSync(join(folder, 'running.json'))).toBe(false);
});

test('the trail keeps its last 30 notes', () => {
  const diagnostics = new Diagnostics(world);
  beginRun(world, diagnostics, () => null);
  // One note more than the trail holds: note 1 falls out, note 2 is at index 0 and note 31 at
  // index 29.
  for (let count = 1; count <= 31; count += 1) diagnostics.note(`note ${count}`);
  const { trail = [] } = readPreviousRun(folder) ?? {};
  expect([trail.length, trail[0], trail[29]]).toEqual([
    30,
    '2025-03-01T10:00:00.000Z note 2',
    '2025-03-01T10:00:00.000Z note 31',
  ]);
});

const run = { startedAt: '2025-03-01T10:00:00.000Z', version: '1.2.3', pid: 7 };
// A start time, version or pid that is missing or of the wrong kind costs the whole marker. The
// other fields are dropped one by one: the state 5 disappears, and the trail keeps its two texts
// without the number between them.
test.each([
  { name: 'no marker', marker: undefined, read: null },
  { name: 'half a marker', marker: '{"startedAt":', read: null },
  { name: 'a pid that is a text', marker: JSON.stringify({ ...run, pid: '7' }), read: null },
  {
    name: 'fields of the wrong kind',
    marker: JSON.stringify({ ...run, state: 5, trail: ['a', 1, 'b'] }),
    read: { ...run, trail: ['a', 'b'] },
  },
])('reads the marker of the run before: $name', ({ marker, read }) => {
  if (marker !== undefined) writeFileSync(join(folder, 'running.json'), marker);
  expect(readPreviousRun(folder)).toEqual(read);
});

// The note about the end of the session counts wherever it stands, as in the third trail, where
// the window closed after it.
test.each([
  { trail: undefined, context: 'unclean-exit' },
  { trail: ['… window-shown'], context: 'unclean-exit' },
  { trail: ['… power-shutdown', '… window-close'], context: 'session-end-exit' },
  { trail: ['… session-end'], context: 'session-end-exit' },
])('a run with the trail $trail ended by $context', ({ trail, context }) => {
  expect(previousExitContext({ ...run, trail })).toBe(context);
});

test('names the three newest crash dumps', () => {
  const reports = join(folder, 'Crashpad', 'reports');
  // The folder doesn't exist yet, which must read as no dumps and not as a failure.
  expect(recentCrashDumps(folder)).toEqual([]);
  mkdirSync(reports, { recursive: true });
  for (const [index, file] of ['old.dmp', 'a.dmp', 'b.dmp', 'c.dmp', 'metadata'].entries()) {
    // 1536 bytes are 1.5 KB and round up to the same 2 KB as the others.
    writeFileSync(join(reports, file), Buffer.alloc(file === 'c.dmp' ? 1536 : 2048));
    // The times are in seconds, one minute apart in the order of the list. So old.dmp is the
    // oldest of four dumps and falls out, while metadata is the newest file of all and is passed
    // over for its ending.
    utimesSync(join(reports, file), 0, Date.UTC(2025, 0, 1, 0, index) / 1000);
  }
  expect(describeUncleanExit(run, recentCrashDumps(folder), time)).toContain(
    '; dökümler: c.dmp 2025-01-01T00:03:00.000Z 2 KB, b.dmp 2025-01-01T00:02:00.000Z 2 KB, ' +
      'a.dmp 2025-01-01T00:01:00.000Z 2 KB',
  );
});
