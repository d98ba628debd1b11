/*
 * Follows an update from the first check to the press of the button. The table runs events through
 * the reducer alone; later tests put AppUpdates and the schedule around it, emit the events of a
 * fake updater by hand and count checks, installs and opened pages. The clock is faked as well, so
 * that half an hour passes in one call.
 */
import { initialUpdateStatus } from '@shared/device/update-status';
import { FakeUpdater } from '@shell/shell.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AppUpdates } from './app-updates';
import { reduceUpdate, type UpdateEvent } from './update-progress';
import { setupAutoUpdate } from './update-schedule';

const idle = initialUpdateStatus('1.2.3', true);
/**
 * Finished at time 1, while the table below applies its events at time 5. A row that expects this
 * very record therefore also shows that checkedAt was left alone.
 */
const downloaded = reduceUpdate(idle, { type: 'downloaded', version: '1.3.0' }, 1);

test.each<{ name: string; from?: typeof idle; events: UpdateEvent[]; to: Partial<typeof idle> }>([
  {
    name: 'a download that runs',
    events: [
      { type: 'checking' },
      { type: 'available', version: '1.3.0' },
      { type: 'progress', percent: 99.6 },
    ],
    to: { state: 'downloading', nextVersion: '1.3.0', percent: 100, checkedAt: 5 },
  },
  { name: 'a percent below zero', events: [{ type: 'progress', percent: -3 }], to: { percent: 0 } },
  { name: 'a percent above a hundred', events: [{ type: 'progress', percent: 150 }], to: { percent: 100 } },
  {
    name: 'a failed download keeps the version on offer',
    events: [
      { type: 'available', version: '1.3.0' },
      { type: 'error', message: 'offline' },
    ],
    to: { state: 'error', nextVersion: '1.3.0', percent: null, error: 'offline' },
  },
  {
    name: 'a finished download outlives later checks',
    from: downloaded,
    events: [{ type: 'checking' }, { type: 'error', message: 'offline' }, { type: 'not-available' }],
    to: downloaded,
  },
  {
    name: 'a newer download replaces it',
    from: downloaded,
    events: [{ type: 'downloaded', version: '1.4.0' }],
    to: { state: 'downloaded', nextVersion: '1.4.0', checkedAt: 5 },
  },
])('$name', ({ from = idle, events, to }) => {
  // Compares only the fields that a row names, so a row says nothing about the others.
  expect(events.reduce((status, event) => reduceUpdate(status, event, 5), from)).toMatchObject(to);
});

test('a development run has no updates', async () => {
  // Without an updater the state is 'dev', which the reducer never leaves: the 'checking' event,
  // the check and the button all end in the initial status, and no schedule is set up.
  const updates = new AppUpdates({ updater: null, version: '1.2.3', now: Date.now });
  updates.apply({ type: 'checking' });
  expect([await updates.check(), await updates.install()]).toEqual(
    Array(2).fill(initialUpdateStatus('1.2.3', false)),
  );
  expect(setupAutoUpdate(updates, Date.now)).toBeNull();
});

/**
 * The given actions are spread last, so a test can add an install action or replace the download
 * page.
 */
function installed(actions: Partial<ConstructorParameters<typeof AppUpdates>[0]> = {}) {
  const updater = new FakeUpdater();
  const openDownloadPage = vi.fn();
  const updates = new AppUpdates({ updater, version: '1.2.3', now: Date.now, openDownloadPage, ...actions });
  return { updater, updates, openDownloadPage };
}

test('the update button installs what was downloaded, in the way of the platform', async () => {
  const elsewhere = installed();
  elsewhere.updater.emit('downloaded', '1.3.0', '/cache/setup.exe');
  // Both presses come before the first has finished, so the second must wait for the same install;
  // two separate runs would count 2.
  await Promise.all([elsewhere.updates.install(), elsewhere.updates.install()]);
  expect([elsewhere.updater.installs, elsewhere.updater.installOnQuit]).toEqual([1, true]);

  const [selfInstall, manualInstall] = [vi.fn(), vi.fn()];
  // With both actions given, the self-install gets the file and the updater's own install stays
  // unused, on the button as well as on quitting. The status doesn't report a manual install
  // either, as the program can do it itself.
  const mac = installed({ selfInstall, manualInstall });
  mac.updater.emit('downloaded', '1.3.0', '/cache/update.zip');
  await mac.updates.install();
  expect(selfInstall.mock.calls).toEqual([['/cache/update.zip']]);
  expect([mac.updater.installs, mac.updater.installOnQuit, mac.updates.get().manualInstall]).toEqual([
    0,
    false,
    false,
  ]);
});

