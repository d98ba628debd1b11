/*
 * Runs the till's background work on real service objects, with an in-memory database, a loopback
 * cloud and a fake shell around them. Before a test, a till is opened, pointed at that cloud and
 * signed in; the test then changes answers or the clock and looks at orders, print jobs and
 * requests. The clock `now` is apart from the faked intervals: `pass` moves both, while adding to
 * `now` alone is a jump without a tick. Calling `openTill` again stands for a restart.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type LocalDb, openLocalDb } from '@service/local-db';
import type { World } from '@service/world';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { FakeShell } from '@shell/shell.fake';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startCloud } from '../../../practice-cloud/cloud';
import { PRACTICE_USER } from '../../../practice-cloud/core/accounts';
import { anOrder } from '../../../tests/fixtures/order';
import { accessTokenUntil, type LoopbackCloud, openLoopbackCloud } from './cloud/cloud.fake';
import { startLiveData } from './live-data';
import { buildServiceObjects, type ServiceObjects } from './service-objects';

const EVENING = Date.parse('2026-12-22T17:00:00.000Z');
const HOUR_MS = 3_600_000;
const user = { id: '1', name: 'Ayşe', role: 'OWNER', restaurantId: 'kadıköy' };

let folder: string;
let db: LocalDb;
let cloud: LoopbackCloud;
let now: number;
let objects: ServiceObjects;
let stop = () => {};

beforeEach(async () => {
  for (const level of ['info', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  // Has to come before `openTill`, so that startLiveData gets the faked setInterval. Timeouts stay
  // real, as the loopback cloud needs real time to answer.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  folder = mkdtempSync(join(tmpdir(), 'pos-live-'));
  db = openLocalDb(':memory:');
  now = EVENING;
  const signedIn = () => ({
    status: 200,
    body: { accessToken: accessTokenUntil(now + HOUR_MS), refreshToken: 'yenile', user },
  });
  cloud = await openLoopbackCloud({ '/auth/staff/login': signedIn, '/auth/refresh': signedIn });
  openTill();
  objects.settings.set({ ...objects.settings.get(), serverUrl: cloud.url });
  await objects.session.login('ayse', 'parola', true);
});
afterEach(() => {
  // The till goes first: its queue and flush loop must not reach for a closed database.
  stop();
  db.close();
  cloud.close();
  rmSync(folder, { recursive: true });
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * New objects over the same database and folder: what was stored there outlives the restart, what
 * the old objects held in memory does not.
 */
function openTill() {
  stop();
  const shell = Object.assign(new FakeShell(), { dataFolder: folder });
  objects = buildServiceObjects({ shell, now: () => now, packaged: false } as unknown as World, db, () => {});
  stop = startLiveData(objects, () => now);
}

/**
 * The clock moves before the intervals fire, so a tick sees the time at the end of the step. A
 * step of 15,000 ms makes one ordinary watch tick.
 */
function pass(milliseconds: number) {
  now += milliseconds;
  vi.advanceTimersByTime(milliseconds);
}

const numbers = () =>
  objects.orders.listToday().map(({ order, provisional }) => [order.dailyNumber, provisional]);

test('a till that was started before the internet was back signs in when it is, and prints what came', async () => {
  const { '/auth/refresh': renew } = cloud.answers;
  cloud.answers['/auth/refresh'] = () => 'cut';
  openTill();
  expect(await objects.session.restore()).toBe(null);
  pass(15_000);
  expect(await objects.session.restore()).toBe(null);
  // It is 17:00:15 here: one order was accepted at 16:59:15, before the first sign-in at 17:00:00,
  // the other just now. A receipt is expected for the second alone.
  const times = [now - 60_000, now].map((time) => new Date(time).toISOString());
  const [earlier, missed] = times.map((time, index) => {
    const id = anOrder().id.slice(0, -1) + index;
    return anOrder({ id, channel: 'GETIR', status: 'READY', createdAt: time, acceptedAt: time });
  });

  cloud.answers['/auth/refresh'] = renew!;
  cloud.answers['/orders?date=2026-12-21'] = () => ({ status: 200, body: [] });
  cloud.answers['/orders?date=2026-12-22'] = () => ({ status: 200, body: [earlier, missed] });
  const told = vi.fn();
  objects.session.on('changed', told);
  pass(15_000);
  await vi.waitFor(() => expect(told).toHaveBeenCalledExactlyOnceWith(user));
  await objects.orders.refreshToday();
  expect(objects.queue.listJobs()).toMatchObject([{ docType: 'receipt', orderId: missed!.id }]);
});

