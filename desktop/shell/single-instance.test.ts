/*
 * Starts several claims in one process; they compete for the lock as separate programs would.
 */
import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { removeFolder } from '../../practice/remove-folder';
import { claimDataFolder } from './single-instance';

test('of many starts at once one holds the data folder, and hears of the later ones', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tarlemo-instance-'));
  const onSecond = vi.fn();

  const starts = await Promise.all(Array.from({ length: 5 }, () => claimDataFolder(folder, onSecond)));
  expect(starts.filter((isFirst) => isFirst)).toHaveLength(1);

  // The four that lost the first round may have been heard already, so the count starts anew for
  // the sixth.
  onSecond.mockClear();
  expect(await claimDataFolder(folder, onSecond)).toBe(false);
  await vi.waitFor(() => expect(onSecond).toHaveBeenCalledTimes(1));
  await removeFolder(folder);
});
