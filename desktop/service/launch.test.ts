/*
 * Launches the whole service with a fake shell in a temporary folder and checks what it shows and
 * leaves behind: windows, exit code, database, running.json and startup-error.log. The tests use
 * shell.call for what a page would ask and shell.emit for what the system would report. A service
 * that came up is ended with shell.quit before its folder is removed.
 */
import { once } from 'node:events';
import { existsSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { createServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { DeviceSettings } from '@shared/device/device-settings';
import { FakeShell } from '@shell/shell.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { removeFolder } from '../../practice/remove-folder';
import { startCloud } from '../../practice-cloud/cloud';
import { PRACTICE_BRANCH, PRACTICE_RESTAURANT, PRACTICE_USER } from '../../practice-cloud/core/accounts';
import { launch } from './launch';
// The launch imports it later; loaded here, it doesn't count as time of the first test.
import './start';
import type { World } from './world';

let folder: string;
let shell: FakeShell;
let world: World;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-launch-'));
  // launch works out its data folder from these two, so the files land in the temporary folder.
  shell = Object.assign(new FakeShell(), { appDataFolder: folder, dataFolder: folder });
  const unreachable = () => {
    throw new Error('nothing leaves this test');
  };
  world = {
    packaged: false,
    shell,
    now: Date.now,
    connect: unreachable,
    addressOf: unreachable,
    networkInterfaces: () => ({}),
    spawn: unreachable,
  };
  for (const level of ['info', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  vi.restoreAllMocks();
  // The promise is returned so that the next test waits until the folder is gone.
  return removeFolder(folder);
});

test('the whole service starts, follows its restaurant and ends cleanly', async () => {
  const cloud = await startCloud();
  await launch(world);
  const [window] = shell.windows;
  // The payloads that the page was sent on one channel, in their order.
  const pushed = (channel: string) =>
    window!.pushes.filter(([name]) => name === channel).map(([, payload]) => payload);

  const settings = (await shell.call('settings:get')) as DeviceSettings;
  // The address has to be set before the sign-in, which goes to that cloud.
  await shell.call('settings:set', { ...settings, serverUrl: cloud.address });
  const { username, password } = PRACTICE_USER;
  expect(await shell.call('session:login', username, password)).toMatchObject({ ok: true });
  // The feed connects by itself after the sign-in. Exactly one push is expected, so a false before
  // it would fail the test.
  await vi.waitFor(() => expect(pushed('dispatch:feed-status')).toEqual([true]), 4000);
  expect(await shell.call('dispatch:feed-status')).toBe(true);
  // Signing in for the first time loads nothing anew; only the switch below does.
  expect(window!.reloads).toBe(0);

  // Another restaurant's page must not go on with what the first one had loaded.
  await shell.call('session:switch', PRACTICE_BRANCH.id);
  expect(pushed('session:changed')).toMatchObject([
    { restaurantId: PRACTICE_RESTAURANT.id },
    { restaurantId: PRACTICE_BRANCH.id },
  ]);
  await vi.waitFor(() => expect(window!.reloads).toBe(1));

  shell.emit('second-instance');
  expect(readFileSync(join(folder, 'running.json'), 'utf8')).toContain('second-instance pencere');
  expect(window!.state.focused).toBe(true);

  // The sign-out is not awaited before the quit, so the service has to end while that work is
  // still under way.
  const signingOut = shell.call('session:logout');
  shell.quit();
  await signingOut;
  await cloud.close();
  expect(existsSync(join(folder, 'running.json'))).toBe(false);
  // SQLite removes this file when the last connection closes, so its absence shows that the
  // database was closed.
  expect(existsSync(join(folder, 'dazazedere.db-wal'))).toBe(false);
  expect(existsSync(join(folder, 'startup-error.log'))).toBe(false);
});

test('a database that does not open is told to staff, and ends the program', async () => {
  // SQLite refuses a file that has content but not its header, which makes the start fail inside
  // launch.
  writeFileSync(
    join(folder, 'dazazedere.db'),
    'not a database at all, but long enough to be read as one'.repeat(99),
  );
  await launch(world);
  expect(shell.exitCode).toBe(1);
  expect(shell.windows).toEqual([]);
  const log = readFileSync(join(folder, 'startup-error.log'), 'utf8');
  expect(log).toContain('] startup\nSqliteError: file is not a database');
  // The message carries the first 600 characters of the entry. It is the only entry, so the log
  // file's beginning can be compared with it.
  expect(shell.errors).toEqual([
    { title: 'Tarlemo Pos açılamadı', text: `${log.slice(0, 600)}\nAyrıntı: ${folder}` },
  ]);
});

test('a second start builds nothing', async () => {
  shell.otherInstanceRuns = true;
  await launch(world);
  expect([shell.exitCode, shell.windows, existsSync(join(folder, 'dazazedere.db'))]).toEqual([0, [], false]);
});

test('a quit that comes before the service is loaded leaves nothing behind', async () => {
  // Up to its first await launch runs at once and already listens for the quit, which therefore
  // arrives before the service is started.
  const launching = launch(world);
  shell.quit();
  await launching;
  expect([shell.windows, existsSync(join(folder, 'running.json'))]).toEqual([[], false]);
});

test('an error that nobody caught is logged, and the service goes on', async () => {
  await launch(world);
  shell.emit('uncaught-exception', new TypeError('x is undefined'));
  shell.emit('helper-gone', 'GPU', 'crashed');
  const { trail } = JSON.parse(readFileSync(join(folder, 'running.json'), 'utf8'));
  expect(trail).toEqual([
    expect.stringMatching(/ uncaughtException$/),
    expect.stringMatching(/ child-process-gone GPU crashed$/),
  ]);
  const log = readFileSync(join(folder, 'startup-error.log'), 'utf8');
  // The s flag lets the dot run across the lines of the stack trace between the two entries.
  expect(log).toMatch(
    /\] uncaughtException\nTypeError: x is undefined\n.*\] child-process-gone GPU\ncrashed\n\n$/s,
  );
  expect(shell.exitCode).toBeNull();
  shell.quit();
});

