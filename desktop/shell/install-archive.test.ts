/*
 * Installs zipped fake programs into a temporary folder, makes the file system fail at a chosen
 * moment, then opens the launcher to see which version answers. The failures are spies on the
 * default fs object. The installer uses named imports, which see a spy only after
 * syncBuiltinESMExports, and live() takes the spies away in the same two steps.
 */
import fs, { mkdtempSync, readdirSync } from 'node:fs';
import { syncBuiltinESMExports } from 'node:module';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, expect, test, vi } from 'vitest';
import { removeFolder } from '../../practice/remove-folder';
import { zipFolder } from '../../tools/zip';
import { installArchive } from './install-archive';
import { LAUNCHER, openProgram } from './launcher';
import { makeProgram, whatOpened, whole } from './program.fake';

const folder = mkdtempSync(join(tmpdir(), 'tarlemo-archive-'));
const program = join(folder, 'Tarlemo-Pos');
function opened() {
  openProgram(program);
  return whatOpened(program);
}

function pack(version: string): string {
  const made = join(folder, version, 'Tarlemo-Pos');
  makeProgram(made, version);
  const archive = join(folder, `${version}.zip`);
  zipFolder(made, archive);
  return archive;
}

// Nothing reaches the disk from this step on, and of a file that is just being written only its first letters.
function killAt(fatalStep: number) {
  // Kept from before the spies, so that the cut-off write below still reaches the disk.
  const { writeFileSync } = fs;
  let step = 0;
  for (const name of ['mkdirSync', 'writeFileSync', 'chmodSync', 'renameSync', 'rmSync'] as const) {
    const change = fs[name] as (...args: unknown[]) => void;
    vi.spyOn(fs, name).mockImplementation((...args: unknown[]) => {
      step += 1;
      // The count runs on past the fatal step, so the rmSync calls with which installArchive
      // clears up fail too, as after a power cut.
      if (step < fatalStep) return change(...args) as undefined;
      if (step === fatalStep && name === 'writeFileSync') writeFileSync(args[0] as string, '#!');
      throw new Error('killed');
    });
  }
  syncBuiltinESMExports();
}
function live() {
  vi.restoreAllMocks();
  syncBuiltinESMExports();
}
afterEach(() => {
  live();
  return removeFolder(folder);
});

test('an update that does not fit on the disk leaves nothing there', async () => {
  await installArchive(pack('1.2.3'), program);
  const { writeFileSync } = fs;
  vi.spyOn(fs, 'writeFileSync').mockImplementation((file, content, options) => {
    writeFileSync(file, content, options);
    // Throws only once the new launcher is written, so that there is something to clear up. The
    // writes of pack pass through unharmed.
    if (String(file).endsWith('.next')) throw new Error('ENOSPC');
  });
  syncBuiltinESMExports();
  await expect(installArchive(pack('1.3.0'), program)).rejects.toThrow('ENOSPC');
  live();
  expect(readdirSync(program).sort()).toEqual(['1.2.3', LAUNCHER]);
  expect(await opened()).toBe(whole('1.2.3'));
});

test('an update waits for a launcher that a virus scanner holds', async () => {
  await installArchive(pack('1.2.3'), program);
  // Fails once with a code that counts as held; the next try, 100 ms later, reaches the real
  // renameSync.
  vi.spyOn(fs, 'renameSync').mockImplementationOnce(() => {
    throw Object.assign(new Error('held'), { code: 'EPERM' });
  });
  syncBuiltinESMExports();
  await installArchive(pack('1.3.0'), program);
  expect(await opened()).toBe(whole('1.3.0'));
});

test('whenever an update is cut off, a whole program opens, and takes the update later', async () => {
  // Packed before the first killAt, which would otherwise count these writes as well.
  const [old, next] = [pack('1.2.3'), pack('1.3.0')];
  await installArchive(old, program);
  expect(await opened()).toBe(whole('1.2.3'));

  let kills = 0;
  for (let isDone = false; !isDone; ) {
    // The first round dies at step 1, the next at step 2, on top of what the round before left
    // behind. With ten changes, killAt(11) is the first that lets the install end.
    killAt(kills + 1);
    try {
      await installArchive(next, program);
      isDone = true;
    } catch {
      kills += 1;
    }
    live();
    expect(await opened()).toBe(whole(isDone ? '1.3.0' : '1.2.3'));
  }
  // Three files, each with its folder and its rights, and the launcher's place.
  expect(kills).toBe(10);
});