test('a mistyped server address gets nothing of the session, which goes on when it is put right', async () => {
  const other = await openLoopbackCloud({});
  const setServer = (serverUrl: string) => objects.settings.set({ ...objects.settings.get(), serverUrl });
  // The address changes while the request is under way, and the 401 arrives after that. A renewal
  // or second try that followed the settings would take the tokens to the other server.
  cloud.answers['/expenses'] = () => {
    setServer(other.url);
    return { status: 401 };
  };
  expect(await objects.client.request('GET', '/expenses')).toMatchObject({ ok: false });
  expect(objects.session.getUser()).toBe(null);
  await objects.client.request('GET', '/expenses');
  expect(other.paths()).toContain('/expenses');
  expect(JSON.stringify(other.requests)).not.toMatch(/bearer|yenile/i);

  setServer(cloud.url);
  await vi.waitFor(() => expect(objects.session.getUser()).toEqual(user));
  other.close();
});

test('menu, stations and customers are read once at a sign-in, and for nobody else', async () => {
  const practice = await startCloud();
  const lists: string[] = [];
  practice.app.server.on('request', ({ url }) => {
    if (/^\/(menu|kitchen\/stations|customers\/snapshot)$/.test(url ?? '')) lists.push(url!);
  });
  const { accessToken: token } = practice.sessions.issue({
    userId: '1',
    restaurantId: practice.restaurant.id,
  });
  const callerId = { serverUrl: practice.address, token };
  const connected = vi.fn();
  const settled = () => objects.client.request('GET', '/orders?date=2026-12-22');
  objects.feed.on('connect', connected);

  objects.settings.set({ ...objects.settings.get(), serverUrl: practice.address, callerId });
  await vi.waitFor(() => expect(connected).toHaveBeenCalledTimes(1), 8000);
  await settled();
  expect(lists).toEqual([]);

  // On its way when the feed connects.
  practice.faults.set('GET /menu', { lateMs: 500 });
  // The sign-in starts three readings and connects the feed a second time. With the menu 500 ms
  // late, that connect finds a reading still open and has to wait for its result instead of asking
  // again.
  await objects.session.login(PRACTICE_USER.username, PRACTICE_USER.password);
  await vi.waitFor(() => expect(connected).toHaveBeenCalledTimes(2), 8000);
  await vi.waitFor(() => expect(objects.menu.getCached()).not.toBe(null), 8000);
  await settled();
  expect(lists.splice(0).sort()).toEqual(['/customers/snapshot', '/kitchen/stations', '/menu']);

  // Only what didn't come is read again.
  await objects.session.logout();
  const fail = { status: 502, message: 'bad_gateway' };
  for (const call of ['GET /menu', 'GET /kitchen/stations']) practice.faults.set(call, { fail, times: 1 });
  await objects.session.login(PRACTICE_USER.username, PRACTICE_USER.password);
  // Three readings at the sign-in, and two again at the feed's connect because they failed: 3 + 2
  // = 5.
  await vi.waitFor(() => expect(lists).toHaveLength(5), 8000);
  await settled();
  expect(lists.sort()).toEqual([
    '/customers/snapshot',
    '/kitchen/stations',
    '/kitchen/stations',
    '/menu',
    '/menu',
  ]);
  await practice.close();
});

test.each([
  { name: 'fast', wrongBy: 24 * HOUR_MS },
  { name: 'slow', wrongBy: -24 * HOUR_MS },
])('a clock that was a day $name is noticed when it is put right', async ({ wrongBy }) => {
  now = EVENING + wrongBy;
  // This tick takes in the wrong day before the listener is added, so the next one counts as
  // ordinary.
  pass(15_000);
  cloud.answers['/orders?date=2026-12-22'] = () => ({ status: 200, body: [anOrder()] });
  const changed = vi.fn();
  objects.localOrders.on('changed', changed);
  pass(15_000);
  expect([changed.mock.calls.length, numbers()]).toEqual([0, []]);

  now -= wrongBy;
  // After the fast clock the tick finds -86,385,000 ms gone by, 86,400,000 away from the expected
  // 15,000 and far over the 60,000 let pass. The event is sent within the tick, so it is counted
  // at once; the order follows with the cloud's answer.
  pass(15_000);
  expect(changed).toHaveBeenCalledOnce();
  await vi.waitFor(() => expect(numbers()).toEqual([[42, false]]));
});

/**
 * What a row leaves out is filled in by the test: asleep, on 2026-12-22, PREPARING, with one
 * receipt.
 */
