/*
 * Tests the swap of an application bundle on macOS in two halves. The shell script really runs, in
 * a temporary folder and with small fake tools in place of the system's; the function that starts
 * it gets a fake spawn and is judged by its arguments and its result.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { chmodSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { unixTest } from '../../../../tests/unix-test';
import { appBundleOf, runMacSelfInstall } from './mac-self-install';
import swapScript from './mac-swap.sh?raw';

// The program has to lie directly in Contents/MacOS. One folder deeper, as with bin/node, it
// doesn't count as the bundle's own.
test.each([
  ['/Applications/Tarlemo Pos.app/Contents/MacOS/Tarlemo Pos', '/Applications/Tarlemo Pos.app'],
  ['/Applications/Tarlemo Pos.app/Contents/MacOS/bin/node', null],
  ['/usr/local/bin/node', null],
])('the bundle of %s is %s', (executable, bundle) => {
  expect(appBundleOf(executable)).toBe(bundle);
});

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-swap-'));
  mkdirSync(join(folder, 'Pos.app'));
  writeFileSync(join(folder, 'Pos.app', 'version'), 'old');
});
afterEach(() => rmSync(folder, { recursive: true }));

// The tools of macOS, as far as the script needs them. An archive is a folder here.
function withTools(ditto: string) {
  // The fake open writes down what it was asked to start, which the test reads back afterwards.
  const tools = { ditto, open: `echo "$1" >> "${folder}/opened"`, xattr: 'exit 0' };
  return Object.entries(tools).reduce((script, [name, body]) => {
    const tool = join(folder, name);
    writeFileSync(tool, `#!/bin/bash\n${body}\n`);
    chmodSync(tool, 0o755);
    // The script calls its tools by full path, so a changed PATH wouldn't reach them; the paths in
    // its text are replaced instead.
    return script.replaceAll(`/usr/bin/${name}`, tool);
  }, swapScript);
}

/**
 * Called with -x, the fake ditto copies the content of its third argument into the fourth and
 * ends. Any other call goes on to what a case adds after it.
 */
const UNPACK = 'if [ "$1" = -x ]; then cp -R "$3/." "$4"; exit; fi';
// In the last case unpacking works but the copy into place leaves an empty folder and fails. The
// script must clear that away and bring the old bundle back, and it still ends with 0.
unixTest.each([
  { name: 'puts the new bundle in place', ditto: `${UNPACK}; cp -R "$1" "$2"`, version: 'new', code: 0 },
  { name: 'keeps the old one without an archive', ditto: 'exit 1', version: 'old', code: 1 },
  { name: 'keeps the old one without a bundle in it', ditto: 'exit 0', version: 'old', code: 1 },
  {
    name: 'puts the old one back when the disk is full',
    ditto: `${UNPACK}; mkdir "$2"; exit 1`,
    version: 'old',
    code: 0,
  },
])('the swap $name', async ({ ditto, version, code }) => {
  const archive = join(folder, 'archive');
  mkdirSync(join(archive, 'Pos.app'), { recursive: true });
  writeFileSync(join(archive, 'Pos.app', 'version'), 'new');
  const bundle = join(folder, 'Pos.app');

  // The script gets the id of a process that has already ended, so it has no running program to
  // wait for.
  const ended = spawn('sleep', ['0']);
  await once(ended, 'exit');
  // After -c, bash takes the next argument as $0, so the process id arrives as $1, just as when
  // the script is run from a file.
  const swap = spawn('/bin/bash', ['-c', withTools(ditto), 'swap.sh', String(ended.pid), archive, bundle]);
  expect(await once(swap, 'exit')).toEqual([code, null]);

  expect(readFileSync(join(bundle, 'version'), 'utf8')).toBe(version);
  // Whether the swap worked or not, the program is opened again, and exactly once.
  expect(readFileSync(join(folder, 'opened'), 'utf8')).toBe(`${bundle}\n`);
  expect(readdirSync(folder)).not.toContain('Pos.app.old');
});

unixTest('the script is written where nobody else can have put one', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const unref = vi.fn();
  const run = vi.fn(() => ({ unref }));
  const quit = vi.fn();
  // One fixed time for both calls, so that both want the same folder name.
  const now = Date.now();
  const install = () =>
    runMacSelfInstall({
      archive: '/cache/update.zip',
      executable: join(folder, 'Pos.app/Contents/MacOS/Pos'),
      pid: 4711,
      quit,
      spawn: run as never,
      now: () => now,
    });
  const planted = join(tmpdir(), `tarlemo-update-${now}`);
  expect(install()).toBe(true);
  expect(run.mock.calls).toEqual([
    [
      '/bin/bash',
      [join(planted, 'swap.sh'), '4711', '/cache/update.zip', join(folder, 'Pos.app')],
      { detached: true, stdio: 'ignore' },
    ],
  ]);
  // The folder from the first call is still there, so creating it fails. Nothing is started and
  // the program doesn't quit a second time.
  expect(install()).toBe(false);
  expect(quit).toHaveBeenCalledOnce();
  // Lies beside the test's own folder, so afterEach doesn't remove it.
  rmSync(planted, { recursive: true });
});
