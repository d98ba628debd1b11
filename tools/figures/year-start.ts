// npx tsx tools/figures/year-start.ts [ROUNDS]: milliseconds from the start of the program to its sign-in form, in a
// restaurant that is a year old and in a new one.
import type { Program } from '../../practice/program';
import { inRestaurants, tell } from './year/race';

const rounds = Number(process.argv[2] ?? 10);

async function timeStart(program: Program): Promise<number> {
  const start = Date.now();
  await program.start();
  await program.page.getByText('Devam', { exact: true }).waitFor();
  const shownAt = await program.page.evaluate<number>(
    "performance.timeOrigin + performance.getEntriesByName('first-contentful-paint')[0].startTime",
  );
  await program.kill('SIGTERM');
  return shownAt - start;
}

await inRestaurants(['new', 'a year old'], async (young, old) => {
  const times = { young: [] as number[], old: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    times.young.push(await timeStart(young));
    times.old.push(await timeStart(old));
  }
  tell('start to the sign-in form', times.young, times.old);
});
