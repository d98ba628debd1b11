/*
 * Prints orders on a till whose database lies in a temporary folder and whose cloud is a server on
 * this computer, and compares the papers that come out. A test says with tell what the cloud
 * answers, applies an order or asks for a round, and reads the result with papers. Tickets that
 * must wait go round in a loop that sleeps on setTimeout, so the helpers built on soon push the
 * faked clock on until the expected state is there.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import { openTill } from '@service/orders/till.fake';
import type { OrderDto } from '@shared/domain/orders/order';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { PATIENCE_MS } from '../../../practice/patience';
import { aStation } from '../../../tests/fixtures/kitchen-station';
import { aMenu } from '../../../tests/fixtures/menu';
import { anOrder } from '../../../tests/fixtures/order';

const [grill, desserts] = aMenu().categories.map(({ id }) => id);
/**
 * Ayran is in neither category, so with these two stations it stands on no ticket. The stations
 * that till.storeStations() puts in do take it, on one paper with Künefe.
 */
const stations = [
  aStation('Ocak', { categoryIds: [grill!] }),
  aStation('Tezgah', { categoryIds: [desserts!], sortOrder: 1 }),
];
const withoutDesserts = { ...aMenu(), categories: aMenu().categories.filter(({ id }) => id !== desserts) };
const tableOrder = anOrder({ channel: 'TABLE', fulfilmentType: 'DINE_IN', tableName: 'Bahçe 3' });
const platformOrder = anOrder({ channel: 'GETIR', status: 'ACCEPTED' });

let folder: string;
let cloud: LoopbackCloud;
let till: ReturnType<typeof openTill>;

beforeEach(async () => {
  // Promises and sockets stay real, so requests to the cloud go on while the five seconds between
  // two readings pass at the test's command.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  folder = mkdtempSync(join(tmpdir(), 'pos-kitchen-'));
  cloud = await openLoopbackCloud({});
  till = openTill(folder, cloud.url);
  // Both answer 503 at first. That is neither a success nor a status that means "no stations", so
  // the till learns nothing and tickets wait.
  tell('/menu', null);
  tell('/kitchen/stations', null);
});
afterEach(() => {
  till.db.close();
  cloud.close();
  rmSync(folder, { recursive: true });
  vi.useRealTimers();
});

