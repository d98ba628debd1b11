import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { LAUNCHER } from '@shell/launcher';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { cleanupAfterUpdate, removeEarlierVersions, updaterCacheDir } from './update-cleanup';

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'tarlemo-cleanup-'));
  mkdirSync(join(folder, 'pending'));
});
afterEach(() => rmSync(folder, { recursive: true }));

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
  expect(readdirSync(folder)).toEqual(['pending', 'tarlemo-update-notes.sh']);
});

test('what the running version has replaced goes, and nothing else', () => {
  const left = [LAUNCHER, '1.10.0', '1.10.1', 'notlar'];
  for (const name of [...left, '1.9.9', 'app', 'node']) mkdirSync(join(folder, 'pending', name));
  const removed = removeEarlierVersions(join(folder, 'pending', '1.10.0', 'app'), '1.10.0');
  expect(removed).toHaveLength(3);
  expect(readdirSync(join(folder, 'pending')).sort()).toEqual(left.sort());
});

test('a version that somebody has moved leaves what lies beside it', () => {
  for (const name of ['1.10.0', 'app']) mkdirSync(join(folder, name));
  expect(removeEarlierVersions(join(folder, '1.10.0', 'app'), '1.10.0')).toEqual([]);
});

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
  expect(updaterCacheDir(folders, configuration)).toBe(path);
});
