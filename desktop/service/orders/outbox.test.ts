/*
 * Runs the outbox against a cloud on the loopback and a database in a temporary folder, so
 * requests, rows and order states are all real. A test queues orders, sets how the cloud answers,
 * flushes, and then compares what was sent with the local states and the status. The cloud,
 * folder, till and list of announcements are made anew before each test, and some tests swap the
 * cloud's answers or reopen the till midway.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type LoopbackCloud, openLoopbackCloud } from '@service/app/cloud/cloud.fake';
import type { SyncStatus } from '@shared/device/sync-status';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import { openTill } from './till.fake';

/**
 * Swaps the last three characters for the number, so 7 gives an id ending in 007. Numbers up to
 * 999 keep the length of the id.
 */
const idOf = (number: number) => anOrder().id.slice(0, -3) + String(number).padStart(3, '0');
const orderOf = (body: unknown) => (body as { clientGeneratedId: string }).clientGeneratedId;
/**
 * Echoes the id it was sent, so that reconciling the answer reaches the same local order.
 */
const accept = ({ body }: { body: unknown }) => ({ status: 201, body: anOrder({ id: orderOf(body) }) });

let cloud: LoopbackCloud;
let folder: string;
let till: ReturnType<typeof openTill>;
let announced: SyncStatus[];
beforeEach(async () => {
  cloud = await openLoopbackCloud({ '/orders': accept });
  folder = mkdtempSync(join(tmpdir(), 'pos-outbox-'));
  till = openTill(folder, cloud.url);
  announced = [];
  till.outbox.on('changed', (status) => announced.push(status));
});
afterEach(() => {
  cloud.close();
  // Closed before its folder is removed, since some systems won't delete a file that is open.
  till.db.close();
  rmSync(folder, { recursive: true });
  vi.restoreAllMocks();
});

function queue(count: number) {
  for (let number = 1; number <= count; number += 1) {
    // Gives each row its own creation time. With equal times the row's id would decide the order
    // of sending, not the order of queueing.
    till.state.now += 1;
    till.outbox.enqueueMutation('order.create', { clientGeneratedId: idOf(number) });
    till.localOrders.insertPending(anOrder({ id: idOf(number) }), number);
  }
}
const sent = () => cloud.requests.map(({ body }) => orderOf(body));
const states = (count: number) =>
  Array.from({ length: count }, (_, index) => till.localOrders.get(idOf(index + 1))?.syncState);

test('orders are sent oldest first, a hundred in a pass, and an order twice in the queue once', async () => {
  // One more than a pass takes, so the last order has to wait for the second flush.
  queue(101);
  // The order's id is the row's unique key, so this insert does nothing. A second row would make
  // 102 requests in the end, not 101.
  till.outbox.enqueueMutation('order.create', { clientGeneratedId: idOf(1) });

  await till.outbox.flushNow();
  expect(sent()).toEqual(Array.from({ length: 100 }, (_, index) => idOf(index + 1)));

  await till.outbox.flushNow();
  expect(sent()).toHaveLength(101);
  expect(till.outbox.status()).toMatchObject({ online: true, pendingCount: 0, lastError: null });
});

test.each([
  {
    name: 'a refusal sets its own order aside and the others go on',
    answer: { status: 422, body: { message: 'orders.invalid_item' } },
    states: ['synced', 'failed', 'synced'],
    status: { online: true, lastError: null, failedCount: 1 },
  },
  {
    name: 'a cloud in trouble gets no more',
    answer: { status: 503, body: { message: '' } },
    states: ['synced', 'pending', 'pending'],
    status: { online: true, lastError: 'common.serverError', failedCount: 0 },
  },
  {
    name: 'a gateway that finds no cloud behind it refuses nothing',
    answer: { status: 404, body: '404 page not found' },
    states: ['synced', 'pending', 'pending'],
    status: { online: true, lastError: 'common.serverError', failedCount: 0 },
  },
  {
    name: 'a lost answer says nothing about the order',
    answer: 'cut' as const,
    states: ['synced', 'pending', 'pending'],
    status: { online: false, lastError: 'common.networkError', failedCount: 0 },
  },
  {
    name: 'a success without a word of the order took nothing: it may be of whoever stands in between',
    answer: { status: 200 },
    states: ['synced', 'pending', 'pending'],
    status: { online: true, lastError: 'common.serverError', failedCount: 0 },
  },
  {
    name: 'an answer that can not be read still took the order',
    answer: { status: 201, body: {} },
    states: ['synced', 'synced', 'synced'],
    status: { online: true, lastError: null, failedCount: 0 },
  },
])('$name', async ({ answer, states: expected, status }) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  queue(3);
  // Only the second order gets the answer under test. The first shows that sending worked before
  // it, and the third shows whether the pass went on: synced if it did, pending if it stopped.
  cloud.answers['/orders'] = (request) => (orderOf(request.body) === idOf(2) ? answer : accept(request));

  await till.outbox.flushNow();

  expect(states(3)).toEqual(expected);
  expect(announced.at(-1)).toEqual(till.outbox.status());
  expect(till.outbox.status()).toMatchObject(status);
});

