// npm run faults [NAME …]: lets things go wrong while orders are taken, and checks afterwards that nothing was lost.
import { spawn } from 'node:child_process';
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { needBrowser } from './browser';
import { buildForFaults } from './faults/build';
import { FAULTS } from './faults/faults';

const AT_ONCE = 4;

function meet(name: string, built: string): Promise<boolean> {
  const fault = spawn(
    process.execPath,
    ['--import', 'tsx', join('tools', 'faults', 'meet.ts'), name, built],
    {
      stdio: 'inherit',
    },
  );
  return new Promise((resolve) => fault.on('exit', (code) => resolve(code === 0)));
}

const named = process.argv.slice(2);
const unknown = named.filter((name) => !(name in FAULTS));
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
