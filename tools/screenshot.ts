// npm run screenshot -- NAME [STEP …]: signs in, presses the named things one after the other and saves four pictures.
import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { startProgram } from '../tests/program';
import { saveScreenshots } from '../tests/screenshot';
import { needBrowser } from './browser';
import { buildProgram } from './build';

const [name = 'launcher', ...steps] = process.argv.slice(2);
const built = join('dist', `screenshot-${process.pid}`);
const pictures = join('dist', 'screenshots');

needBrowser();
await buildProgram(built);
const program = await startProgram(built);
try {
  mkdirSync(pictures, { recursive: true });
  console.log((await saveScreenshots(program, join(pictures, name), steps)).join('\n'));
} finally {
  await program.stop();
  rmSync(built, { recursive: true, force: true });
}
