import { afterAll, beforeAll, expect, inject, test } from 'vitest';
import { type Program, startProgram } from './program';

let program: Program;
beforeAll(async () => {
  program = await startProgram(inject('built'));
});
afterAll(() => program?.stop());

test('the window shows the program', async () => {
  expect(await program.page.title()).toBe('Tarlemo Pos');
});
