// Opens a program once its earlier process has ended, which would only show its window again. Runs in a process of its own.
import { spawn } from 'node:child_process';
import { setTimeout as sleep } from 'node:timers/promises';

const [pid, opener, ...args] = process.argv.slice(1);
const LOOK_EVERY_MS = 50;

function isRunning() {
  try {
    process.kill(Number(pid), 0);
    return true;
  } catch {
    return false;
  }
}

while (isRunning()) await sleep(LOOK_EVERY_MS);
spawn(opener, args, { detached: true, stdio: 'ignore' }).unref();
