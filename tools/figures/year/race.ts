import { rmSync } from 'node:fs';
import { join } from 'node:path';
import { startCloud } from '../../../practice-cloud/cloud';
import { setTheScene } from '../../../practice-cloud/practice-run';
import { startPracticePrinter } from '../../../tests/practice-printer';
import { Program } from '../../../tests/program';
import { needBrowser } from '../../browser';
import { buildProgram } from '../../build';
import { growRestaurant } from './grow-restaurant';
import { growTill } from './grow-till';

async function openRestaurant(built: string, isOld: boolean): Promise<Program> {
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  if (isOld) growRestaurant(cloud);
  setTheScene(cloud);
  const program = new Program(built, cloud, printer);
  if (isOld) await growTill(program.dataFolder, cloud);
  return program;
}

// The program as it is now, in the same evening of a new restaurant and of one that is a year old.
export async function inBothRestaurants(work: (young: Program, old: Program) => Promise<void>) {
  needBrowser();
  const built = join('dist', `figures-${process.pid}`);
  await buildProgram(built);
  const young = await openRestaurant(built, false);
  const old = await openRestaurant(built, true);
  try {
    await work(young, old);
  } finally {
    await Promise.all([young.stop(), old.stop()]);
    rmSync(built, { recursive: true, force: true });
  }
}

const rounded = (ms: number) => Number(ms.toFixed(1));

// By the lowest time of each, which other work on this computer disturbs least.
export function tell(what: string, young: readonly number[], old: readonly number[]) {
  const [newMs, yearOldMs] = [Math.min(...young), Math.min(...old)];
  console.log(
    JSON.stringify({
      [what]: rounded(yearOldMs),
      'in a new restaurant': rounded(newMs),
      ratio: Number((yearOldMs / newMs).toFixed(2)),
    }),
  );
}