type Absence = {
  name: string;
  minutes: number;
  isAwake?: boolean;
  /**
   * The day it is after the absence, whose list brings the order: 17:00 plus 14 hours is 07:00 on
   * the 23rd.
   */
  day?: string;
  status?: OrderStatus;
  papers?: number;
};
test.each<Absence>([
  { name: 'twenty minutes of sleep', minutes: 20 },
  { name: 'three hours of sleep', minutes: 180 },
  { name: 'two hours of sleep, when its food has left', minutes: 120, status: 'ON_THE_WAY', papers: 0 },
  {
    name: 'two hours without a line, when its food has left',
    minutes: 120,
    status: 'ON_THE_WAY',
    isAwake: true,
  },
  { name: 'a night of sleep', minutes: 14 * 60, day: '2026-12-23', papers: 0 },
  { name: 'a clock that was a day slow', minutes: 24 * 60, day: '2026-12-23', papers: 0 },
])('an order that has gone on is printed after $name: $papers', async (example) => {
  const { minutes, isAwake, day = '2026-12-22', status = 'PREPARING', papers = 1 } = example;
  for (const date of ['2026-12-21', '2026-12-22', '2026-12-23']) {
    cloud.answers[`/orders?date=${date}`] = () => ({ status: 200, body: [] });
  }
  await objects.orders.refreshToday();
  // Awake, four ticks of 15 seconds make a minute, so 120 minutes are 480 ticks. Asleep, the clock
  // jumps and no interval fires.
  if (isAwake) for (let quarter = 0; quarter < minutes * 4; quarter++) pass(15_000);
  else now += minutes * 60_000;
  const order = anOrder({
    channel: 'GETIR',
    status,
    orderDate: day,
    createdAt: new Date(now - 60_000).toISOString(),
    acceptedAt: new Date(now - 50_000).toISOString(),
  });
  cloud.answers[`/orders?date=${day}`] = () => ({ status: 200, body: [order] });
  await objects.orders.refreshToday();
  expect(numbers()).toEqual([[42, false]]);
  expect(objects.queue.listJobs().filter(({ docType }) => docType === 'receipt')).toHaveLength(papers);
});

test.each([
  { till: 'was restarted', sleptMinutes: 0, offMinutes: 20, prints: ['PREPARING', 'READY'] },
  { till: 'slept and was then restarted', sleptMinutes: 60, offMinutes: 20, prints: ['PREPARING'] },
  { till: 'was closed until the evening', sleptMinutes: 0, offMinutes: 80, prints: [] },
])('orders that came since the line went down print when the till $till: $prints', async (example) => {
  const { sleptMinutes, offMinutes, prints } = example;
  cloud.answers['/orders?date=2026-12-21'] = () => ({ status: 200, body: [] });
  cloud.answers['/orders?date=2026-12-22'] = () => ({ status: 200, body: [] });
  await objects.orders.refreshToday();
  pass(15_000);
  // Accepted at 17:00:15. The second and third till both open again at 18:20:30, but the second
  // one was still running at 18:00:30, so the gap before its restart is 20 minutes and not 80.
  const acceptedAt = new Date(now).toISOString();
  const taken = (['PREPARING', 'READY'] as const).map((status, index) => {
    const id = anOrder().id.slice(0, -1) + index;
    return anOrder({ id, channel: 'GETIR', status, createdAt: acceptedAt, acceptedAt });
  });
  now += sleptMinutes * 60_000;
  pass(15_000);

  stop();
  now += offMinutes * 60_000;
  cloud.answers['/orders?date=2026-12-22'] = () => ({ status: 200, body: taken });
  openTill();
  await objects.session.restore();
  await objects.orders.refreshToday();
  const receipts = objects.queue.listJobs().filter(({ docType }) => docType === 'receipt');
  expect(taken.filter(({ id }) => receipts.some(({ orderId }) => orderId === id))).toMatchObject(
    prints.map((status) => ({ status })),
  );
});

test('an order that another till cancels before this one hears of its delivery stays cancelled', async () => {
  const taken = { ...anOrder(), status: 'NEW' as const, updatedAt: new Date(now - HOUR_MS).toISOString() };
  const cancelled = { ...taken, status: 'CANCELLED' as const, updatedAt: new Date(now).toISOString() };
  objects.localOrders.insertPending(taken, 7);
  objects.outbox.enqueueMutation('order.create', { clientGeneratedId: taken.id });
  // The push is taken in while the answer is being made, so the cancelled copy is there before the
  // older NEW one comes back. Its `updatedAt` is an hour later, by which the two can be told
  // apart.
  cloud.answers['/orders'] = () => {
    objects.orders.takePush(cancelled);
    return { status: 201, body: taken };
  };
  cloud.answers['/orders?date=2026-12-22'] = () => ({ status: 200, body: [cancelled] });
  await objects.outbox.flushNow();
  await vi.waitFor(() => expect(objects.orders.listToday()[0]?.order.status).toBe('CANCELLED'));
});

test('an order whose answer could not be read gets its number from the next reading', async () => {
  const taken = { ...anOrder(), updatedAt: new Date(now - HOUR_MS).toISOString() };
  objects.localOrders.insertPending(anOrder(), 7);
  objects.outbox.enqueueMutation('order.create', { clientGeneratedId: taken.id });
  // The cloud has accepted the order, but a body with nothing but an id is no order to store. The
  // local copy keeps its provisional number until the delivery sets off a reading of today's list.
  cloud.answers['/orders'] = () => ({ status: 201, body: { id: taken.id } });
  cloud.answers['/orders?date=2026-12-22'] = () => ({ status: 200, body: [taken] });
  expect(numbers()).toEqual([[42, true]]);
  await objects.outbox.flushNow();
  await vi.waitFor(() => expect(numbers()).toEqual([[42, false]]));
});