test('after a refused sign-in nothing is sent until somebody signs in again', async () => {
  queue(2);
  cloud.answers['/orders'] = () => ({ status: 401 });
  await till.outbox.flushNow();
  await till.outbox.flushNow();
  // One request for two orders and two flushes: the 401 ended the first pass, and the pause kept
  // the second from sending.
  expect([sent().length, till.outbox.status().lastError]).toEqual([1, 'sync.unauthorized']);

  cloud.answers['/orders'] = accept;
  // Lifts the pause and starts a flush by itself; the next line joins that one and waits for it.
  till.outbox.kick();
  await till.outbox.flushNow();
  expect(states(2)).toEqual(['synced', 'synced']);
});

test('a sign-in during a request that is then refused is not forgotten', async () => {
  queue(1);
  cloud.answers['/orders'] = () => {
    cloud.answers['/orders'] = accept;
    // Asks for another pass while the request is still open. The outbox sees that when the 401
    // arrives and doesn't pause, so the same flush sends the order again.
    till.outbox.kick();
    return { status: 401 };
  };
  await till.outbox.flushNow();
  expect(states(1)).toEqual(['synced']);
});

test('asking twice during a flush makes one more pass after it, not two and none beside it', async () => {
  queue(1);
  let running = 0;
  const together: number[] = [];
  cloud.answers['/orders'] = async () => {
    running += 1;
    together.push(running);
    // Two requests for a pass set one flag, so they add one pass and not two.
    if (together.length === 1) for (let asked = 0; asked < 2; asked += 1) void till.outbox.flushNow();
    // Holds the request open long enough for a flush beside it to be seen as a 2 in the list.
    await new Promise((resolve) => setTimeout(resolve, 10));
    running -= 1;
    // Leaves the order pending, so that the extra pass has something to send.
    return { status: 503 };
  };

  await till.outbox.flushNow();

  // Two requests, each alone. A third pass would add another 1.
  expect(together).toEqual([1, 1]);
});

test('a failed order waits for staff, who send it again or give it up', async () => {
  queue(2);
  // Unlike the plain text 404 of a gateway, this one names a reason, so it counts as a refusal and
  // the pass goes on to the second order.
  cloud.answers['/orders'] = () => ({ status: 404, body: { message: 'orders.customer_not_found' } });
  await till.outbox.flushNow();
  const [first, second] = till.outbox.status().failed;
  expect(first).toEqual({
    outboxId: expect.any(String),
    orderId: idOf(1),
    provisionalNumber: 1,
    errorKey: 'orders.customer_not_found',
  });

  till.outbox.discard(second!.outboxId);
  // The refused order still counts as unresolved, the one given up no longer does.
  expect([states(2), till.outbox.unresolvedCount()]).toEqual([['failed', 'discarded'], 1]);

  cloud.answers['/orders'] = accept;
  till.outbox.retry();
  await till.outbox.flushNow();
  // The slice skips the two refused requests: only the first order goes out again.
  expect([states(2), sent().slice(2)]).toEqual([['synced', 'discarded'], [idOf(1)]]);

  announced = [];
  // Nothing has failed any more, so neither a retry nor giving up a settled order changes a row or
  // announces anything.
  till.outbox.retry();
  till.outbox.discard(second!.outboxId);
  till.outbox.discard(first!.outboxId);
  expect(announced).toEqual([]);
});

test('a damaged row is named, and giving it up ends its order too', async () => {
  queue(1);
  // Breaks the JSON but leaves the row's key, by which giving it up still finds the order although
  // the failure can't name it.
  till.db.exec("UPDATE outbox SET payload_json = '{'");
  await till.outbox.flushNow();
  const [failure] = till.outbox.status().failed;
  expect(failure).toMatchObject({ orderId: '', provisionalNumber: null, errorKey: 'sync.corrupt_payload' });

  till.outbox.discard(failure!.outboxId);

  expect([sent(), states(1)]).toEqual([[], ['discarded']]);
});

test('the program may end while an order is on its way: the next start sends it again', async () => {
  queue(1);
  cloud.answers['/orders'] = (request) => {
    // Closes the database while the request is open, as quitting does. The answer can't be stored,
    // and the second flush ends before it reads a row.
    till.db.close();
    return accept(request);
  };
  await till.outbox.flushNow();
  await till.outbox.flushNow();

  cloud.answers['/orders'] = accept;
  // The same folder brings the row back, still unsettled. The new till also takes the old one's
  // place for the cleanup.
  till = openTill(folder, cloud.url);
  expect(states(1)).toEqual(['pending']);
  await till.outbox.flushNow();
  // The cloud got the same id twice, which is how it can tell that both are one order.
  expect([states(1), sent()]).toEqual([['synced'], [idOf(1), idOf(1)]]);
});
