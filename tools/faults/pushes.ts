/*
 * Makes a hundred orders while the feed is silent, then pushes their versions in a seeded shuffle
 * during a delayed orders refresh, and reports how the evening ends. The read has to be over
 * before the faults are cleared and the evening is finished.
 */
import { createRandom } from '../../practice-cloud/data/random';
import { beginEvening, type Report } from './evening';

const ORDERS = 100;

// Every version of an order comes three times, in any order, while the till reads the same orders anew.
export async function shuffledPushes(built: string, seed: number): Promise<Report> {
  const evening = await beginEvening(built);
  const { faults, feed, restaurant, book } = evening.cloud;
  const random = createRandom(seed);
  await evening.open();

  feed.isSilent = true;
  const versions = Array.from({ length: ORDERS }, () => {
    const accepted = evening.acceptOrder();
    return [...accepted, book.change(restaurant, accepted[1], { customerName: 'Selin Ak' })];
  }).flat();
  feed.isSilent = false;

  faults.set('GET /orders', { lateMs: 300 });
  const healing = evening.till.call('orders:refresh');
  const pushes = [...versions, ...versions, ...versions];
  while (pushes.length > 0) {
    // The drawn push leaves the list, so each copy goes out exactly once and the loop ends.
    const [order] = pushes.splice(random.below(pushes.length), 1);
    feed.push(restaurant.id, 'order.updated', order);
    // Without a pause now and then, nothing else in this process would run between the pushes.
    if (random.chance(10)) await new Promise(setImmediate);
  }
  await healing;
  faults.clear();
  return { what: `${3 * versions.length} pushes during a healing read`, evenings: [await evening.finish()] };
}
