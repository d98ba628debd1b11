// npm run screenshot -- NAME [STEP …]: signs in on a busy evening, takes the steps one after the other and saves pictures.
// A step is the name of what to press, or "Field=text" to type.
import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { setTheScene } from '../practice-cloud/practice-run';
import { startProgram } from '../tests/program';
import { saveScreenshots } from '../tests/screenshot';
import { needBrowser } from './browser';
import { buildProgram } from './build';

const [name = 'launcher', ...steps] = process.argv.slice(2);
const built = join('dist', `screenshot-${process.pid}`);
const pictures = join('dist', 'screenshots');

needBrowser();
await buildProgram(built);
const program = await startProgram(built, setTheScene);
try {
  mkdirSync(pictures, { recursive: true });
  console.log((await saveScreenshots(program, join(pictures, name), steps)).join('\n'));
} finally {
  await program.stop();
  rmSync(built, { recursive: true, force: true });
}
