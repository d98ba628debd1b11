import { mkdirSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import type { World } from '@service/world';
import swapScript from './mac-swap.sh?raw';
import { mayChange } from './may-change';

// The bundle that a program on macOS lies in: "/Applications/Tarlemo Pos.app" of "….app/Contents/MacOS/Tarlemo Pos".
export const appBundleOf = (executable: string): string | null =>
  /^(.+\.app)\/Contents\/MacOS\/[^/]+$/.exec(executable)?.[1] ?? null;

type Setup = Pick<World, 'spawn' | 'now'> & {
  // Has just been checked against its maker's signature.
  archive: string;
  executable: string;
  pid: number;
  quit(): void;
};

// macOS installs no update of a bundle without a developer's signature, so a script puts the new bundle in the old one's
// place once this program has ended. False when it can't.
export function runMacSelfInstall({ archive, executable, pid, quit, spawn, now }: Setup): boolean {
  const bundle = appBundleOf(executable);
  if (bundle === null || !mayChange(dirname(bundle))) return false;
  try {
    // Fails when somebody made it before us; afterwards nobody else can write into it.
    const folder = join(tmpdir(), `tarlemo-update-${now()}`);
    mkdirSync(folder, { mode: 0o700 });
    const script = join(folder, 'swap.sh');
    writeFileSync(script, swapScript, { mode: 0o700, flag: 'wx' });
    const args = [script, String(pid), archive, bundle];
    spawn('/bin/bash', args, { detached: true, stdio: 'ignore' }).unref();
  } catch (error) {
    console.error('[auto-update] the swap does not start', error);
    return false;
  }
  quit();
  return true;
}
