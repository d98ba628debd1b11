/*
 * Checks what is cleared after an update and where the updater's downloads are looked for. The
 * cleanup runs on real temporary folders, with a folder that doesn't exist given for the side a
 * test leaves out.
 */
import { chownSync, mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, normalize } from 'node:path';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { cleanupAfterUpdate, updaterCacheDir } from './update-cleanup';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-cleanup-'));
  mkdirSync(join(folder, 'pending'));
});
afterEach(() => rmSync(folder, { recursive: true }));

// The running version is 1.10.0. As text 1.9.9 would sort after it, so these rows also show that
// versions are compared by number. The info file goes before the listing: it names setup.exe,
// which carries no version, so the folder goes although a newer file lies in it. Unreadable info
// falls back to the listing.
test.each([
  { name: 'the running version', files: ['Tarlemo-Pos-Setup-1.10.0.exe'], isRemoved: true },
  { name: 'an older version', files: ['Tarlemo-Pos-1.9.9-arm64.zip'], isRemoved: true },
  { name: 'a newer version', files: ['readme', 'Tarlemo-Pos-1.10.1.dmg'], isRemoved: false },
  { name: 'nothing', files: [], isRemoved: true },
  {
    name: 'an installer that was named otherwise',
    files: ['Tarlemo-Pos-1.10.1.dmg'],
    info: '{"fileName":"setup.exe"}',
    isRemoved: true,
  },
  { name: 'half an info', files: ['Tarlemo-Pos-1.10.1.dmg'], info: '{"fileName', isRemoved: false },
])('a folder with $name', ({ files, info, isRemoved }) => {
  const pending = join(folder, 'pending');
  for (const file of files) writeFileSync(join(pending, file), '');
  if (info) writeFileSync(join(pending, 'update-info.json'), info);
  expect(cleanupAfterUpdate(folder, '/nowhere', '1.10.0')).toEqual(isRemoved ? [pending] : []);
  expect(readdirSync(folder)).toEqual(isRemoved ? [] : ['pending']);
});

test('swap scripts go, and nothing that only looks like them', () => {
  writeFileSync(join(folder, 'tarlemo-update-17.sh'), '');
  mkdirSync(join(folder, 'tarlemo-update-18'));
  writeFileSync(join(folder, 'tarlemo-update-18', 'swap.sh'), '');
  writeFileSync(join(folder, 'tarlemo-update-notes.sh'), '');
  expect(cleanupAfterUpdate('/nowhere', folder, '1.10.0')).toHaveLength(2);
  // The 'pending' folder stays because this time no cache folder was given that holds it.
  expect(readdirSync(folder)).toEqual(['pending', 'tarlemo-update-notes.sh']);
});

// Only root may give a folder to another user. Where getuid doesn't exist, as on Windows, the test
// is skipped too.
test.runIf(process.getuid?.() === 0)('what another user of the computer has put there stays', () => {
  const theirs = join(folder, 'tarlemo-update-17');
  mkdirSync(theirs);
  chownSync(theirs, 65534, 65534);
  expect(cleanupAfterUpdate('/nowhere', folder, '1.10.0')).toEqual([]);
  expect(readdirSync(folder)).toContain('tarlemo-update-17');
});

// The configured name may stand in either kind of quotes, with or without a space before it, and
// before a Windows line end. Without one the default name is used.
test.each([
  {
    platform: 'win32',
    configuration: 'owner: us\nupdaterCacheDirName: "till-updater"\n',
    path: '/local/till-updater',
  },
  {
    platform: 'darwin',
    configuration: "updaterCacheDirName:'till'\r\n",
    path: '/home/ayse/Library/Caches/till',
  },
  { platform: 'linux', configuration: '', path: '/home/ayse/.cache/@dazazederedesktop-updater' },
] as const)('downloads of $platform lie in $path', ({ platform, configuration, path }) => {
  const folders = { platform, home: '/home/ayse', localAppData: '/local', userCache: undefined };
  // The path is joined with the separators of the system that runs the test, so the expected one
  // is brought into the same form.
  expect(updaterCacheDir(folders, configuration)).toBe(normalize(path));
});
