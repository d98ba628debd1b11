import { test } from 'vitest';

export const isUnix = process.platform !== 'win32';

// Scripts that stand in for a program, signals, rights of files: Windows has none of these.
export const unixTest = test.runIf(isUnix);