test('after a failure the button opens the download page, once there is a version to download', async () => {
  const { updater, updates, openDownloadPage } = installed();
  // No version has been offered yet, so there is nothing to download by hand and the press becomes
  // a new check.
  updater.emit('error', new Error('offline'));
  await updates.install();
  expect([updater.checks, openDownloadPage.mock.calls.length]).toEqual([1, 0]);

  // The error keeps version 1.3.0 from the offer before it. That is what turns the same press into
  // an opened page, with the count of checks still at 1.
  updater.emit('available', '1.3.0');
  updater.emit('error', new Error('offline'));
  await updates.install();
  expect([updater.checks, openDownloadPage.mock.calls.length]).toEqual([1, 1]);
});

test('a damaged download is an error and nothing runs', async () => {
  const { updater, updates, openDownloadPage } = installed();
  updater.emit('downloaded', '1.3.0', '/cache/setup.exe');
  updater.isDamaged = true;
  expect(await updates.install()).toMatchObject({ state: 'error', nextVersion: '1.3.0' });
  expect([updater.installs, openDownloadPage.mock.calls.length]).toEqual([0, 0]);
  // The first press only reports the damage. It leaves an error with a known version, so the
  // second one falls back to the page.
  await updates.install();
  expect(openDownloadPage).toHaveBeenCalledOnce();
});

const MINUTE = 60_000;
// These hooks hold for the tests further up too. Date.now is looked up inside each test, after the
// clock was replaced, so the schedule reads the faked time.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('checks at the start, every half hour, and when staff come back', () => {
  const { updater, updates } = installed();
  const checks = setupAutoUpdate(updates, Date.now);
  expect(updater.checks).toBe(1);
  // At 9 minutes the last check is too recent for the focus to count; at exactly 10 it is old
  // enough. The interval still runs from the start, so its first check falls at 30 minutes,
  // whatever the focus did.
  vi.advanceTimersByTime(9 * MINUTE);
  checks?.windowFocused();
  expect(updater.checks).toBe(1);
  vi.advanceTimersByTime(MINUTE);
  checks?.windowFocused();
  expect(updater.checks).toBe(2);
  vi.advanceTimersByTime(20 * MINUTE);
  expect(updater.checks).toBe(3);

  // An offer means that a download is running, and two further ticks of the interval pass without
  // a check.
  updater.emit('available', '1.3.0');
  vi.advanceTimersByTime(60 * MINUTE);
  expect(updater.checks).toBe(3);
  checks?.stop();
});

test('errors lead to one more check after two minutes, but not to another download', () => {
  const { updater, updates } = installed();
  const checks = setupAutoUpdate(updates, Date.now);
  updater.emit('error', new Error('offline'));
  vi.advanceTimersByTime(MINUTE);
  // A retry is already waiting, so this error neither adds a second one nor moves the first, which
  // still fires at 2 minutes.
  updater.emit('error', new Error('offline'));
  vi.advanceTimersByTime(MINUTE);
  expect(updater.checks).toBe(2);
  vi.advanceTimersByTime(5 * MINUTE);
  expect(updater.checks).toBe(2);

  // Of its download, which may be damaged at its source.
  updater.emit('available', '1.3.0');
  updater.emit('error', new Error('damaged'));
  // By now 27 minutes have passed without a retry, since the failed version is known. The 3
  // minutes after that reach the regular check at 30, which an error doesn't hold back.
  vi.advanceTimersByTime(20 * MINUTE);
  expect(updater.checks).toBe(2);
  vi.advanceTimersByTime(3 * MINUTE);
  expect(updater.checks).toBe(3);
  checks?.stop();
});
