import { mkdtempSync, rmdirSync } from 'node:fs';
import { join } from 'node:path';

// Whether this user may put the next version into that folder. Trying is the only way to know on every system.
export function mayChange(folder: string): boolean {
  try {
    rmdirSync(mkdtempSync(join(folder, '.tarlemo-update-')));
    return true;
  } catch (error) {
    // A full disk may have room again by then.
    return (error as NodeJS.ErrnoException).code === 'ENOSPC';
  }
}
