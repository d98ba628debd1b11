/*
 * Lets two clerks at tills of their own handle money for 90 seconds, while the cloud delays, loses
 * or refuses answers and their tills are killed. Each round picks a place to work, opens its
 * screen and repeats one visit until the till dies. Then the first clerk closes the day, and the
 * deeds that both remember are compared with the money that the cloud and the register have.
 */
import { setTimeout as sleep } from 'node:timers/promises';
import { startPracticePrinter } from '../../practice/printer';
import { type Cloud, startCloud } from '../../practice-cloud/cloud';
import type { Fault } from '../../practice-cloud/core/faults';
import { createRandom, type Random } from '../../practice-cloud/data/random';
import type { Report } from './evening';
import { brokenDeeds } from './staff/deeds';
import { bookExpense, closeDay, moneyIn, settleOrder, takeCash } from './staff/money';
import { paidAtRegister, payAtRegister } from './staff/register';
import { untilAllHolds } from './staff/until-all-holds';
import { WindowStaff } from './staff/window-staff';
import { untilItDies } from './till';

const EVENING_MS = 90_000;
const COURIERS = ['Hakan Tunç', 'Ferhat Kaplan', 'Soner Acar'];

const CHANGES = [
  'POST /expenses',
  'POST /day-close/handovers',
  'PUT /day-close/opening',
  'PUT /day-close',
  'POST /orders/:id/status',
  'POST /fiscal/orders/:id/send',
  'POST /tables/:id/close',
];
const READINGS = [
  'GET /expenses',
  'GET /day-close',
  'GET /orders',
  'GET /orders/:id',
  'GET /fiscal/orders/:id',
];

// A change is done and answered late, done and never answered, or not done; what asks about it fails now and then.
function disturb({ faults }: Cloud, random: Random) {
  const busy = { fail: { status: 503, message: 'busy' } };
  for (const call of CHANGES) {
    // Two of the five places lose the answer, the hardest case for a till: the change is done, but
    // nobody tells it so.
    faults.set(
      call,
      (): Fault => random.pick([{}, { lateMs: 500 }, { losesAnswer: true }, { losesAnswer: true }, busy]),
    );
  }
  // Fails in one of four places, so that a till which asks whether its change was done can't count
  // on hearing it at once.
  for (const call of READINGS) faults.set(call, (): Fault => random.pick([{}, {}, {}, busy]));
}

// Two tills in their real windows book expenses, take in the couriers' cash, settle orders
// and sell at the register; then one closes the day.
export async function moneyAtTheTills(built: string, seed: number): Promise<Report> {
  const begunAt = new Date().toISOString();
  const [cloud, printer] = await Promise.all([startCloud(), startPracticePrinter()]);
  const random = createRandom(seed);
  const staff = [new WindowStaff(built, cloud, printer), new WindowStaff(built, cloud, printer)];
  disturb(cloud, random);
  // Shared by both clerks and raised before each visit, so no two visits get the same sum: the
  // first is 10,001, the next 10,002. Equal sums would make two deeds hard to tell apart.
  let kurus = 10_000;
  let kills = 0;
  const endsAt = performance.now() + EVENING_MS;
  // Where somebody works until the till dies: the second till never sells at the register, which takes one bill at a time.
  const places: [screen: string, work: (clerk: WindowStaff, kurus: number) => Promise<void>][] = [
    ['Online Sipariş', (clerk) => settleOrder(clerk, cloud)],
    ['Ön Muhasebe', bookExpense],
    ['Ön Muhasebe', (clerk, sum) => takeCash(clerk, random.pick(COURIERS), sum)],
    ['MasaTakip', (clerk, sum) => payAtRegister(clerk, cloud, sum)],
  ];
  async function work(clerk: WindowStaff, index: number) {
    while (performance.now() < endsAt) {
      await untilItDies(async () => {
        // The first clerk, index 0, picks among all four places; the second, index 1, gets
        // slice(0, 3), which leaves out the last. The register must therefore stay at the end of
        // the list.
        const [screen, visit] = random.pick(places.slice(0, places.length - index));
        await clerk.open(screen);
        const killed = sleep(random.between(10_000, 25_000)).then(() => clerk.kill());
        kills += 1;
        while (clerk.isOpen) {
          kurus += 1;
          // Kept apart from the shared counter, which the other clerk may raise before this visit
          // reads it.
          const sum = kurus;
          await clerk.work(() => visit(clerk, sum));
        }
        await killed;
      });
    }
  }
  await Promise.all(staff.map(work));
  const [owner] = staff as [WindowStaff, WindowStaff];
  await owner.open('Ön Muhasebe');
  // Closes the day while the faults are still on, so this change too can be answered late, lost or
  // refused.
  await closeDay(owner, 2_000_000);
  // From here on the cloud answers properly, and what is still open has a chance to be put right
  // before the check gives up.
  cloud.faults.clear();

  const settledMs = await untilAllHolds(async () =>
    brokenDeeds({
      deeds: staff.flatMap(({ deeds }) => deeds),
      happened: [...moneyIn(cloud, begunAt), ...paidAtRegister(cloud, begunAt)],
      due: [],
      papers: [],
      interrupted: [],
      differences: [],
    }),
  );
  await Promise.all([...staff.map((clerk) => clerk.kill()), cloud.close(), printer.turnOff()]);
  const count = staff.reduce((sum, { deeds }) => sum + deeds.length, 0);
  return { what: `${kills} crashes of two tills`, evenings: [{ count, settledMs }], counted: 'deeds' };
}
