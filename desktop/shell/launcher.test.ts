/*
 * Lays out version folders beside two of the staff's own, and checks what removeOtherVersions
 * leaves when 1.10.0 is running.
 */
import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { LAUNCHER, removeOtherVersions } from './launcher';

// The launcher names 1.10.1, so 1.9.9 and even the higher 1.11.0 go. Without a launcher
// versionToOpen gives null, and nothing is removed.
test.each([
  {
    name: 'go, but nothing that staff keep there',
    launcher: 'exec "$folder/1.10.1/node"',
    left: ['1.10.0', '1.10.1', '24.12.2026', LAUNCHER, 'app'],
  },
  {
    name: 'stay beside a version that somebody has moved',
    left: ['1.10.0', '1.10.1', '1.11.0', '1.9.9', '24.12.2026', 'app'],
  },
])('versions that neither run nor open next $name', ({ launcher, left }) => {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-versions-'));
  for (const version of ['1.9.9', '1.10.0', '1.10.1', '1.11.0']) {
    mkdirSync(join(folder, version, 'app'), { recursive: true });
  }
  // The date looks like a version but holds none of its parts; app is not named like one.
  for (const name of ['24.12.2026', 'app']) mkdirSync(join(folder, name));
  if (launcher) writeFileSync(join(folder, LAUNCHER), launcher);
  removeOtherVersions(folder, '1.10.0');
  expect(readdirSync(folder).sort()).toEqual(left);
  rmSync(folder, { recursive: true });
});
