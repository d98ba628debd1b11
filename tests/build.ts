import { rmSync } from 'node:fs';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';
import { buildProgram } from '../tools/build';

declare module 'vitest' {
  interface ProvidedContext {
    built: string;
  }
}

// Each run of the whole-program tests builds for itself, so several may run side by side.
export default async function buildForTests(project: TestProject) {
  const folder = join(import.meta.dirname, '..', 'dist', `tests-${process.pid}`);
  await buildProgram(folder);
  project.provide('built', folder);
  return () => rmSync(folder, { recursive: true, force: true });
}
