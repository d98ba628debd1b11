import { mkdirSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { LAUNCHER, removeOtherVersions } from './launcher';

test.each([
  { name: 'go', launcher: 'exec "$folder/1.10.1/node"', left: ['1.10.0', '1.10.1', LAUNCHER, 'notlar'] },
  {
    name: 'stay beside a version that somebody has moved',
    left: ['1.10.0', '1.10.1', '1.11.0', '1.9.9', 'app', 'notlar'],
  },
])('versions that neither run nor open next $name', ({ launcher, left }) => {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-versions-'));
  for (const name of ['1.9.9', '1.10.0', '1.10.1', '1.11.0', 'app', 'notlar']) mkdirSync(join(folder, name));
  if (launcher) writeFileSync(join(folder, LAUNCHER), launcher);
  removeOtherVersions(folder, '1.10.0');
  expect(readdirSync(folder).sort()).toEqual(left);
  rmSync(folder, { recursive: true });
});