const tell = (path: string, body: unknown) => {
  cloud.answers[path] = () => ({ status: body ? 200 : 503, body });
};
// Each paper: the dishes of a ticket, or the kind of another one.
const papers = () =>
  till.paper().map(({ docType, lines }) => {
    // "2x Künefe (Fıstıklı)" gives "Künefe": the name ends before the first bracket. Lines without
    // a quantity in front match nothing and drop out.
    const dishes = lines.flatMap((line) => /^ *\d+x ([^(]+?)(?: \(.*)?$/.exec(line)?.[1] ?? []);
    return docType === 'kitchen' ? dishes.join(', ') : docType;
  });
// Ten times as fast as the clock, which leaves even a busy computer the time to connect.
const soon = (check: () => void) =>
  vi.waitFor(
    () => {
      // The five seconds until the next reading take ten checks at most.
      vi.advanceTimersByTime(500);
      check();
    },
    { timeout: PATIENCE_MS },
  );
const untilPrinted = (...expected: string[]) => soon(() => expect(papers()).toEqual(expected));
const untilAsked = () => soon(() => expect(cloud.paths()).toContain('/kitchen/stations'));

test('a new till prints the receipt at once and its tickets when it knows the kitchen, also after a restart', async () => {
  tell('/menu', aMenu());
  till.orders.applyServerOrder(platformOrder);
  expect(papers()).toEqual(['receipt']);
  await untilAsked();
  till.db.close();

  till = openTill(folder, cloud.url);
  till.orders.applyServerOrder(platformOrder);
  tell('/kitchen/stations', { stations });
  await untilPrinted('receipt', 'Adana Dürüm', 'Künefe');
  await till.kitchen.refresh();
  await till.kitchenTickets.makeWaiting();
  expect(papers()).toHaveLength(3);
});

test('a failed reading is repeated after seconds, and the large menu is not read before the stations', async () => {
  tell('/menu', aMenu());
  till.orders.applyServerOrder(tableOrder);
  await till.orders.printKitchen(tableOrder.id);
  // More than two requests show that the reading was repeated. The menu stays unasked as long as
  // the cached stations are null.
  await soon(() => expect(cloud.paths().length).toBeGreaterThan(2));
  expect(cloud.paths()).not.toContain('/menu');
  tell('/kitchen/stations', { stations });
  await untilPrinted('Adana Dürüm', 'Künefe');
});

test('nothing is asked for nobody, and the ticket comes soon after the next sign-in, also when its first reading fails', async () => {
  const { user } = till.state;
  till.state.user = null;
  tell('/menu', aMenu());
  till.orders.applyServerOrder(platformOrder);
  // Time for twelve passes of the loop, which skips both readings while nobody is signed in.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(cloud.paths()).toEqual([]);

  till.state.user = user;
  await untilAsked();
  tell('/kitchen/stations', { stations });
  await untilPrinted('receipt', 'Adana Dürüm', 'Künefe');
});

// The halves differ in what the cloud's menu has. In the first it brings Künefe's category, and
// the round that was held back whole prints complete. In the second it lacks the desserts too: the
// row is printed without Künefe and deleted, so that Ayran isn't held up.
test('a dish that is new on the menu waits for it; one that is not there either holds nothing back', async () => {
  till.storeMenu(withoutDesserts);
  till.storeStations();
  tell('/menu', aMenu());
  till.orders.applyServerOrder(platformOrder);
  await untilPrinted('receipt', 'Adana Dürüm', 'Künefe, Ayran');

  till.db.exec('DELETE FROM print_jobs');
  till.storeMenu(withoutDesserts);
  tell('/menu', withoutDesserts);
  await till.orders.printKitchen(platformOrder.id);
  await untilPrinted('Adana Dürüm', 'Ayran');
});

// The cached stations are Ocak alone. If the loop read just the menu again, Künefe would be known
// but have no station, and its row would be deleted without a ticket for it.
test('a new dish reaches its new station', async () => {
  till.storeMenu(withoutDesserts);
  tell('/kitchen/stations', { stations: stations.slice(0, 1) });
  await till.kitchen.refresh();
  tell('/kitchen/stations', { stations });
  tell('/menu', aMenu());
  till.orders.applyServerOrder(platformOrder);
  await untilPrinted('receipt', 'Adana Dürüm', 'Künefe');
});

test('while the menu can not be read only the new dish waits, with the note of its order', async () => {
  till.storeMenu(withoutDesserts);
  till.storeStations();
  tell('/menu', null);
  till.orders.applyServerOrder(tableOrder);
  await till.orders.printKitchen(tableOrder.id);
  // Künefe stays in the row as its one remaining item. Further passes without a menu leave that
  // row as it is, so the other two dishes don't come twice.
  await untilPrinted('Adana Dürüm', 'Ayran');

  tell('/menu', aMenu());
  await untilPrinted('Adana Dürüm', 'Ayran', 'Künefe');
  expect(till.paper().at(-1)!.lines.join('\n')).toContain(tableOrder.note);
});

test.each(['CANCELLED', 'DELIVERED'] as const)('what is %s by now is not cooked', async (status) => {
  const over: OrderDto = { ...platformOrder, id: `${platformOrder.id.slice(0, -1)}f` };
  till.orders.applyServerOrder(over);
  till.orders.applyServerOrder(platformOrder);
  await untilAsked();
  till.orders.applyServerOrder({ ...over, status, updatedAt: '2026-12-22T17:00:00.000Z' });
  tell('/menu', aMenu());
  tell('/kitchen/stations', { stations });
  // Two receipts, but tickets for one order: the rows of finished orders are deleted at the start
  // of a pass, before the waiting ones are read.
  await untilPrinted('receipt', 'receipt', 'Adana Dürüm', 'Künefe');
});

test('a ticket waits for its own restaurant while staff look into another one', async () => {
  till.tenant.enter('kadıköy');
  tell('/menu', aMenu());
  till.orders.applyServerOrder(platformOrder);
  await untilAsked();
  tell('/kitchen/stations', { stations });

  till.tenant.enter('beşiktaş');
  // The row keeps the restaurant in which it was made and the loop selects by the present one, so
  // stations read for another restaurant must not release it.
  await till.kitchen.refresh();
  const made = vi.fn();
  // Not awaited directly: the loop may be asleep on the faked clock, and it is soon that moves
  // this on.
  till.kitchenTickets.makeWaiting().then(made);
  await soon(() => expect(made).toHaveBeenCalled());
  expect(papers()).toEqual(['receipt']);

  till.tenant.enter('kadıköy');
  await till.kitchen.refresh();
  await untilPrinted('receipt', 'Adana Dürüm', 'Künefe');
});

test('rounds that two waiters send in one moment are cooked once, and each can be printed again', async () => {
  till.storeMenu();
  till.storeStations();
  till.orders.applyServerOrder(tableOrder);
  const [adana, kunefe, ayran] = tableOrder.items.map(({ id }) => id) as [string, string, string];
  const print = async (...lineIds: string[]) => {
    till.db.exec('DELETE FROM print_jobs');
    await till.orders.printKitchen(tableOrder.id, lineIds);
    return papers();
  };
  expect(await print(ayran)).toEqual(['Ayran']);
  // What a phone asks for reaches to the end of the bill.
  expect(await print(adana, kunefe, ayran)).toEqual(['Adana Dürüm', 'Künefe']);
  expect(await print(kunefe, ayran)).toEqual([]);

  // These are repeats, as a round with the same first line was asked for before. A repeat reaches
  // to where the next known round begins, here at Künefe and at Ayran, so one dish is left for
  // each.
  expect(await print(adana, kunefe, ayran)).toEqual(['Adana Dürüm']);
  expect(await print(kunefe, ayran)).toEqual(['Künefe']);
  expect(await print(ayran)).toEqual(['Ayran']);
});

test('a round that another till prints stands on no ticket here', async () => {
  till.storeMenu();
  till.storeStations();
  till.orders.applyServerOrder(tableOrder);
  const lineIds = tableOrder.items.map(({ id }) => id);
  till.kitchenTickets.roundBegins(lineIds[1]!);
  await till.orders.printKitchen(tableOrder.id, lineIds);
  expect(papers()).toEqual(['Adana Dürüm']);
  await till.orders.printKitchen(tableOrder.id, lineIds.slice(1));
  expect(papers()).toEqual(['Adana Dürüm', 'Künefe, Ayran']);
});

test('of three rounds in one moment the last is cooked also when its request is heard last and printed before the second', async () => {
  till.storeMenu();
  till.storeStations();
  till.orders.applyServerOrder(tableOrder);
  const lineIds = tableOrder.items.map(({ id }) => id);
  // The bill is Adana, Künefe, Ayran, one round each. When the first request comes, the third
  // round isn't announced yet, and Ayran is held back as part of the second. It mustn't count as
  // printed then, or its own request would give nothing.
  till.kitchenTickets.roundBegins(lineIds[1]!);
  await till.orders.printKitchen(tableOrder.id, lineIds);
  till.kitchenTickets.roundBegins(lineIds[2]!);
  await till.orders.printKitchen(tableOrder.id, lineIds.slice(2));
  await till.orders.printKitchen(tableOrder.id, lineIds.slice(1));
  expect(papers()).toEqual(['Adana Dürüm', 'Ayran', 'Künefe']);
});

test('a dish that a later round has put into a line of an earlier one is cooked again, once', async () => {
  till.storeMenu();
  till.storeStations();
  till.orders.applyServerOrder(tableOrder);
  const [adana, kunefe, ayran] = tableOrder.items.map(({ id }) => id) as [string, string, string];
  const joinKunefe = (qty: number) =>
    till.orders.applyServerOrder({
      ...tableOrder,
      items: tableOrder.items.map((line) => (line.id === kunefe ? { ...line, qty } : line)),
      updatedAt: `2026-12-22T17:0${qty}:00.000Z`,
    });
  await till.orders.printKitchen(tableOrder.id, [adana, kunefe]);
  joinKunefe(2);
  till.db.exec('DELETE FROM print_jobs');
  // Künefe was on the first ticket, but its quantity has changed since, so it is due again beside
  // Ayran.
  await till.orders.printKitchen(tableOrder.id, [ayran, kunefe]);
  expect(papers()).toEqual(['Künefe, Ayran']);
  // Another waiter's request reaches to the end of the bill.
  await till.orders.printKitchen(tableOrder.id, [adana, kunefe, ayran]);
  expect(papers()).toEqual(['Künefe, Ayran', 'Adana Dürüm']);

  joinKunefe(3);
  await till.orders.printKitchen(tableOrder.id, [kunefe]);
  expect(papers()).toEqual(['Künefe, Ayran', 'Adana Dürüm', 'Künefe']);
});

test('a dish that joins a line of another till is cooked here with its round', async () => {
  till.storeMenu();
  till.storeStations();
  till.orders.applyServerOrder(tableOrder);
  const [adana, kunefe, ayran] = tableOrder.items.map(({ id }) => id) as [string, string, string];
  // A phone's round, which that one has printed.
  till.kitchenTickets.roundBegins(kunefe);
  // Künefe is named after Ayran, against the order of the bill, and is printed as a dish of this
  // round. In a request that follows the bill, the round begun at Künefe would be left out.
  await till.orders.printKitchen(tableOrder.id, [ayran, adana, kunefe]);
  expect(papers()).toEqual(['Adana Dürüm', 'Künefe, Ayran']);
});

test('nothing waits for the kitchen of a restaurant for which the cloud refuses to tell of stations', async () => {
  tell('/menu', aMenu());
  till.orders.applyServerOrder(platformOrder);
  await untilAsked();
  // Set directly, since tell answers 200 or 503. A 404 is stored as an empty list of stations,
  // which counts as known, so the row is deleted without a ticket and stations that come later
  // find nothing.
  cloud.answers['/kitchen/stations'] = () => ({ status: 404, body: null });
  const made = vi.fn();
  till.kitchenTickets.makeWaiting().then(made);
  await soon(() => expect(made).toHaveBeenCalled());
  tell('/kitchen/stations', { stations });
  await till.kitchen.refresh();
  await till.kitchenTickets.makeWaiting();
  expect(papers()).toEqual(['receipt']);
});
