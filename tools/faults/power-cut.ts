/*
 * Cuts the power of a till's own disk 25 times while orders come in, and settles once after the
 * last start.
 */
import { createRandom } from '../../practice-cloud/data/random';
import { openDisk } from './disk';
import { beginEvening, type Report } from './evening';
import { forAWhile } from './for-a-while';

const CUTS = 25;

export async function powerCut(built: string, seed: number): Promise<Report> {
  const disk = openDisk();
  try {
    const evening = await beginEvening(built, disk.folder);
    // Without it the first cut could take the settings along, which were only just stored.
    disk.writeAll();
    const random = createRandom(seed);
    for (let cut = 1; cut <= CUTS; cut++) {
      await evening.open();
      evening.cloud.cutOff(random.chance(50));
      await forAWhile(
        random.between(200, 1500),
        () => random.between(10, 150),
        () => {
          void evening.takeOrder();
          if (random.chance(40)) evening.acceptOrder();
        },
      );
      // The order counts: papers in hand are read while the disk still works, and the till must be
      // gone before restorePower unmounts it.
      evening.till.freeze();
      evening.rememberPapersInHand();
      disk.cutPower();
      await evening.till.kill();
      disk.restorePower();
      evening.cloud.cutOff(false);
    }
    await evening.open();
    return { what: `${CUTS} power cuts`, evenings: [await evening.finish()] };
  } finally {
    disk.remove();
  }
}
