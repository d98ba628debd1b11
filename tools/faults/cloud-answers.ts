/*
 * Takes orders while the cloud answers badly, and reports the finished evenings. One trial goes
 * through fixed combinations of late answers, lost answers and pushes; the other lets a long queue
 * drain into a cloud that keeps failing by chance. Both take the faults away before the evening is
 * finished, so that the orders can still arrive.
 */
import type { Fault } from '../../practice-cloud/core/faults';
import { createRandom } from '../../practice-cloud/data/random';
import { beginEvening, type Report } from './evening';
import { forAWhile } from './for-a-while';

// Longer than the till waits for an order to be taken.
const LATE_MS = 6000;

type Answer = { fault: Fault; pushLateMs?: number; isSilent?: boolean };

/**
 * Without pushLateMs the push is not held back: in the first entry it comes 6 seconds before the
 * answer, in the second 1 second after it.
 */
const ANSWERS: Answer[] = [
  { fault: { lateMs: LATE_MS } },
  { fault: { lateMs: LATE_MS }, pushLateMs: LATE_MS + 1000 },
  { fault: { lateMs: LATE_MS }, isSilent: true },
  { fault: { losesAnswer: true } },
  { fault: { losesAnswer: true }, pushLateMs: 500 },
  { fault: { lateMs: LATE_MS, losesAnswer: true }, pushLateMs: 3000 },
];

// Applied, but answered too late or not at all; the push comes first, later or never.
export async function lateAnswers(built: string): Promise<Report> {
  const evenings = ANSWERS.map(async ({ fault, pushLateMs = 0, isSilent = false }) => {
    const evening = await beginEvening(built);
    const { faults, feed } = evening.cloud;
    await evening.open();
    Object.assign(feed, { lateMs: pushLateMs, isSilent });
    faults.set('POST /orders', fault);
    // Three orders at the same moment, then a fourth once those are taken, all under the same
    // fault.
    await Promise.all([1, 2, 3].map(() => evening.takeOrder()));
    await evening.takeOrder();
    faults.clear();
    Object.assign(feed, { lateMs: 0, isSilent: false });
    return evening.finish();
  });
  return { what: `${ANSWERS.length} ways to answer late or never`, evenings: await Promise.all(evenings) };
}

const WAITING = 300;
const FLAPS_MS = 30_000;

export async function flappingCloud(built: string, seed: number): Promise<Report> {
  const evening = await beginEvening(built);
  const { cloud } = evening;
  const random = createRandom(seed);
  await evening.open();
  // Cut off before the first order, so that all of them have to wait in the till.
  cloud.cutOff(true);
  for (let order = 1; order <= WAITING; order++) await evening.takeOrder();

  const refused = (status: number, message: string): Fault => ({ fail: { status, message } });
  // Three of the nine picks are no fault, so about a third of the requests go through undisturbed.
  cloud.faults.set('POST /orders', () =>
    random.pick<Fault>([
      {},
      {},
      {},
      { lateMs: 300 },
      { losesAnswer: true },
      refused(503, 'busy'),
      refused(429, 'too_many'),
      refused(401, 'auth.unauthorized'),
      refused(422, 'orders.invalid_item'),
    ]),
  );
  await forAWhile(
    FLAPS_MS,
    () => random.between(500, 2000),
    () => {
      cloud.cutOff(true);
      cloud.cutOff(false);
    },
  );
  cloud.faults.clear();
  cloud.feed.cut();
  return { what: `${WAITING} orders waited`, evenings: [await evening.finish()] };
}
