/*
 * Takes orders through the bridge in the page while the cloud, the line, the printer or the
 * service fails, and compares what the till answered with the cloud's orders and the papers. An
 * order is sent by `take` and found again by its note, with `inCloud` and `papers`. All tests
 * share one program, so each puts back what it disturbed, and before each one the feed must be
 * connected again. Counts are taken after the queues have emptied, when a duplicate would have
 * shown up.
 */
import type { Dazazedere } from '@bridge/contract';
import { previewEscPos } from '@service/printing/documents/escpos-preview';
import type { CreateOrderOutcome } from '@shared/device/order-creation';
import { afterAll, beforeAll, beforeEach, expect, inject, test } from 'vitest';
import type { PracticePrinter } from '../practice/printer';
import { type Program, startProgram } from '../practice/program';
import { signIn } from '../practice/sign-in';
import { byStaff } from '../practice-cloud/core/order-book';
import { phoneOrder } from './fixtures/phone-order';
import { soon } from './soon';

/**
 * Exists in the page, not here. It can be used just inside the functions given to `evaluate`,
 * which run over there.
 */
declare const dazazedere: Dazazedere;

// What staff are told of an order, what the cloud holds of it and what lies in the printer. Each order has a note of its
// own, which stands on all of its papers.
let program: Program;

/**
 * Signs in and has the menu fetched, so that orders can be taken even if the cloud is cut off
 * next. Needed again after the service has been killed and started.
 */
async function openTill() {
  await signIn(program);
  await program.page.evaluate(() => dazazedere.menu.get(true));
}

beforeAll(async () => {
  program = await startProgram(inject('built'));
  await openTill();
  await program.page.getByText('Online Sipariş').click();
});
afterAll(() => program.stop());
// The tests before may have cut the line. Until the feed is back, a pushed order wouldn't arrive
// and the next test would measure the reconnecting.
beforeEach(() =>
  soon(async () => expect(await program.page.evaluate(() => dazazedere.dispatch.feedStatus())).toBe(true)),
);

/**
 * The order is made here and handed over as an argument, because a function that runs in the page
 * can't see the variables around it.
 */
function take(note: string): Promise<CreateOrderOutcome> {
  const order = phoneOrder(program.cloud.restaurant, note);
  return program.page.evaluate(
    (typed) => dazazedere.orders.create({ order: typed, print: { receipt: true } }),
    order,
  );
}

/**
 * Gives a list and not the first match, so that an order that was made twice shows as two.
 */
const inCloud = (note: string) => program.cloud.restaurant.orders.filter((order) => order.note === note);

// The line at the top of each paper of an order.
const papers = (note: string) =>
  program.printer.papers
    .map((paper) => previewEscPos(paper, 48).lines.filter((line) => line.trim() !== ''))
    .filter((lines) => lines.includes(`NOT: ${note}`))
    .map(([first]) => first);

/**
 * The top line tells the papers apart: this one heads a receipt of an order that the cloud has
 * taken, the next one a receipt printed without it.
 */
const RECEIPT = 'Tarlemo Pos ile hazırlandı';
const PROVISIONAL_RECEIPT = 'CEVRIMDISI - GECICI NO';
/**
 * In the order in which they are expected after the receipt; the comparisons below are strict
 * about that.
 */
const TICKETS = ['OCAK', 'SOĞUK'];

/**
 * Orders to be sent and papers to be printed, put together in one object so that both are judged
 * at the same moment.
 */
const jobsAndOrders = () =>
  program.page.evaluate(async () => ({
    ...(await dazazedere.sync.status()),
    ...(await dazazedere.print.queueStatus()),
  }));
/**
 * Failed ones must be none as well: an order that was given up no longer waits, but it hasn't
 * arrived either.
 */
const nothingWaits = () =>
  soon(async () =>
    expect(await jobsAndOrders()).toMatchObject({ pendingCount: 0, failedCount: 0, pending: 0, printing: 0 }),
  );

