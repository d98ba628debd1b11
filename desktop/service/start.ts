/*
 * Puts the running service together: opens the local database, builds the service objects on it,
 * connects them to the page and the live feed, and opens the window. Shell events then drive it
 * until `quit`, which stops the feed and the update checks. `mainWindow` and `updateChecks` are
 * shared by the handlers, which read them when an event comes.
 */
import { join } from 'node:path';
import type { ShellWindow } from '@shell/shell';
import { lineFailures } from './app/cloud/cloud-reply';
import { adoptLegacyDbFile, LOCAL_DB_FILENAME } from './app/data-folder';
import { beginRun } from './app/diagnostics/current-run';
import type { Diagnostics } from './app/diagnostics/diagnostics';
import { startLiveData } from './app/live-data';
import { registerIpc } from './app/page/request-channels';
import { buildServiceObjects } from './app/service-objects';
import { setupAutoUpdate, type UpdateChecks } from './app/updates/update-schedule';
import { createWindow } from './app/window/main-window';
import { windowState } from './app/window/window-state';
import { openLocalDb } from './local-db';
import type { World } from './world';

// In one turn, so that nothing happens between the steps: every channel is answered before there is a page, and everybody
// listens before the feed has anything to tell.
export function start(world: World, diagnostics: Diagnostics): void {
  const { shell, now } = world;
  // Taken off its object, so it has to work without `this`, as does `logLineFailure` below.
  const { note } = diagnostics;
  let mainWindow: ShellWindow | null = null;
  let updateChecks: UpdateChecks | null = null;
  const getWindow = () => mainWindow;

  function openWindow() {
    const window = createWindow(world, diagnostics);
    window.on('closed', () => {
      // `activate` opens a new window only once this is null.
      mainWindow = null;
    });
    // The first window opens before `updateChecks` is set; a focus until then does nothing.
    window.on('focus', () => updateChecks?.windowFocused());
    mainWindow = window;
  }

  adoptLegacyDbFile(shell.dataFolder);
  const db = openLocalDb(join(shell.dataFolder, LOCAL_DB_FILENAME));
  lineFailures.on('failure', diagnostics.logLineFailure);
  const objects = buildServiceObjects(world, db, () => mainWindow?.reload());
  diagnostics.setRemoteLogRestaurant(() => objects.tenant.current());
  registerIpc(world, objects, getWindow);
  const stopLiveData = startLiveData(objects, now);

  shell.on('second-instance', () => {
    note(`second-instance ${windowState(mainWindow)}`);
    mainWindow?.show();
  });
  shell.on('all-windows-closed', () => shell.quit());
  shell.on('activate', () => mainWindow ?? openWindow());
  openWindow();

  const endRun = beginRun(world, diagnostics, getWindow);
  shell.on('power', (event) => note(`power-${event}`));
  shell.on('session-end', () => note('session-end'));
  updateChecks = setupAutoUpdate(objects.updates, now);

  // The feed stops before the database closes. An error from `close` is dropped, as no step
  // follows it.
  shell.on('quit', () => {
    endRun();
    updateChecks?.stop();
    stopLiveData();
    lineFailures.removeAllListeners();
    try {
      db.close();
    } catch {}
  });
}
