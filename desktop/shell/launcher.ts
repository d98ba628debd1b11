import { type SpawnOptions, spawn } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';

// What opens an unpacked program. It names the version to open, whose folder lies beside it.
export const LAUNCHER = process.platform === 'win32' ? 'Tarlemo-Pos.js' : 'Tarlemo-Pos';

// By which a version is known, also one that is half there.
const VERSION_HOLDS = ['app', 'node', 'node.exe', 'LICENSES.txt'];

// Outlives this process.
export function startApart(program: string, args: readonly string[], options: SpawnOptions = {}) {
  const started = spawn(program, args, { ...options, detached: true, stdio: 'ignore' });
  started.on('error', (error) => console.error(`[shell] ${program} does not start`, error));
  started.unref();
}

// A program and its arguments. Windows opens its scripts only through their interpreter.
export function openerOf(folder: string): [string, string[]] {
  const launcher = join(folder, LAUNCHER);
  return process.platform === 'win32' ? ['wscript.exe', [launcher]] : [launcher, []];
}

// It waits until this process has ended, as every start does.
export function openProgram(folder: string) {
  // This version's own folder will be removed.
  startApart(...openerOf(folder), { cwd: folder, windowsHide: true });
}

// Null where there is no launcher: somebody has moved the version out of its program.
export function versionToOpen(folder: string): string | null {
  try {
    return /\d+\.\d+\.\d+/.exec(readFileSync(join(folder, LAUNCHER), 'utf8'))?.[0] ?? null;
  } catch {
    return null;
  }
}

// Those that were replaced, and one whose update was cut off: it may have filled the disk. What can't be removed waits for
// the next start. Staff may keep a folder "24.12.2026" there, too.
export function removeOtherVersions(folder: string, runningVersion: string) {
  const next = versionToOpen(folder);
  if (next === null) return;
  for (const name of readdirSync(folder)) {
    const isVersion =
      /^\d+\.\d+\.\d+$/.test(name) && VERSION_HOLDS.some((part) => existsSync(join(folder, name, part)));
    if (!isVersion || name === runningVersion || name === next) continue;
    try {
      rmSync(join(folder, name), { recursive: true });
    } catch {}
  }
}
