import { join } from 'node:path';

// What opens an unpacked program. It lies beside everything else in the program's folder.
export const LAUNCHER = process.platform === 'win32' ? 'Tarlemo-Pos.vbs' : 'Tarlemo-Pos';

// Windows opens its scripts only through their interpreter.
export const opening = (folder: string) => [
  ...(process.platform === 'win32' ? ['wscript.exe'] : []),
  join(folder, LAUNCHER),
];
