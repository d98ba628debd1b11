// node tools/run.mjs TOOL …: sets up what is missing, then runs tools/TOOL.ts.
import { spawn } from 'node:child_process';
import { join } from 'node:path';
import { setUp } from './set-up.mjs';

setUp();
const [name, ...args] = process.argv.slice(2);
const tool = spawn(process.execPath, ['--import', 'tsx', join(import.meta.dirname, `${name}.ts`), ...args], {
  cwd: join(import.meta.dirname, '..'),
  stdio: 'inherit',
});
// Ctrl+C reaches the tool by itself; this process only waits for its end.
process.on('SIGINT', () => {});
process.on('SIGTERM', () => tool.kill());
tool.on('exit', (code) => process.exit(code ?? 1));
