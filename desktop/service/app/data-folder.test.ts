/*
 * Checks in a temporary folder, new for each test, how data under former names is found again.
 * pinnedUserDataDir gets that folder as the parent of all the data folders, adoptLegacyDbFile as
 * the one that holds the database.
 */
import { mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { adoptLegacyDbFile, pinnedUserDataDir } from './data-folder';

let root: string;
beforeEach(() => {
  root = mkdtempSync(join(tmpdir(), 'tarlemo-data-'));
});
afterEach(() => rmSync(root, { recursive: true }));

/**
 * Each file contains its own path, so its content still tells after a move where it came from.
 */
function put(...files: string[]) {
  for (const file of files) {
    mkdirSync(dirname(join(root, file)), { recursive: true });
    writeFileSync(join(root, file), file);
  }
}

const FORMER = 'Morvakale/morvakale.db';
const FORMER_DEVELOPMENT = '@morvakale/desktop/dazazedere.db';
// Paths are relative to root, and 'now' is the current data folder. A pinned value of null means
// that the current folder stays in use.
test.each([
  { name: 'a fresh computer', files: [], packaged: true, pinned: null },
  { name: 'the former product', files: [FORMER, 'now/dazazedere.db'], packaged: true, pinned: 'Morvakale' },
  { name: 'the former product, in development', files: [FORMER], packaged: false, pinned: null },
  {
    name: 'its development build',
    files: [FORMER_DEVELOPMENT],
    packaged: false,
    pinned: '@morvakale/desktop',
  },
  { name: 'data here', files: ['now/morvakale.db', FORMER_DEVELOPMENT], packaged: false, pinned: null },
])('uses the data of $name', ({ files, packaged, pinned }) => {
  put(...files);
  const folder = pinnedUserDataDir({ packaged, appDataFolder: root, current: join(root, 'now') });
  expect(folder).toBe(pinned && join(root, pinned));
});

test('a database of the former name is moved once, with its companions', () => {
  put('morvakale.db', 'morvakale.db-wal', 'morvakale.db-shm');
  expect(adoptLegacyDbFile(root)).toBe(true);
  expect(readdirSync(root)).toEqual(['dazazedere.db', 'dazazedere.db-shm', 'dazazedere.db-wal']);
  expect(readFileSync(join(root, 'dazazedere.db-wal'), 'utf8')).toBe('morvakale.db-wal');

  // A database of the new name is there by now, so the former one is not adopted again.
  put('morvakale.db');
  expect(adoptLegacyDbFile(root)).toBe(false);
  expect(readFileSync(join(root, 'dazazedere.db'), 'utf8')).toBe('morvakale.db');
});
