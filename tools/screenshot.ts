// npm run screenshot [NAME]: pictures of every view, tab and dialog on a busy evening, or of those whose name begins so.
// npm run screenshot -- NAME STEP …: of what is on screen after these steps. A step is the name of what to press, or
// "Field=text" to type.
import { mkdirSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { startProgram } from '../practice/program';
import { setTheScene } from '../practice-cloud/practice-run';
import { needBrowser } from './browser';
import { buildProgram } from './build';
import type { Step } from './screenshots/scene';
import { SCENES } from './screenshots/scenes';
import { signIn, takePictures } from './screenshots/take';

const AT_ONCE = 2;

const [name = '', ...steps] = process.argv.slice(2);
const wanted: [string, readonly Step[]][] =
  steps.length > 0 ? [[name, steps]] : Object.entries(SCENES).filter(([scene]) => scene.startsWith(name));
if (wanted.length === 0) {
  console.error(`There is no ${name}. These are: ${Object.keys(SCENES).join(', ')}`);
  process.exit(1);
}

const built = join('dist', `screenshot-${process.pid}`);
const pictures = join('dist', 'screenshots');
const failed: string[] = [];

async function takeSome() {
  const program = await startProgram(built, setTheScene);
  try {
    for (let next = wanted.shift(); next; next = wanted.shift()) {
      const [scene, steps] = next;
      // Some scenes end signed out, or with a cloud that fails.
      program.cloud.faults.clear();
      await signIn(program);
      await takePictures(program, join(pictures, scene), steps).then(
        (wrong) => console.log([join(pictures, `${scene}-*.png`), ...wrong].join('\n  ')),
        (error) => failed.push(`${scene}: ${error}`),
      );
    }
  } finally {
    await program.stop();
  }
}

// Ctrl+C ends the programs, too. What they leave is cleared up as ever, and no other begins.
let isStopped = false;
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.once(signal, () => {
    isStopped = true;
    wanted.length = 0;
  });
}

needBrowser();
mkdirSync(pictures, { recursive: true });
try {
  await buildProgram(built);
  await Promise.all(Array.from({ length: Math.min(AT_ONCE, wanted.length) }, takeSome));
} finally {
  rmSync(built, { recursive: true, force: true });
}
if (!isStopped && failed.length > 0) console.error(failed.join('\n'));
process.exit(isStopped || failed.length > 0 ? 1 : 0);