// The till hears at once when the line is back, and sends what waits.
function interruptLine() {
  program.cloud.cutOff(true);
  program.cloud.cutOff(false);
}

test('an order gets its receipt and a ticket for each kitchen station', async () => {
  const outcome = await take('with the cloud');
  const { id, grandTotalKurus } = inCloud('with the cloud')[0]!;
  // The till answers with the cloud's own id and total, so it took over the cloud's order and not
  // one it made up itself.
  expect(outcome).toMatchObject({ mode: 'online', order: { id, grandTotalKurus } });
  await nothingWaits();
  expect(papers('with the cloud')).toEqual([RECEIPT, ...TICKETS]);
});

test('without the cloud it gets the next number for now, and reaches the cloud once when the line is back', async () => {
  const { cloud } = program;
  // Worked out before the line is cut, from the day of the latest order. It needs an order in the
  // cloud, which the test before has left there.
  const next = cloud.book.nextNumber(cloud.restaurant, cloud.restaurant.orders.at(-1)!.orderDate);
  cloud.cutOff(true);
  expect(await take('first without')).toMatchObject({ mode: 'offline', order: { dailyNumber: next } });
  expect(await take('second without')).toMatchObject({ mode: 'offline', order: { dailyNumber: next + 1 } });
  // Checked while the cloud is still away: paper must not wait for the line.
  await soon(() => expect(papers('second without')).toEqual([PROVISIONAL_RECEIPT, ...TICKETS]));

  cloud.cutOff(false);
  await nothingWaits();
  // The number given at the till is kept by the cloud. The list has one entry, so the order wasn't
  // sent twice.
  expect(inCloud('first without')).toMatchObject([{ dailyNumber: next }]);
  expect(inCloud('second without')).toMatchObject([{ dailyNumber: next + 1 }]);
  // The papers are the same as before the line came back: reaching the cloud doesn't print the
  // order again.
  expect(papers('first without')).toEqual([PROVISIONAL_RECEIPT, ...TICKETS]);
});

// In both cases the cloud makes the order and its answer is lost. With the push a second late, the
// till knows nothing and goes on without the cloud. With the answer failing after 500 ms, the push
// has already brought the order, and it counts as online.
test.each([
  { name: 'lost', pushLateMs: 1000, answerLateMs: 0, mode: 'offline', receipt: PROVISIONAL_RECEIPT },
  { name: 'overtaken by its push', pushLateMs: 0, answerLateMs: 500, mode: 'online', receipt: RECEIPT },
])('an order whose answer was $name is made and printed once', async ({ name, ...given }) => {
  const { faults, feed } = program.cloud;
  feed.lateMs = given.pushLateMs;
  // Just the first request is hit, so that sending the order again can succeed.
  faults.set('POST /orders', { lateMs: given.answerLateMs, losesAnswer: true, times: 1 });
  expect(await take(name)).toMatchObject({ mode: given.mode });

  interruptLine();
  await nothingWaits();
  // The delay would otherwise last into the tests that follow. The fault needs no such care, as it
  // is used up after one request.
  feed.lateMs = 0;
  expect(inCloud(name)).toHaveLength(1);
  expect(papers(name)).toEqual([given.receipt, ...TICKETS]);
});

test('a platform order prints once, however often it is pushed', async () => {
  const { restaurant, platformOrders, book, feed } = program.cloud;
  const note = 'from a platform';
  const order = platformOrders.arrive(restaurant);
  // The order is given its note on being accepted, and by that its papers are found.
  const accepted = book.move(restaurant, order, 'ACCEPTED', byStaff({ name: 'Ece' }), { note });
  for (const copy of [accepted, order, accepted]) feed.push(restaurant.id, 'order.updated', copy);
  interruptLine();

  await soon(() => expect(papers(note)).toContain(RECEIPT));
  // A further way for the same order to reach the till. It comes after the receipt is out, when a
  // second one would be a mistake.
  await program.page.evaluate(() => dazazedere.orders.refresh());
  await nothingWaits();
  expect(papers(note).filter((paper) => paper === RECEIPT)).toHaveLength(1);
});

