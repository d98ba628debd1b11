import { inject, test } from 'vitest';
import { type Program, startProgram } from '../practice/program';
import { isUnix } from './unix-test';

// A test with a program of its own, so that such tests may run side by side.
export const programTest = test.extend<{ program: Program }>({
  // biome-ignore lint/correctness/noEmptyPattern: the test runner reads the names of other fixtures from it
  program: async ({}, use) => {
    const program = await startProgram(inject('built'));
    await use(program);
    await program.stop();
  },
});

export const unixProgramTest = programTest.runIf(isUnix);
