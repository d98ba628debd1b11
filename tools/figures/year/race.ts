/*
 * Sets up one program per wanted age, each with its own cloud and printer but all from one fresh
 * build, and hands them to the caller's work in the order of the ages. Whatever happens in that
 * work, the programs are stopped and the build is removed. Times that come out of it are compared
 * by their lowest values.
 */
import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { startPracticePrinter } from '../../../practice/printer';
import { Program } from '../../../practice/program';
import { startCloud } from '../../../practice-cloud/cloud';
import { setTheScene } from '../../../practice-cloud/practice-run';
import { needBrowser } from '../../browser';
import { buildProgram } from '../../build';
import { growRestaurant } from './grow-restaurant';
import { growTill } from './grow-till';

type Age = 'new' | 'a year old';

async function open(built: string, age: Age): Promise<Program> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  // The past is added before the evening's scene is set. The till is grown only after both, since
  // it copies the orders the cloud holds by then into the program's data folder.
  if (age === 'a year old') growRestaurant(cloud);
  setTheScene(cloud);
  const program = new Program(built, cloud, printer);
  if (age === 'a year old') await growTill(program.dataFolder, cloud);
  return program;
}

// The program as it is now, on the same evening in restaurants of these ages. It isn't started yet.
export async function inRestaurants(ages: readonly Age[], work: (...programs: Program[]) => Promise<void>) {
  needBrowser();
  // The process number keeps two runs at the same time out of each other's build.
  const built = join('dist', `figures-${process.pid}`);
  await buildProgram(built);
  const programs: Program[] = [];
  try {
    // They are opened one after another and noted at once, so if a later one fails, the earlier
    // ones are still stopped.
    for (const age of ages) programs.push(await open(built, age));
    await work(...programs);
  } finally {
    await Promise.all(programs.map((program) => program.stop()));
    rmSync(built, { recursive: true, force: true });
  }
}

const rounded = (ms: number) => Number(ms.toFixed(1));

// By the lowest time of each, which other work on this computer disturbs least.
export function tell(what: string, young: readonly number[], old: readonly number[]) {
  // Times of 62, 60 and 71 against 90 and 84 are told as 60 and 84, with a ratio of 1.4. An empty
  // list would give Infinity.
  const [newMs, yearOldMs] = [Math.min(...young), Math.min(...old)];
  console.log(
    JSON.stringify({
      [what]: rounded(yearOldMs),
      'in a new restaurant': rounded(newMs),
      ratio: Number((yearOldMs / newMs).toFixed(2)),
    }),
  );
}
