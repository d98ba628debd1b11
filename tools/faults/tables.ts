/*
 * Runs a timed evening in which two staffed tills work against one practice cloud and one printer
 * while calls fail, connections drop and tills are killed. The work loops, the kills and the
 * disturbances run side by side and meet in the shared `isOver` flag. Afterwards the faults are
 * lifted, dead tills are opened again, and the books of cloud, tills, printer and staff are
 * compared until they agree. What comes back is the number of deeds and how long the agreement
 * took.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { PATIENCE_MS } from '../../practice/patience';
import { type PracticePrinter, startPracticePrinter } from '../../practice/printer';
import { type Cloud, startCloud } from '../../practice-cloud/cloud';
import type { Fault } from '../../practice-cloud/core/faults';
import { createRandom, type Random } from '../../practice-cloud/data/random';
import type { Report } from './evening';
import { forAWhile } from './for-a-while';
import { brokenDeeds } from './staff/deeds';
import { differencesAtTables, doneAtTables, linesOnTickets, served } from './staff/table-book';
import { TableStaff } from './staff/table-staff';
import { untilAllHolds } from './staff/until-all-holds';
import { untilItDies } from './till';
import { readTill } from './till-database';

const EVENING_MS = 45_000;

const CHANGES = ['open', 'rounds', 'move', 'merge', 'split', 'discount', 'close', 'cancel'];
const TROUBLED = [
  ...[...CHANGES, 'items/:itemId/adjust'].map((call) => `POST /tables/:id/${call}`),
  'GET /orders/:id',
  'GET /tables/board',
];

// Done and answered late, done and never answered, or not done.
const badAnswer = (random: Random) => (): Fault => {
  // The delay is drawn first, but only the two kinds of fault that answer late or lose the answer
  // carry it.
  const lateMs = random.chance(2) ? 2000 : random.below(60);
  if (random.chance(60)) return { lateMs };
  if (random.chance(50)) return { lateMs, losesAnswer: true };
  // Read as percentages, of 100 calls 60 are merely late, 20 lose their answer, 12 get the 503 and
  // 8 an empty fault.
  return random.chance(60) ? { fail: { status: 503, message: 'busy' } } : {};
};

async function workUntil(isOver: () => boolean, waiter: TableStaff) {
  while (!isOver()) {
    // A death ends only the inner loop, and the next round opens the till again. Any other error
    // passes through and rejects `evening`.
    await untilItDies(async () => {
      if (!waiter.isOpen) await waiter.open();
      while (!isOver()) await waiter.serve();
    });
    await sleep(10);
  }
}

// Something happens to cloud, line, pushes or printer, or is over again.
async function disturb({ cutOff, feed }: Cloud, printer: PracticePrinter, random: Random) {
  // Each state is drawn afresh, so a later disturbance can also end what an earlier one began.
  cutOff(random.chance(15));
  feed.isSilent = random.chance(30);
  feed.lateMs = random.pick([0, 0, 1000]);
  await printer.turnOff();
  if (random.chance(80)) await printer.turnOn();
}

// Two tills serve the same four tables, and die again and again.
export async function tableService(built: string, seed: number): Promise<Report> {
  const begunAt = new Date().toISOString();
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  cloud.restaurant.settings.tableCharges = { coverPerPersonKurus: 1500, servicePercent: 10 };
  const random = createRandom(seed);
  // Each waiter draws from a sequence of its own: with seed 7 they get 8 and 9, while faults and
  // disturbances share the one made from 7.
  const staff = ['E', 'M'].map(
    (name, index) => new TableStaff(name, built, cloud, printer, createRandom(seed + index + 1)),
  );
  for (const call of TROUBLED) cloud.faults.set(call, badAnswer(random));

  let isOver = false;
  let kills = 0;
  function kill(waiter: TableStaff) {
    kills += 1;
    void waiter.kill();
  }
  for (const waiter of staff) {
    // `isOver` is asked first, so that no word to staff kills a till once the evening is over.
    waiter.colleagues = staff.filter((other) => other !== waiter);
    // Also between a word to staff and what follows it.
    waiter.onTold = () => !isOver && random.chance(2) && kill(waiter);
  }
  const evening = Promise.all(staff.map((waiter) => workUntil(() => isOver, waiter)));
  let disturbance = Promise.resolve();
  await forAWhile(
    EVENING_MS,
    () => random.between(200, 1500),
    () => {
      // On a slow computer a till that opens would never come to work.
      const atWork = staff.filter(({ isOpen }) => isOpen);
      // With nobody at work it is always a disturbance. These are chained, since two at once could
      // mix up their turning the printer off and on.
      if (atWork.length > 0 && random.chance(30)) kill(random.pick(atWork));
      else disturbance = disturbance.then(() => disturb(cloud, printer, random));
    },
  );
  // One that is still queued would otherwise bring back the trouble that is lifted below.
  await disturbance;
  // On a busy computer nobody may have come to work yet.
  const giveUp = performance.now() + PATIENCE_MS;
  while (staff.every(({ deeds }) => deeds.length === 0) && performance.now() < giveUp) await sleep(500);
  // The loops stop only after the visit in hand, so the faults are lifted before `evening` is
  // awaited.
  isOver = true;
  cloud.cutOff(false);
  cloud.faults.clear();
  Object.assign(cloud.feed, { isSilent: false, lateMs: 0 });
  await printer.turnOff();
  await printer.turnOn();
  await evening;
  // A till killed near the end stays dead when its loop finds the evening over.
  for (const waiter of staff) if (!waiter.isOpen) await waiter.open();

  // Everything is read anew at each try, because sending the rest and printing go on in between.
  const settledMs = await untilAllHolds(async () => {
    const waiting = [];
    for (const waiter of staff) waiting.push(...(await waiter.sendTheRest()));
    const tills = staff.map(({ till }) => readTill(till.dataFolder));
    const printed = linesOnTickets(printer.papers);
    // A printer that is turned off loses what it had taken over.
    const taken = new Set(linesOnTickets(tills.flatMap((till) => till.printed)));
    return brokenDeeds({
      deeds: staff.flatMap(({ deeds }) => deeds),
      happened: doneAtTables(cloud, begunAt),
      due: [...served(cloud).keys()].filter((note) => !taken.has(note)),
      papers: printed,
      interrupted: [
        ...staff.flatMap(({ sentWhenKilled }) => sentWhenKilled),
        ...linesOnTickets(staff.flatMap(({ inHandWhenKilled }) => inHandWhenKilled)),
      ],
      differences: [
        ...waiting,
        ...(await differencesAtTables(cloud, staff)),
        ...tills.flatMap(({ damage }) => damage),
      ],
    });
  });
  await Promise.all([...staff.map((waiter) => waiter.kill()), cloud.close(), printer.turnOff()]);
  // Deeds count whatever their outcome: 40 deeds and 25 orders at one till, 30 and 20 at the
  // other, make 115.
  const count = staff.reduce((sum, { deeds, ordered }) => sum + deeds.length + ordered.size, 0);
  return { what: `${kills} kills of two tills`, evenings: [{ count, settledMs }], counted: 'deeds' };
}
