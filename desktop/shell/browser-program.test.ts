/*
 * Runs `findBrowser` on made-up computers: platform, environment and the files that can run come
 * from the table, so the result doesn't depend on the machine that runs the test.
 */
import { expect, test } from 'vitest';
import { findBrowser } from './browser-program';

// On Linux the order of names goes before the order of folders, so Edge wins over Chromium. On
// Windows Chrome is tried under both roots first, which makes the Edge found here the fourth and
// last place.
test.each([
  {
    name: 'the one that the setting names',
    platform: 'linux',
    env: { TARLEMO_BROWSER: '/opt/tarayici', PATH: '/usr/bin' },
    has: ['/usr/bin/chromium', '/opt/tarayici'],
    found: '/opt/tarayici',
  },
  {
    name: 'one that the setting names as it stands on the path',
    platform: 'linux',
    env: { TARLEMO_BROWSER: 'tarayici', PATH: '/usr/bin:/opt/bin' },
    has: ['/usr/bin/chromium', '/opt/bin/tarayici'],
    found: '/opt/bin/tarayici',
  },
  {
    name: 'no other than the one that the setting names',
    platform: 'linux',
    env: { TARLEMO_BROWSER: '/opt/tarayici', PATH: '/usr/bin' },
    has: ['/usr/bin/chromium'],
    found: null,
  },
  {
    name: 'one on the path',
    platform: 'linux',
    env: { PATH: '/usr/local/bin:/usr/bin' },
    has: ['/usr/bin/chromium', '/usr/bin/microsoft-edge'],
    found: '/usr/bin/microsoft-edge',
  },
  {
    name: 'Edge, which every Windows has',
    platform: 'win32',
    env: { ProgramFiles: 'C:\\Program Files', 'ProgramFiles(x86)': 'C:\\Program Files (x86)' },
    has: ['C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe'],
    found: 'C:\\Program Files (x86)\\Microsoft\\Edge\\Application\\msedge.exe',
  },
  { name: 'none', platform: 'darwin', env: {}, has: [], found: null },
] as const)('the window uses $name', ({ platform, env, has, found }) => {
  // `as const` leaves tuples of exact strings, whose `includes` wouldn't accept a plain string.
  const canRun = (file: string) => (has as readonly string[]).includes(file);
  expect(findBrowser({ platform, env, canRun })).toBe(found);
});
