// npm run faults [NAME …]: lets things go wrong while people work, and checks afterwards that nothing was lost. Each fault
// happens by a chance of its own, whose seed it tells: NAME=SEED is the same chance again.
import { spawn } from 'node:child_process';
import { randomInt } from 'node:crypto';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { needBrowser } from './browser';
import { buildForFaults } from './faults/build';
import { FAULTS } from './faults/faults';

const AT_ONCE = 4;

function meet(fault: string, built: string): Promise<boolean> {
  const [name, seed = String(randomInt(1_000_000))] = fault.split('=') as [string, string?];
  const meeting = spawn(
    process.execPath,
    ['--import', 'tsx', join('tools', 'faults', 'meet.ts'), name, built, seed],
    {
      stdio: 'inherit',
    },
  );
  return new Promise((resolve) => meeting.on('exit', (code) => resolve(code === 0)));
}

const named = process.argv.slice(2);
const unknown = named.filter((fault) => !(fault.split('=')[0]! in FAULTS));
if (unknown.length > 0) {
  console.error(`There is no fault ${unknown.join(', ')}. These are: ${Object.keys(FAULTS).join(', ')}`);
  process.exit(1);
}

needBrowser();
const waiting = named.length > 0 ? named : Object.keys(FAULTS);
const built = join('dist', `faults-${process.pid}`);
await buildForFaults(built);
const failed: string[] = [];
await Promise.all(
  Array.from({ length: AT_ONCE }, async () => {
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      if (!(await meet(name, built))) failed.push(name);
    }
  }),
);
rmSync(built, { recursive: true });
process.exitCode = failed.length > 0 ? 1 : 0;
