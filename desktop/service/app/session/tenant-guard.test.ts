/*
 * Runs TenantGuard against a fresh in-memory database for each test, so its SQL and its
 * transaction really execute. The tests store orders in a chosen state, ask who may enter, and
 * count what the tables hold afterwards. The last two keep a promise open by hand, to look at the
 * guard while an order is being created or a switch is running.
 */
import { openLocalDb } from '@service/local-db';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { TenantGuard } from './tenant-guard';

let db: ReturnType<typeof openLocalDb>;
let guard: TenantGuard;
beforeEach(() => {
  db = openLocalDb(':memory:');
  guard = new TenantGuard(db);
});
afterEach(() => db.close());

const time = '2026-10-06T20:50:00.000Z';
/**
 * The insert leaves synced_at and discarded_at null, and pendingCount counts such rows; another
 * state stamps the column of that name. So a 'failed_at' order still counts as unsent, a
 * 'synced_at' one doesn't.
 */
const storeOrder = (id: string, state: 'pending' | 'failed_at' | 'synced_at' | 'discarded_at') => {
  db.prepare(
    `INSERT INTO outbox (id, kind, payload_json, idempotency_key, created_at) VALUES (?, '', '', ?, ?)`,
  ).run(id, id, time);
  if (state !== 'pending') db.prepare(`UPDATE outbox SET ${state} = ? WHERE id = ?`).run(time, id);
  db.prepare(
    `INSERT INTO orders_local (id, order_date, status, sync_state, payload_json, created_at, updated_at)
      VALUES (?, '', 'NEW', 'pending', '', '', '')`,
  ).run(id);
};
const rows = () =>
  ['outbox', 'orders_local', 'menu_cache', 'customers_cache'].map((table) =>
    db.prepare(`SELECT count(*) FROM ${table}`).pluck().get(),
  );

test('the first restaurant finds everything as it is', () => {
  storeOrder('1', 'pending');
  expect([guard.current(), guard.canEnter('kadıköy'), guard.enter('kadıköy')]).toEqual([null, true, false]);
  expect([guard.current(), ...rows()]).toEqual(['kadıköy', 1, 1, 0, 0]);
});

test('staff of the same restaurant get in when nothing can be written', () => {
  guard.enter('kadıköy');
  // SQLite now refuses writes, so enter would throw if it got as far as its INSERT OR REPLACE.
  db.pragma('query_only = ON');
  expect(guard.enter('kadıköy')).toBe(false);
});

test.each(['pending', 'failed_at'] as const)('an order that is %s keeps other restaurants out', (state) => {
  guard.enter('kadıköy');
  storeOrder('1', state);
  expect([guard.canEnter('kadıköy'), guard.canEnter('beşiktaş')]).toEqual([true, false]);
});

test('another restaurant wipes the data of the first, and nothing else', () => {
  guard.enter('kadıköy');
  storeOrder('1', 'synced_at');
  storeOrder('2', 'discarded_at');
  db.exec(`
    INSERT INTO menu_cache VALUES ('menu', '', '');
    INSERT INTO customers_cache VALUES ('1', '', '', '', '');
    INSERT INTO settings VALUES ('printer', '{}'), ('ops', '{"autoAcceptPlatform": true}')`);

  expect([guard.canEnter('beşiktaş'), guard.enter('beşiktaş')]).toEqual([true, true]);

  expect([guard.current(), ...rows()]).toEqual(['beşiktaş', 0, 0, 0, 0]);
  // The 'ops' settings go with the restaurant, while the printer row stays with the computer.
  expect(db.prepare("SELECT key FROM settings WHERE key IN ('printer', 'ops')").pluck().all()).toEqual([
    'printer',
  ]);
});

test('a damaged record of the restaurant counts as none', () => {
  // The text lacks its closing quote, so current() gives null. With no earlier restaurant known,
  // the pending order blocks nobody and enter wipes nothing.
  db.exec(`INSERT INTO settings VALUES ('session.restaurantId', '"kadı')`);
  storeOrder('1', 'pending');
  expect([guard.current(), guard.canEnter('beşiktaş'), guard.enter('beşiktaş')]).toEqual([null, true, false]);
  expect(guard.current()).toBe('beşiktaş');
});

test('an order being created keeps other restaurants out until it is stored or refused', async () => {
  guard.enter('kadıköy');
  let fail = (_: Error) => {};
  const creating = guard.createOrder(
    () =>
      new Promise((_, reject) => {
        fail = reject;
      }),
  );
  // The order has no outbox row yet: pendingCount is 0 rows plus 1 order in hand.
  expect([guard.canEnter('kadıköy'), guard.canEnter('beşiktaş')]).toEqual([true, false]);

  fail(new Error('no reply'));

  await expect(creating).rejects.toThrow('no reply');
  expect(guard.canEnter('beşiktaş')).toBe(true);
});

test.each([
  { name: 'is created when the restaurant stayed', enters: 'kadıköy', created: ['order'], outcome: 'order' },
  { name: 'is not begun when it changed', enters: 'beşiktaş', created: [], outcome: null },
])('an order that arrives during a switch $name', async ({ enters, created, outcome }) => {
  guard.enter('kadıköy');
  let answer = () => {};
  const answered = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // The guard notes the switch before its first wait, so the order below finds it running and
  // waits too.
  const switching = guard.switchRestaurant(async () => {
    await answered;
    return guard.canEnter(enters) && guard.enter(enters);
  });
  const orders: string[] = [];
  const creating = guard.createOrder(async () => {
    orders.push('order');
    return 'order';
  });
  await Promise.resolve();
  expect(orders).toEqual([]);

  answer();

  // createOrder compares the restaurant before and after its wait: kadıköy to kadıköy runs the
  // order, kadıköy to beşiktaş gives null.
  expect(await creating).toBe(outcome);
  expect(await switching).toBe(enters !== 'kadıköy');
  expect(orders).toEqual(created);
});
