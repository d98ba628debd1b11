import { spawn } from 'node:child_process';
import { openSync } from 'node:fs';
import { join } from 'node:path';

export const BUILT = join('dist', 'program');
const LOG = join('dist', 'program.log');
const STARTER_ENDS_MS = 500;

// Until the program ends. The terminal speaks to whoever tries it; what it logs is for whoever looks for a fault.
export async function runService(entry: string, env: NodeJS.ProcessEnv = {}) {
  const log = openSync(LOG, 'w');
  const service = spawn(process.execPath, ['--enable-source-maps', join(BUILT, 'service', entry)], {
    env: { ...process.env, ...env },
    stdio: ['ignore', log, log, 'ipc'],
  });
  endWithOthers(() => service.kill());
  const exitCode = await new Promise<number>((ended) => service.once('exit', (code) => ended(code ?? 1)));
  if (exitCode) console.error(`The program ended with an error; ${LOG} tells more.`);
  process.exitCode = exitCode;
}

function endWithOthers(end: () => void) {
  process.on('SIGTERM', end);
  // Ctrl+C and a closed terminal reach the service by themselves; this process clears up after it.
  for (const signal of ['SIGINT', 'SIGHUP']) process.on(signal, () => {});
  // npm doesn't pass on the signal that ends it.
  const starter = process.ppid;
  setInterval(() => process.ppid === starter || end(), STARTER_ENDS_MS).unref();
}
