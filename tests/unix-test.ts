import { test } from 'vitest';

// Scripts that stand in for a program, rights of files, links: Windows has none of these.
export const unixTest = test.runIf(process.platform !== 'win32');
