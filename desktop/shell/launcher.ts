import { join } from 'node:path';

// What opens an unpacked program. It names the version to open, whose folder lies beside it.
export const LAUNCHER = process.platform === 'win32' ? 'Tarlemo-Pos.vbs' : 'Tarlemo-Pos';

// Windows opens its scripts only through their interpreter.
export const opening = (folder: string) => [
  ...(process.platform === 'win32' ? ['wscript.exe'] : []),
  join(folder, LAUNCHER),
];
