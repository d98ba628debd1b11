/*
 * Runs a `PrintStation` against a pretended cloud and order service, but with a real `PrintQueue`
 * on a database in memory, so that a receipt's outcome comes from an actual job. `aTill` builds
 * one till from the circumstances a test names and records its requests, acknowledgements, tickets
 * and `job` events. Time is faked: tests step through retries and the ten-minute limit and look at
 * what has happened at given moments. Most tests compare the answer of `handle` with what the
 * cloud was told.
 */
import { openLocalDb } from '@service/local-db';
import type { StationJob } from '@shared/device/print-jobs';
import type { OrderDto } from '@shared/domain/orders/order';
import type { PrintRequestedPush } from '@shared/records/printing/print-requests';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import { PrintError } from './print-error';
import { PrintQueue } from './print-queue';
import { PrintStation } from './print-station';

beforeEach(() => {
  // Fakes `Date` along with the timers, so the deadline that `#ask` works out moves on together
  // with its retries.
  vi.useFakeTimers();
  for (const level of ['info', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const order = anOrder({ channel: 'TABLE', tableName: 'Bahçe 3' });
const lineIds = order.items.map(({ id }) => id);
const request = (changes: Partial<PrintRequestedPush> = {}): PrintRequestedPush => ({
  requestId: 'request/1',
  orderId: order.id,
  docs: ['receipt'],
  requestedByName: 'Elif',
  ...changes,
});

type Circumstances = {
  isEnabled?: boolean;
  // What the cloud answers to one claim after the other.
  claims?: number[];
  /**
   * With `null` the cloud answers 404, but only after `readings` is used up.
   */
  orderInCloud?: OrderDto | null;
  // What it answers to one reading of the order after the other.
  readings?: number[];
  orderOnDevice?: OrderDto | null;
  print?: () => Promise<void>;
  rendersReceipt?: boolean;
  rendersTickets?: boolean;
  /**
   * What `makeWaiting` waits for. A promise that stays pending keeps the kitchen's part of a
   * request open.
   */
  stationsRead?: Promise<void>;
};

/**
 * `claims` and `readings` are emptied as answers are given. The defaults are made anew for each
 * till, but an array that several tests use has to be copied before it is passed in.
 */
function aTill({
  isEnabled = true,
  claims = [200],
  orderInCloud = order,
  readings = [],
  orderOnDevice = null,
  print = async () => {},
  rendersReceipt = true,
  rendersTickets = true,
  stationsRead = Promise.resolve(),
}: Circumstances = {}) {
  const db = openLocalDb(':memory:');
  const printer = () => ({ kind: 'network', print }) as const;
  // The device and the stations share one printer, so `print` decides the fate of whatever is
  // queued.
  const queue = new PrintQueue({ db, now: Date.now, devicePrinter: printer, stationPrinter: printer });
  queue.start();

  const seen = {
    requests: [] as string[],
    acks: [] as unknown[],
    tickets: [] as (readonly string[] | 'all')[],
  };
  const client = {
    async request(method: string, path: string, body?: unknown) {
      seen.requests.push(`${method} ${path}`);
      if (path.endsWith('/ack')) seen.acks.push(body);
      // A claim takes the next prepared status and an acknowledgement succeeds. What remains is
      // the reading of the order.
      const status = path.endsWith('/claim')
        ? claims.shift()!
        : path.endsWith('/ack')
          ? 200
          : (readings.shift() ?? (orderInCloud ? 200 : 404));
      return { ok: status === 200, status, body: orderInCloud };
    },
  };
  // The till's own copy of the order. While it is `null`, `printDocs` returns no job ids, which
  // makes the station wait for the reading and try once more.
  let local = orderOnDevice;
  const orders = {
    applyServerOrder(fresh: OrderDto) {
      local = fresh;
    },
    async printDocs() {
      if (!rendersReceipt) throw new Error('no paper width');
      return local ? [queue.enqueue({ docType: 'receipt', bytes: Buffer.from('fiş') })] : [];
    },
    // Only notes the lines asked for and queues nothing. The kitchen's part therefore fails when
    // this throws, not when the printer does.
    async printKitchen(_orderId: string, lines?: readonly string[]) {
      if (!rendersTickets) throw new Error('no paper width');
      seen.tickets.push(lines ?? 'all');
      return [];
    },
  };
  const station = new PrintStation({
    isEnabled: () => isEnabled,
    stationId: 'kasa',
    db,
    client,
    orders,
    kitchenTickets: { makeWaiting: () => stationsRead, roundBegins: () => {} },
    queue,
  });
  const events: StationJob[] = [];
  station.on('job', (job) => events.push(job));
  return { station, seen, events, db };
}

// The second `handle` finds the id already remembered, since that happens before the first one
// waits for anything. It answers `null` and sends no claim of its own.
test('a phone gets its receipt and tickets once, and hears of it', async () => {
  const { station, seen, events } = aTill();
  const push = request({ docs: ['receipt', 'kitchen'] });

  expect(await Promise.all([station.handle(push), station.handle(push)])).toEqual([
    { status: 'printed' },
    null,
  ]);

  expect(seen).toEqual({
    requests: [
      'POST /print-requests/request%2F1/claim',
      `GET /orders/${order.id}`,
      'POST /print-requests/request%2F1/ack',
    ],
    acks: [{ status: 'printed' }],
    tickets: ['all'],
  });
  const job = { requestId: 'request/1', orderId: order.id, dailyNumber: 42, tableName: 'Bahçe 3' };
  expect(events).toEqual([
    { ...job, requestedByName: 'Elif', phase: 'printing' },
    { ...job, requestedByName: 'Elif', phase: 'printed' },
  ]);
});

const noPrinter = async () => {
  throw new PrintError('no printer is set up');
};

// An omitted `tickets` means that `printKitchen` wasn't reached. The receipt is printed for
// requests that name only the kitchen too, so a missing printer shows up there as
// `print.no_printer`. If the receipt succeeds and the tickets don't, the answer is a plain failure
// without a key. A `roundId` that matches no line gives an empty list of lines, which counts as
// printed.
test.each<{
  name: string;
  till: Circumstances;
  push?: Partial<PrintRequestedPush>;
  answer: object;
  tickets?: (string[] | 'all')[];
}>([
  {
    name: 'the printer is not set up',
    till: { print: noPrinter },
    push: { docs: ['kitchen'] },
    answer: { status: 'failed', errorKey: 'print.no_printer' },
    tickets: ['all'],
  },
  {
    name: 'the order is unknown here and in the cloud',
    till: { orderInCloud: null },
    push: { docs: ['receipt', 'kitchen'] },
    answer: { status: 'failed', errorKey: 'print.not_found' },
  },
  {
    name: 'the cloud did not send the order, but this till has it',
    till: { orderInCloud: null, orderOnDevice: order },
    answer: { status: 'printed' },
  },
  {
    name: 'the kitchen gets no tickets because the order could not be read',
    till: { orderInCloud: null, orderOnDevice: order },
    push: { docs: ['kitchen'] },
    answer: { status: 'failed' },
  },
  {
    name: 'the kitchen gets no tickets because they could not be made',
    till: { rendersTickets: false },
    push: { docs: ['kitchen'] },
    answer: { status: 'failed' },
  },
  {
    name: 'the receipt could not be made',
    till: { rendersReceipt: false },
    push: { docs: ['receipt', 'kitchen'] },
    answer: { status: 'failed' },
    tickets: ['all'],
  },
  {
    name: "a table's later round",
    till: {},
    push: { docs: ['kitchen'], roundId: lineIds[1] },
    answer: { status: 'printed' },
    tickets: [lineIds.slice(1)],
  },
  {
    name: 'a round that was removed meanwhile',
    till: {},
    push: { docs: ['kitchen'], roundId: order.id },
    answer: { status: 'printed' },
    tickets: [[]],
  },
])('the phone is told the truth: $name', async ({ till, push, answer, tickets = [] }) => {
  const { station, seen } = aTill(till);
  expect(await station.handle(request(push))).toEqual(answer);
  expect(seen.acks).toEqual([answer]);
  expect(seen.tickets).toEqual(tickets);
});

/**
 * Status 0 is retried every two seconds, so thirty of them last 60 seconds.
 */
const MINUTE_WITHOUT_LINE = Array<number>(30).fill(0);

test.each([
  { name: 'a known order does not wait', orderOnDevice: order, atOnce: ['printing'] },
  { name: 'an order that this till has never seen does', orderOnDevice: null, atOnce: [] },
])('without a line, tickets wait; the receipt of $name', async ({ orderOnDevice, atOnce }) => {
  // Copied because both cases use the same array, and the first would leave it empty for the
  // second.
  const { station, seen, events } = aTill({ readings: [...MINUTE_WITHOUT_LINE], orderOnDevice });
  const answer = station.handle(request({ docs: ['kitchen'] }));
  // After ten seconds the station stops waiting for the order. A known one is printed from the
  // till's copy, while an unknown one still needs the reading, which succeeds at 60 seconds.
  // Tickets wait for it in both cases.
  await vi.advanceTimersByTimeAsync(10_000);
  expect([events.map(({ phase }) => phase), seen.tickets]).toEqual([atOnce, []]);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toEqual({ status: 'printed' });
  expect([events.map(({ phase }) => phase), seen.tickets]).toEqual([['printing', 'printed'], ['all']]);
});

test('a request is claimed once the line is back, unless another till has won', async () => {
  // One 503 and thirty zeros are 31 failures, two seconds apart. The 31st request goes out at 60
  // seconds and the successful one at 62, hence the check a millisecond before.
  const patient = aTill({ claims: [503, ...MINUTE_WITHOUT_LINE, 200] });
  const printed = patient.station.handle(request());
  await vi.advanceTimersByTimeAsync(61_999);
  expect(patient.seen.requests).toHaveLength(31);
  await vi.advanceTimersByTimeAsync(1);
  expect(await printed).toEqual({ status: 'printed' });

  // A 409 is final: only 0 and statuses from 500 up are tried again.
  const late = aTill({ claims: [409] });
  expect(await late.station.handle(request())).toBeNull();
  expect(late.seen.requests).toHaveLength(1);
  expect(late.events).toEqual([]);

  const off = aTill({ isEnabled: false });
  expect(await off.station.handle(request())).toBeNull();
  expect(off.seen.requests).toEqual([]);
});

// Either half can keep the answer back. In the first case the job stays at printing; in the second
// the receipt comes out but the tickets aren't made, so 'printed' isn't announced either.
test.each([
  { name: 'a receipt', till: { print: () => new Promise<void>(() => {}) } },
  { name: "the kitchen's ticket", till: { stationsRead: new Promise<void>(() => {}) } },
])('$name that still waits after ten minutes is not answered for', async ({ till }) => {
  const { station, seen, events } = aTill(till);
  const answer = station.handle(request({ docs: ['kitchen'] }));
  // Both time limits start at once, as the claim and the reading succeed without a wait. One
  // millisecond before the end, the request is still open.
  await vi.advanceTimersByTimeAsync(10 * 60_000 - 1);
  expect(seen.tickets).toEqual(['all']);
  await vi.advanceTimersByTimeAsync(1);

  expect(await answer).toBeNull();
  expect(seen.acks).toEqual([]);
  expect(events.map(({ phase }) => phase)).toEqual(['printing']);
});

test('quitting ends a request without a word', async () => {
  const { station, seen, db } = aTill({ orderOnDevice: order });
  const answer = station.handle(request());
  // Closes the database while the claim is under way. Queuing the receipt then throws, `#attempt`
  // passes the error on because the till is no longer running, and `handle` turns it into `null`
  // without logging.
  db.close();

  expect(await answer).toBeNull();
  expect(seen.acks).toEqual([]);
  expect(console.error).not.toHaveBeenCalled();
});
