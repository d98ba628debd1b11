/*
 * Plays one working day at two tills against a practice cloud, then compares what the orders, the
 * kitchen papers, the receipts and the report screens say about it. The seed decides who does what
 * and which dishes are drawn. Time moves by itIs, which shifts this process and the tills in the
 * set together. Orders made through order() carry a note that is counted in `ordered`, and the
 * checks at the end find bills and papers by that note. The steps build on one another: bills
 * opened at noon are moved, joined, split and paid in the evening.
 */
import type { Dazazedere } from '@bridge/contract';
import type { OrderDto } from '@shared/domain/orders/order';
import { afterAll, expect, inject, onTestFailed, test, vi } from 'vitest';
import { liveAheadHere } from '../../practice/clock';
import { startPracticePrinter } from '../../practice/printer';
import { Program } from '../../practice/program';
import { signIn } from '../../practice/sign-in';
import { openBill } from '../../practice-cloud/bills/tables-board';
import { type Cloud, startCloud } from '../../practice-cloud/cloud';
import {
  PRACTICE_BRANCH,
  PRACTICE_RESTAURANT,
  PRACTICE_TEAM,
  PRACTICE_USER,
} from '../../practice-cloud/core/accounts';
import { isCancelled, isClosed } from '../../practice-cloud/core/order-record';
import type { Restaurant } from '../../practice-cloud/core/restaurant';
import { REGULAR } from '../../practice-cloud/customers/practice-customers';
import { createRandom } from '../../practice-cloud/data/random';
import { dishNamed } from '../../practice-cloud/menu/menu';
import { signInAt } from '../../practice-cloud/till';
import { addMessage } from '../../practice-cloud/whatsapp/chats';
import { type Known, knownFigures, shownFigures } from './figures';
import { Hands } from './hands';
import { cookedDishes, receiptTotals } from './papers';

/**
 * Exists in the till's window, where page.evaluate runs its function; here it is declared for the
 * types alone.
 */
declare const dazazedere: Dazazedere;

// EVENING_SEED=7 npm run program -- tests/evening plays another day.
const SEED = Number(process.env.EVENING_SEED ?? 1);
const FRIDAY = '2026-12-18';
const SETTLES_MS = 120_000;

const random = createRandom(SEED);
const built = inject('built');
/**
 * Those still in use. itIs moves their clocks and afterAll leaves them, so a till that dies for
 * good has to be taken out.
 */
const tills = new Set<Program>();
// Of all printers, in the order in which they came out.
const papers: Buffer[] = [];
let aheadMs = 0;

// Everybody lives at that hour from now on, wherever they run.
async function itIs(time: string, day = FRIDAY) {
  // Added to the earlier jumps, because Date.now() already runs ahead by them: if it says 10:31,
  // going to 12:15 adds 1 h 44 min to what was there. The +03:00 makes the hour independent of the
  // machine's own zone.
  aheadMs += Date.parse(`${day}T${time}+03:00`) - Date.now();
  liveAheadHere(aheadMs);
  await Promise.all([...tills].map((till) => till.liveAhead(aheadMs)));
}

async function openTill(cloud: Cloud): Promise<Hands> {
  const till = new Program(built, cloud, await startPracticePrinter((paper) => papers.push(paper)));
  // Before the start, so that afterAll also leaves a till that failed to come up.
  tills.add(till);
  // The program has to start in the played hour, not in the real one.
  await till.liveAhead(aheadMs);
  await till.start();
  await signIn(till);
  return new Hands(till);
}

afterAll(async () => {
  for (const till of tills) await till.leave();
});

// Dishes that are ordered without a choice.
const DISHES = ['Lahmacun', 'Ayran', 'Çay', 'Haydari', 'Kola', 'Sütlaç', 'Katmer', 'Kaşarlı Pide'];
/**
 * The Set drops repeats: Ayran, Kola, Ayran becomes two dishes, and order() then notes 2.
 */
const dishes = () => [...new Set(Array.from({ length: random.between(1, 3) }, () => random.pick(DISHES)))];

