// taskset -c 0,1 npx tsx tools/figures/old-till.ts [NAME]: milliseconds from a press, a letter or a call until the screen shows
// it on a till that is ten years old: two processors, the page's slowed down six times. The lowest of several.
import { signIn } from '../../practice/sign-in';
import { PRESSES } from './year/presses';
import { inRestaurants } from './year/race';
import { timeAfresh } from './year/time-press';

const ROUNDS = 5;
const TIMES_SLOWER = 6;

const [wanted = ''] = process.argv.slice(2);

await inRestaurants(['new'], async (program) => {
  await program.start();
  await signIn(program);
  for (const [name, press] of Object.entries(PRESSES)) {
    if (!name.includes(wanted)) continue;
    const times: number[] = [];
    for (let round = 0; round < ROUNDS; round++) times.push(await timeAfresh(program, press, TIMES_SLOWER));
    console.log(JSON.stringify({ [name]: Math.round(Math.min(...times)) }));
  }
});
