/*
 * Puts together the update handling for the computer it runs on. It clears away leftovers of
 * earlier updates, finds out whether the program can replace itself, and hands AppUpdates the
 * matching actions: the updater's own install, the swap of a macOS bundle, or a download page
 * opened for staff.
 */
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { DOWNLOAD_PAGE_URL, MAC_DOWNLOAD_URL } from '@service/app/build-settings';
import type { World } from '@service/world';
import type { Shell } from '@shell/shell';
import { AppUpdates } from './app-updates';
import { appBundleOf, runMacSelfInstall } from './mac-self-install';
import { mayChange } from './may-change';
import { cleanupAfterUpdate, ownUpdaterCacheDir } from './update-cleanup';

// How this program, on this operating system, gets its next version.
export function createProgramUpdates(world: World): AppUpdates {
  const { shell, now } = world;
  const { version, resourcesFolder } = shell.program;
  const isMac = shell.computer.platform === 'darwin';
  const isBundle = isMac && appBundleOf(shell.program.executable) !== null;
  const downloadPage = isMac ? MAC_DOWNLOAD_URL : DOWNLOAD_PAGE_URL;
  const openDownloadPage = downloadPage ? () => openPage(shell, downloadPage) : undefined;

  if (world.packaged) cleanUp(resourcesFolder, version);
  // Asked last because mayChange() really creates a folder to find out, which is needless without
  // an updater or for a bundle. The folder tried is two above the resources: for
  // /opt/pos/resources that is /opt.
  const isByHand = shell.updater !== null && !isBundle && !mayChange(join(resourcesFolder, '..', '..'));
  const updates = new AppUpdates({
    // Without a page staff would be offered what they can't get.
    updater: isByHand && !openDownloadPage ? null : shell.updater,
    version,
    now,
    openDownloadPage,
    ...(isByHand && { manualInstall: openDownloadPage }),
    ...(isBundle && {
      manualInstall: openDownloadPage,
      // Returns false when the swap can't start, and only then does the page open; after true the
      // program is already quitting.
      selfInstall: (archive) => selfInstall(world, archive) || openDownloadPage?.(),
    }),
  });
  updates.on('changed', ({ state, error }) => {
    if (state === 'error') console.error('[auto-update]', error);
  });
  return updates;
}

function openPage({ openOutside }: Shell, url: string): void {
  // A page that can't be opened is only logged, as nobody waits for this promise.
  openOutside(url).catch((error) => console.warn('[auto-update] no download page', error));
}

function cleanUp(resourcesFolder: string, version: string): void {
  const removed = cleanupAfterUpdate(ownUpdaterCacheDir(resourcesFolder), tmpdir(), version);
  if (removed.length > 0) console.info(`[auto-update] cleaned ${removed.length} leftover(s)`);
}

function selfInstall({ shell, spawn, now }: World, archive: string): boolean {
  const { executable, pid } = shell.program;
  // Wrapped in a function so that quit() is still called on the shell itself.
  return runMacSelfInstall({ archive, executable, pid, quit: () => shell.quit(), spawn, now });
}
