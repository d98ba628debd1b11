// npx tsx tools/figures/year-presses.ts [NAME]: milliseconds from a press, a letter or a call until the screen shows it, in
// a restaurant that is a year old and in a new one; of all, or of those whose name holds NAME.
import { signIn } from '../../practice/sign-in';
import { PRESSES } from './year/presses';
import { inRestaurants, tell } from './year/race';
import { timeAfresh } from './year/time-press';

const ROUNDS = 5;

const [wanted = ''] = process.argv.slice(2);

await inRestaurants(['new', 'a year old'], async (young, old) => {
  for (const program of [young, old]) {
    await program.start();
    await signIn(program);
  }
  for (const [name, press] of Object.entries(PRESSES)) {
    if (!name.includes(wanted)) continue;
    const times = { young: [] as number[], old: [] as number[] };
    for (let round = 0; round < ROUNDS; round++) {
      times.young.push(await timeAfresh(young, press));
      times.old.push(await timeAfresh(old, press));
    }
    tell(name, times.young, times.old);
  }
});