// Neither an order for the cloud nor a paper.
async function nothingWaits({ page }: Hands) {
  // Asks again while a count is above 0, and gives up after 120 seconds.
  await vi.waitFor(async () => {
    const waiting = await page.evaluate(async () => [
      (await dazazedere.sync.status()).pendingCount,
      (await dazazedere.print.queueStatus()).pending,
      (await dazazedere.print.queueStatus()).printing,
    ]);
    expect(waiting).toEqual([0, 0, 0]);
  }, SETTLES_MS);
}

test(`a Friday from opening to the next morning, with seed ${SEED}`, async () => {
  onTestFailed(async () => {
    for (const [index, { page }] of [...tills].entries()) {
      // A till without a window cannot be pictured, and that must not hide why the test failed.
      await page.screenshot({ path: `dist/evening-${index + 1}.png` }).catch(() => {});
    }
  });
  // Set before the cloud starts, so that whatever it dates at its start falls on the played
  // Friday.
  await itIs('10:30');
  const cloud = await startCloud();
  const { restaurant, calls, menu, tableRequests, printRequests, registerSales } = cloud;
  const { platformOrders, onlineOrders } = cloud;
  restaurant.settings.tableCharges = { coverPerPersonKurus: 1500, servicePercent: 10 };
  restaurant.couriers[3]!.onDutySince = new Date().toISOString();
  // By telephone, from anywhere.
  async function ask(who: typeof PRACTICE_USER, method: string, path: string, body: object) {
    const phone = await signInAt(cloud, who);
    expect((await phone.ask(method, path, body)).status).toBeLessThan(300);
  }

  // How many dishes went under each note.
  const ordered = new Map<string, number>();
  function order(chosen = dishes()): [dishes: string[], note: string] {
    // The map only grows, so the number is new each time, also after 'garson' and 'misafir' went
    // in: with nine entries the next note is #10. Calling order() already counts the dishes as
    // ordered, so what it returns has to be used exactly once.
    const note = `#${ordered.size + 1}`;
    ordered.set(note, chosen.length);
    return [chosen, note];
  }

  const counter = await openTill(cloud);
  let office = await openTill(cloud);
  // Reads `office` at each call, and so draws the new till once the second one has been replaced.
  const either = () => random.pick([counter, office]);
  await office.countMorningCash();

  await itIs('12:15');
  for (let call = 0; call < 3; call += 1) {
    // Each call draws from another ten customers, so that the three callers differ.
    const customer = restaurant.customers[call * 10 + random.below(10)]!;
    const ringing = calls.ring(restaurant, customer.phone);
    const [taker, other] = random.chance(50) ? [counter, office] : [office, counter];
    await taker.answerCall(customer.name, ...order());
    calls.end(restaurant, ringing, 'ANSWERED');
    await other.closeCall(customer.name);
  }
  // One table comes twice, so that each till also adds a round to a bill that is already open. The
  // rounds are drawn before anything is awaited; two tills working at once therefore cannot change
  // what a seed gives.
  const rounds = (tables: string[]) =>
    [...tables, random.pick(tables)].map((table) => [table, ...order()] as const);
  const serve = async (hands: Hands, served: ReturnType<typeof rounds>) => {
    for (const round of served) await hands.serve(...round);
  };
  await Promise.all([
    serve(counter, rounds(['B-1', 'B-2', 'B-3'])),
    serve(office, rounds(['SALON-1', 'SALON-2', 'SALON-3'])),
  ]);

  // A waiter adds a round on the phone, and guests do at their table's code.
  const tableNamed = (name: string) => restaurant.tables.find((table) => table.name === name)!;
  const billAt = (name: string) => openBill(restaurant, tableNamed(name))!;
  const { id: teaId } = dishNamed(restaurant, 'Çay');
  const tea = (note: string) => {
    // This note stands on the item, not on the order, which is why the count at the end looks at
    // item.note first.
    ordered.set(note, 1);
    return [{ productId: teaId, qty: 1, modifiers: [], note }];
  };
  const [, waiter] = PRACTICE_TEAM;
  await ask(waiter, 'POST', `/tables/${tableNamed('B-1').id}/rounds`, { items: tea('garson') });
  const { items } = billAt('B-1');
  // The waiter's tea was added last, so the last item names what to print. The check of the
  // kitchen papers expects 'garson' among them.
  printRequests.ask(restaurant, billAt('B-1'), { docs: ['kitchen'], roundId: items.at(-1)!.id });
  tableRequests.ask(restaurant, 'SALON-1', 'ORDER', tea('misafir'));
  await either().acceptGuestOrder();

  await itIs('14:00');
  menu.setStock(restaurant, 'Katmer', false);
  // Later draws must not ask for a dish that is out of stock.
  DISHES.splice(DISHES.indexOf('Katmer'), 1);
  const ayran = dishNamed(restaurant, 'Ayran');
  await ask(PRACTICE_USER, 'PATCH', `/menu/products/${ayran.id}`, { priceKurus: 5550 });
  await Promise.all([
    counter.bookExpense('Hammadde', '312,40', 'Domates'),
    office.bookExpense('Personel', '1200', 'Okan, yevmiye'),
  ]);
  await office.bookTable('Nazlı Koç', 'SALON-8');
  // The branch is short of hands, and sells less than the others.
  await office.workAt(PRACTICE_BRANCH.name);
  await office.sellAtCounter(...order(['Çay']));
  // finishOrder uses the courier's name at the step 'Yola Çıkar' alone. A counter sale is not
  // expected to come to it, and 'nobody' would not be found there.
  await office.finishOrder(cloud.branch.orders.at(-1)!.dailyNumber, 'nobody', PRACTICE_BRANCH.name);
  await office.workAt(PRACTICE_RESTAURANT.name);
  addMessage(cloud, restaurant, REGULAR.phone, { origin: 'CUSTOMER', text: 'Akşam açık mısınız?' });
  await either().answerMessage(REGULAR.name, 'Gece yarısına kadar');

  await itIs('19:00');
  await counter.seat('Nazlı Koç');
  for (let order = 0; order < 3; order += 1) platformOrders.arrive(restaurant);
  onlineOrders.arrive(restaurant, restaurant.customers[random.below(100)]!.id);

  // The counter's printer is off, then the cloud is away for more than ten minutes.
  await counter.till.printer.turnOff();
  await counter.sellAtCounter(...order());
  cloud.cutOff(true);
  // Drawn beforehand, so that the two tills selling at once cannot swap their notes from run to
  // run.
  const withoutCloud = [order(), order(), order()] as const;
  await counter.sellAtCounter(...withoutCloud[0]);
  await Promise.all([counter.sellAtCounter(...withoutCloud[1]), office.sellAtCounter(...withoutCloud[2])]);
  await itIs('19:12');
  cloud.cutOff(false);
  await counter.till.printer.turnOn();
  // Both have to be empty before the kill below: then the order placed right before it is the only
  // one whose paper may come twice.
  await Promise.all([nothingWaits(counter), nothingWaits(office)]);

  // A till is killed, comes back, and another one dies for good.
  const [dishesAtTheKill, atTheKill] = order();
  await counter.sellAtCounter(dishesAtTheKill, atTheKill);
  await counter.till.kill();
  await office.sellAtCounter(...order());
  await counter.till.start();
  await signIn(counter.till);
  // Whatever this till still held for the cloud or the printer would go down with it.
  await nothingWaits(office);
  // Otherwise the next itIs would try to move the clock of a till that is gone.
  tills.delete(office.till);
  await office.till.kill();
  await office.till.leave();
  office = await openTill(cloud);
  await office.sellAtCounter(...order());

  await itIs('21:30');
  // Holds open and cancelled orders as well, despite its name; the callers filter for what they
  // need.
  const soldOn = ({ orders }: Restaurant) => orders.filter(({ orderDate }) => orderDate === FRIDAY);
  const today = () => soldOn(restaurant);
  await counter.discount('B-1', '12,50');
  // B-1 is sure to have a Çay, for the waiter added one. The drawn rounds might hold none.
  await counter.splitBill('B-1', 'Çay', 'B-4');
  await counter.inviteGuests('B-3');
  await office.moveGuests('SALON-1', 'SALON-5');
  await office.joinGuests('SALON-2', 'SALON-3');
  restaurant.settings.loyalty.stampsForReward = 2;
  await office.redeemReward('SALON-3', REGULAR.phone);
  await counter.sendToRegister('B-2');
  const { id: registerBill, grandTotalKurus } = billAt('B-2');
  registerSales.openBasket(restaurant, registerBill);
  // The two parts have to add up to the bill: of 40000 kuruş, 1000 are paid in cash and 39000 by
  // card.
  registerSales.pay(restaurant, registerBill, [
    { method: 'CASH', amountKurus: 1000 },
    { method: 'CARD_IN_STORE', amountKurus: grandTotalKurus - 1000 },
  ]);
  await counter.closePaidBill();

  const couriers = restaurant.couriers.filter(({ onDutySince }) => onDutySince);
  const isOpen = (order: OrderDto) => !isClosed(order) && !isCancelled(order);
  // The first open order that is not a table's is given up, and the others are brought to their
  // end.
  const [unwanted, ...wanted] = today().filter((order) => order.channel !== 'TABLE' && isOpen(order));
  await either().cancelOrder(unwanted!.dailyNumber, 'Müşteri vazgeçti');
  for (const { dailyNumber } of wanted) {
    await either().finishOrder(dailyNumber, random.pick(couriers).name);
  }
  for (const { name } of restaurant.tables.filter((table) => openBill(restaurant, table))) {
    await either().closeBill(name, random.chance(50) ? '10' : undefined);
  }

  await itIs('23:40');
  // The figures compared below expect the couriers' whole cash as handed in, so this cannot be
  // left out.
  await office.takeCouriersCash();
  await office.closeDay();
  expect(today().filter(isOpen)).toEqual([]);

  // Each dish went to the kitchen once and stands on one bill; what was printing when the till was killed may come twice.
  const served = new Map<string, number>();
  // The cancelled order counts, too: order() noted its dishes like the others.
  for (const { note, items } of [...today(), ...soldOn(cloud.branch)]) {
    for (const item of items) {
      const under = item.note ?? note;
      // Orders that came from a platform or online did not pass through order(); without a note
      // they are left out.
      if (under) served.set(under, (served.get(under) ?? 0) + item.qty);
    }
  }
  expect(served).toEqual(ordered);
  const cooked = cookedDishes(papers);
  expect(cooked.get(atTheKill)).toBeGreaterThanOrEqual(ordered.get(atTheKill)!);
  // Two dishes may have come out as 2 or as 4. Once that is checked, the ordered number takes the
  // place of the printed one, so that the comparison below can be exact.
  cooked.set(atTheKill, ordered.get(atTheKill)!);
  // What guests order at their table's code the kitchen has on its screen only.
  cooked.set('misafir', ordered.get('misafir')!);
  expect(cooked).toEqual(ordered);
  const asked = receiptTotals(papers);
  for (const { note, dailyNumber, grandTotalKurus } of today().filter(isClosed)) {
    // What the house pays is taken off after the bill was printed.
    if (grandTotalKurus === 0) continue;
    // The note, or else the daily number, stands on both sides so that a failure tells which bill
    // is wrong.
    expect([note ?? dailyNumber, asked.get(note ?? String(dailyNumber))]).toEqual([
      note ?? dailyNumber,
      grandTotalKurus,
    ]);
  }

  const known = knownFigures(cloud, FRIDAY);
  // Takes the places and names from what was shown and fills in the known figures: { 'phone
  // report': { phone: 0 } } becomes the same place with known.phone. One comparison then lists all
  // places that disagree.
  const agreed = (shown: Awaited<ReturnType<typeof shownFigures>>) =>
    Object.fromEntries(
      Object.entries(shown).map(([place, figures]) => [
        place,
        Object.fromEntries(Object.keys(figures).map((name) => [name, known[name as keyof Known]])),
      ]),
    );
  const atNight = await shownFigures(counter, 0);
  expect(atNight).toEqual(agreed(atNight));

  // Nobody has closed the windows.
  await itIs('10:30', '2026-12-19');
  await office.countMorningCash();
  // One day back from Saturday is Friday, so the figures known from last night still have to hold.
  const nextMorning = await shownFigures(office, 1);
  expect(nextMorning).toEqual(agreed(nextMorning));
}, 900_000);