type Trouble = Record<'begins' | 'ends', (printer: PracticePrinter) => unknown>;
/**
 * Makes a step that writes the given fields into the printer, for the troubles that are a plain
 * setting.
 */
const setting = (changes: Partial<PracticePrinter>) => (printer: PracticePrinter) =>
  Object.assign(printer, changes);

// Each trouble has a way to begin and to end, and `printed` says what must have come out for the
// order taken in between.
test.each<Trouble & { name: string; printed: unknown }>([
  {
    name: 'is off',
    begins: (printer) => printer.turnOff(),
    ends: (printer) => printer.turnOn(),
    printed: [PROVISIONAL_RECEIPT, ...TICKETS],
  },
  {
    name: 'is slow',
    begins: setting({ slowMs: 500 }),
    ends: setting({ slowMs: 0 }),
    printed: [PROVISIONAL_RECEIPT, ...TICKETS],
  },
  {
    name: 'resets',
    begins: setting({ resetsAtFirstByte: true }),
    ends: setting({ resetsAtFirstByte: false }),
    // A paper that it had taken over before it failed is lost.
    printed: expect.any(Array),
  },
])(
  'a printer that $name delays paper, but no order, no screen and no sync',
  async ({ name, begins, ends, printed }) => {
    const { page, printer, cloud } = program;
    await begins(printer);
    // Cut off as well, so the order is made at the till and has to be sent later, while the
    // printer is still in trouble.
    cloud.cutOff(true);
    expect(await take(name)).toMatchObject({ mode: 'offline' });
    cloud.cutOff(false);
    // The trouble hasn't ended yet: the order must reach the cloud and the screen without waiting
    // for its paper.
    await soon(() => expect(inCloud(name)).toHaveLength(1));
    await page.getByText(`#${inCloud(name)[0]!.dailyNumber}`, { exact: true }).waitFor();

    await ends(printer);
    // The trouble must leave nothing behind: the next order goes to the cloud and gets all of its
    // papers.
    expect(await take(`${name} no more`)).toMatchObject({ mode: 'online' });
    await soon(() => expect(papers(name)).toEqual(printed));
    await soon(() => expect(papers(`${name} no more`)).toEqual([RECEIPT, ...TICKETS]));
  },
);

test('what the screen confirmed is kept when the service is killed', async () => {
  const { cloud, printer } = program;
  const confirmed: string[] = [];
  // Notes down an order once the till has confirmed it. Killing the service breaks the calls under
  // way; their errors are swallowed, as nothing was promised for those orders.
  const takeUnlessKilled = (note: string) =>
    take(note).then(
      () => confirmed.push(note),
      () => {},
    );
  const before = printer.papers.length;
  await Promise.all(['killed 1', 'killed 2'].map(takeUnlessKilled));
  cloud.cutOff(true);
  // Not waited for, so that the kill can strike while some of them are still being worked on.
  for (const note of ['killed 3', 'killed 4', 'killed 5']) void takeUnlessKilled(note);
  // Two were confirmed with the cloud there, so a third means that at least one was confirmed
  // without it.
  await soon(() => expect(confirmed.length).toBeGreaterThan(2));
  await program.kill();

  cloud.cutOff(false);
  await program.start();
  await openTill();
  await nothingWaits();
  for (const note of confirmed) {
    expect(inCloud(note)).toHaveLength(1);
    // Three different top lines are a receipt and two tickets. A paper that came out twice counts
    // once here; how many may do so is checked below.
    expect(new Set(papers(note)).size).toBe(3);
  }
  // Only the paper that was on its way comes twice.
  expect(printer.papers.length - before).toBeLessThanOrEqual(5 * 3 + 1);
});
