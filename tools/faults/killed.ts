/*
 * Kills one till 200 times at random moments while orders come in, always on the same data folder.
 * It settles only once, after the last start, so the promises are checked over all kills together.
 */
import { createRandom } from '../../practice-cloud/data/random';
import { beginEvening, type Report } from './evening';
import { forAWhile } from './for-a-while';

const KILLS = 200;

export async function killedAtAnyMoment(built: string, seed: number): Promise<Report> {
  const evening = await beginEvening(built);
  const random = createRandom(seed);
  for (let kill = 1; kill <= KILLS; kill++) {
    await evening.open();
    // Now and then the line is down for a while.
    evening.cloud.cutOff(random.chance(30));
    await forAWhile(
      random.between(50, 500),
      () => random.between(10, 150),
      () => {
        // Not awaited, so that a kill can hit orders under way; takeOrder itself catches the call
        // that fails.
        void evening.takeOrder();
        if (random.chance(40)) evening.acceptOrder();
        if (random.chance(20)) evening.cloud.cutOff(false);
      },
    );
    await evening.kill();
    evening.cloud.cutOff(false);
  }
  await evening.open();
  return { what: `${KILLS} kills`, evenings: [await evening.finish()] };
}