test('why the cloud can not be reached stands in the log, each reason once an hour at most', async () => {
  // The one file holds both key and certificate. The certificate is self-signed, so the connection
  // is refused as distrusted.
  const pem = readFileSync(join(import.meta.dirname, '../../tests/fixtures/loopback.pem'));
  const cloud = createServer({ key: pem, cert: pem }).listen(0, '127.0.0.1');
  await once(cloud, 'listening');
  const { port } = cloud.address() as AddressInfo;
  const serverUrl = `https://127.0.0.1:${port}`;
  let now = Date.now();
  await launch({ ...world, now: () => now });
  await shell.call('settings:set', { ...((await shell.call('settings:get')) as DeviceSettings), serverUrl });
  // Each state of the cloud is met twice, so a reason that was logged every time would show up
  // double.
  const signInTwice = async () => {
    for (const password of ['bir', 'iki']) await shell.call('session:login', 'ayse', password);
  };
  const reasons = () =>
    readFileSync(join(folder, 'startup-error.log'), 'utf8')
      .split('\n')
      .filter((line) => line.startsWith(serverUrl));
  const [distrusted, refused] = [`${serverUrl} DEPTH_ZERO_SELF_SIGNED_CERT`, `${serverUrl} ECONNREFUSED`];

  await signInTwice();
  cloud.close();
  await signInTwice();
  // The same port again, since the reasons are told apart by address as well.
  await once(cloud.listen(port, '127.0.0.1'), 'listening');
  await signInTwice();
  // The third round met the first reason again within the hour. That another reason came in
  // between does not make it new.
  expect(reasons()).toEqual([distrusted, refused]);
  // Exactly one hour is enough for a reason to be logged again.
  now += 60 * 60_000;
  await signInTwice();
  expect(reasons()).toEqual([distrusted, refused, distrusted]);
  cloud.close();
  shell.quit();
});
