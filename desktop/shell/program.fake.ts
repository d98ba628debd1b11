/*
 * Builds a tiny program whose launcher joins its version's two parts into one text, which a test
 * compares with whole().
 */
import { mkdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { soon } from '../../tests/soon';
import { LAUNCHER } from './launcher';

/**
 * Written under another name and then renamed, so that a reader never meets half a text. The
 * rename also runs when a part is missing, and the text then shows the gap.
 */
const launcher = (version: string) =>
  process.platform === 'win32'
    ? String.raw`new ActiveXObject('WScript.Shell').Run('cmd /c copy /b ${version}\\app+${version}\\node opening & ren opening opened', 0);`
    : `#!/bin/sh\ncat ${version}/app ${version}/node > opening; mv opening opened\n`;

// A program that only tells, once it is opened, what it is made of.
export function makeProgram(folder: string, version: string) {
  mkdirSync(join(folder, version), { recursive: true });
  for (const part of ['app', 'node']) writeFileSync(join(folder, version, part), `${part} ${version}\n`);
  writeFileSync(join(folder, LAUNCHER), launcher(version), { mode: 0o755 });
}

export const whole = (version: string) => `app ${version}\nnode ${version}\n`;

export async function whatOpened(folder: string): Promise<string> {
  const told = join(folder, 'opened');
  const text = await soon(() => readFileSync(told, 'utf8'));
  // Removed so that the next opening can't be mistaken for this one.
  rmSync(told);
  return text;
}
