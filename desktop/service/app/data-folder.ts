import { existsSync, renameSync } from 'node:fs';
import { join } from 'node:path';

export const LOCAL_DB_FILENAME = 'dazazedere.db';

// The product had another name once. Whoever used it then goes on with the same data.
const LEGACY_DB_FILENAME = 'morvakale.db';
const LEGACY_USER_DATA_DIRNAME = 'Morvakale';
const LEGACY_PACKAGE_USER_DATA_DIR = join('@morvakale', 'desktop');

type Folders = { packaged: boolean; appDataFolder: string; current: string };

// The folder that must be used instead of the current one, if any.
export function pinnedUserDataDir({ packaged, appDataFolder, current }: Folders): string | null {
  const legacy = join(appDataFolder, LEGACY_USER_DATA_DIRNAME);
  if (packaged && holdsDatabase(legacy)) return legacy;
  if (holdsDatabase(current)) return null;
  const legacyDevelopment = join(appDataFolder, LEGACY_PACKAGE_USER_DATA_DIR);
  return holdsDatabase(legacyDevelopment) ? legacyDevelopment : null;
}

const holdsDatabase = (folder: string) =>
  [LOCAL_DB_FILENAME, LEGACY_DB_FILENAME].some((file) => existsSync(join(folder, file)));

// Answers whether there was a database of the former name.
export function adoptLegacyDbFile(folder: string): boolean {
  const legacy = join(folder, LEGACY_DB_FILENAME);
  const database = join(folder, LOCAL_DB_FILENAME);
  if (existsSync(database) || !existsSync(legacy)) return false;
  // The database itself comes last: interrupted before that, the next start moves the rest.
  for (const suffix of ['-wal', '-shm', '-journal', '']) {
    if (existsSync(legacy + suffix)) renameSync(legacy + suffix, database + suffix);
  }
  return true;
}
