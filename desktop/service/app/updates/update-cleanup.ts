/*
 * Finds the folder in which the updater keeps its downloads and removes what finished updates left
 * behind. Leftovers are a pending download that is no newer than the running program, and swap
 * scripts in the temporary folder that belong to this user. Files that are missing or can't be
 * read count as absent, and a failed removal is left out of the answer.
 */
import { existsSync, lstatSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { homedir } from 'node:os';
import { join } from 'node:path';
import { isInstalled } from '@shared/device/program-version';

const DEFAULT_CACHE_DIR_NAME = '@dazazederedesktop-updater';
/**
 * Takes 1.9.9 out of Tarlemo-Pos-1.9.9-arm64.zip. A name of another form has no version.
 */
const INSTALLER_NAME = /^Tarlemo-Pos-(?:Setup-)?(\d+\.\d+\.\d+)(?:-\w+)?\.(?:zip|exe|dmg)$/;
// Left by the self-install on macOS.
const SWAP_LEFTOVER = /^tarlemo-update-\d+(?:\.sh)?$/;

export type CacheFolders = {
  platform: NodeJS.Platform;
  home: string;
  localAppData: string | undefined;
  userCache: string | undefined;
};

export function updaterCacheDir(
  { platform, home, localAppData, userCache }: CacheFolders,
  configuration = '',
): string {
  // Reads one line of the configuration without a YAML parser. The closing quote must match the
  // opening one, and the trailing \s* takes up a carriage return: 'till' in single quotes gives
  // till. The first two entries skipped are the whole match and the quote.
  const [, , configured] = /^updaterCacheDirName:[ \t]*(["']?)(.+?)\1\s*$/m.exec(configuration) ?? [];
  const name = configured ?? DEFAULT_CACHE_DIR_NAME;
  // With || an empty variable counts as unset, here and for the cache folder below.
  if (platform === 'win32') return join(localAppData || join(home, 'AppData', 'Local'), name);
  if (platform === 'darwin') return join(home, 'Library', 'Caches', name);
  return join(userCache || join(home, '.cache'), name);
}

// Where this installation's updater keeps what it downloads.
export function ownUpdaterCacheDir(resourcesFolder: string): string {
  const configuration = join(resourcesFolder, 'app-update.yml');
  const folders = {
    platform: process.platform,
    home: homedir(),
    localAppData: process.env.LOCALAPPDATA,
    userCache: process.env.XDG_CACHE_HOME,
  };
  return updaterCacheDir(folders, existsSync(configuration) ? readFileSync(configuration, 'utf8') : '');
}

export const pendingVersion = (fileName: string): string | null => INSTALLER_NAME.exec(fileName)?.[1] ?? null;

/**
 * Asks the updater's own note first and takes its file name even if that holds no version. Only
 * when the note is missing, broken or without a name does the first file with a version count.
 */
export function pendingFileName(pendingFolder: string): string | null {
  try {
    const { fileName } = JSON.parse(readFileSync(join(pendingFolder, 'update-info.json'), 'utf8'));
    if (typeof fileName === 'string') return fileName;
  } catch {}
  return entriesOf(pendingFolder).find((file) => pendingVersion(file) !== null) ?? null;
}

// Answers what it removed. What can't be removed waits for the next start.
export function cleanupAfterUpdate(
  cacheFolder: string,
  tempFolder: string,
  runningVersion: string,
): string[] {
  const pendingFolder = join(cacheFolder, 'pending');
  const swaps = entriesOf(tempFolder)
    .filter((entry) => SWAP_LEFTOVER.test(entry))
    .map((entry) => join(tempFolder, entry));
  const leftovers = [
    // The updater still needs the installer of a newer version.
    ...(existsSync(pendingFolder) && !isAwaited(pendingFolder, runningVersion) ? [pendingFolder] : []),
    ...swaps.filter(isOurs),
  ];
  // The filter does the removing itself, so the answer holds just the paths that are really gone.
  return leftovers.filter(remove);
}

// In a folder that users share, another one could exchange theirs for something of ours while it is being removed.
function isOurs(path: string): boolean {
  // Looks at a link itself and not at what it points to. An entry that has vanished has no owner
  // and so isn't ours, except where the system has no user ids and every entry passes.
  const owner = lstatSync(path, { throwIfNoEntry: false })?.uid;
  return process.getuid === undefined || owner === process.getuid();
}

function isAwaited(pendingFolder: string, runningVersion: string): boolean {
  // Without a version nothing is waited for, and the folder may go.
  const version = pendingVersion(pendingFileName(pendingFolder) ?? '');
  return version !== null && !isInstalled(version, runningVersion);
}

function entriesOf(folder: string): string[] {
  try {
    return readdirSync(folder);
  } catch {
    return [];
  }
}

function remove(path: string): boolean {
  try {
    // Without the force option a path that is already gone throws, so it isn't reported as
    // removed.
    rmSync(path, { recursive: true });
    return true;
  } catch {
    return false;
  }
}
