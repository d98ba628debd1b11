/*
 * Checks the order store against a real SQLite file, so that its SQL and its kept list are tested
 * together. A fresh database in a temporary folder serves each test, under a clock that stands
 * still, and a listener counts the announcements of a change. The tests write orders as the
 * cloud's or as this computer's own, then look at what the store answers, what it holds and
 * whether it announced anything.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type LocalDb, openLocalDb } from '@service/local-db';
import type { OrderDto } from '@shared/domain/orders/order';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import { LocalOrdersStore } from './local-orders';

const DAY = '2026-12-22';
/**
 * Differs from the fixture's id in the last two characters only: 7 gives an id that ends in 07. Up
 * to 99 the ids sort like their numbers, which the expected lists rely on, as id breaks a tie in
 * created_at.
 */
const idOf = (number: number) => anOrder().id.slice(0, -2) + String(number).padStart(2, '0');

let folder: string;
let db: LocalDb;
let orders: LocalOrdersStore;
let changes = 0;
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'pos-local-orders-'));
  db = openLocalDb(join(folder, 'test.db'));
  orders = new LocalOrdersStore(db, () => Date.parse('2026-12-22T17:00:00.000Z'));
  changes = 0;
  orders.on('changed', () => {
    changes += 1;
  });
});
afterEach(() => {
  // Closed before the folder goes, since Windows refuses to delete a file that is still open.
  db.close();
  rmSync(folder, { recursive: true });
});

test('a provisional number follows the highest of the day, and none is ever given twice', () => {
  // Over no rows, max() gives null for both columns, which counts as 0, and 0 + 1 is 1.
  expect(orders.nextProvisionalNumber(DAY)).toBe(1);
  orders.upsertSynced(anOrder({ id: idOf(1), dailyNumber: 47 }));
  orders.upsertSynced(anOrder({ id: idOf(2), dailyNumber: 90, orderDate: '2026-12-21' }));
  orders.insertPending(anOrder({ id: idOf(3) }), 5);
  // The 90 belongs to the day before and doesn't count, so it is max(47, 5) + 1.
  expect(orders.nextProvisionalNumber(DAY)).toBe(48);

  orders.insertPending(anOrder({ id: idOf(4) }), 48);
  orders.setSyncState(idOf(4), 'discarded');
  // Discarding changes the state and keeps the row, so its 48 still counts: max(47, 48) + 1.
  expect(orders.nextProvisionalNumber(DAY)).toBe(49);

  // The cloud counts on its own; what was on paper still counts.
  orders.reconcile(anOrder({ id: idOf(3), dailyNumber: 12 }));
  // Reconciling writes 12 as the daily number and leaves the provisional 5 in its own column. The
  // highest are still 47 and 48.
  expect([orders.getProvisionalNumber(idOf(3)), orders.nextProvisionalNumber(DAY)]).toEqual([5, 49]);
});

test.each(['pending', 'failed', 'discarded'] as const)(
  "a copy from the cloud leaves this computer's own %s order alone",
  (state) => {
    orders.insertPending(anOrder({ note: 'ours' }), 3);
    orders.setSyncState(anOrder().id, state);
    // Preparing the order has already announced changes; from here on only the copy could.
    changes = 0;

    // Dated a day later, so that it can't be refused for its age: the sync state alone decides.
    expect(orders.upsertSynced(anOrder({ updatedAt: '2026-12-23T00:00:00.000Z' }))).toBe(false);

    expect(orders.get(anOrder().id)).toMatchObject({ order: { note: 'ours' }, syncState: state });
    expect(changes).toBe(0);
  },
);

describe('of two copies the newer one stays', () => {
  const at = (time: string) => `2026-12-22T${time}.000Z`;

  // `written` is both the expected answer and the choice of which copy must be held afterwards.
  test.each<{ name: string; held: Partial<OrderDto>; next: Partial<OrderDto>; written: boolean }>([
    {
      name: 'a cancelled order never comes back',
      held: { status: 'CANCELLED', updatedAt: at('16:00:00') },
      next: { status: 'READY', updatedAt: at('16:30:00') },
      written: false,
    },
    {
      name: 'a status may be skipped',
      held: { status: 'NEW', updatedAt: at('16:00:00') },
      next: { status: 'READY', updatedAt: at('16:00:00') },
      written: true,
    },
    {
      name: 'the earlier of two writes came late',
      held: { updatedAt: at('16:00:01') },
      next: { updatedAt: at('16:00:00') },
      written: false,
    },
    {
      name: 'without a time it counts',
      held: { updatedAt: at('16:00:01') },
      next: { updatedAt: null },
      written: true,
    },
  ])('$name', ({ held, next, written }) => {
    orders.upsertSynced(anOrder(held));
    expect(orders.upsertSynced(anOrder(next))).toBe(written);
    // Compares the whole order, so a mixture of both copies would fail too.
    expect(orders.get(anOrder().id)?.order).toEqual(anOrder(written ? next : held));
  });
});

test('the list holds the day and what is still open from the evening before, newest first', () => {
  const evening = { orderDate: '2026-12-22', createdAt: '2026-12-22T20:50:00.000Z' };
  orders.upsertSynced(anOrder({ ...evening, id: idOf(1) }));
  orders.upsertSynced(anOrder({ ...evening, id: idOf(2), status: 'DELIVERED' }));
  // Open, but taken ten minutes before the 21:30 from which open orders count, so it is left out.
  orders.upsertSynced(anOrder({ ...evening, id: idOf(3), createdAt: '2026-12-21T21:20:00.000Z' }));
  const night = { orderDate: '2026-12-23', createdAt: '2026-12-22T21:10:00.000Z' };
  // Closed, yet it stays: on the day that is asked for, the status doesn't matter.
  orders.upsertSynced(anOrder({ ...night, id: idOf(4), status: 'COMPLETED' }));
  orders.upsertSynced(anOrder({ ...night, id: idOf(5) }));

  // Half past midnight in Istanbul.
  const listed = orders.listForScreen('2026-12-23', '2026-12-21T21:30:00.000Z');

  // 5 and 4 were created at the same moment, so the higher id comes first. 2 is missing because it
  // is closed and of the day before.
  expect(listed.map(({ order }) => order.id)).toEqual([5, 4, 1].map(idOf));
});

test('the list follows every change, midnight and another restaurant, and keeps the objects of all other orders', () => {
  const list = (day = DAY) => orders.listForScreen(day, '2026-12-21T17:00:00.000Z');
  const texts = (day?: string) => list(day).map(({ order, syncState }) => `${order.note} ${syncState}`);
  orders.upsertSynced(anOrder({ id: idOf(1), note: 'kebap' }));
  orders.upsertSynced(anOrder({ id: idOf(2), note: 'pide', status: 'DELIVERED' }));
  // Both orders have the fixture's creation time, so the higher id leads and kebap is second. The
  // object is kept to be compared by identity below.
  const [, kebap] = list();

  orders.reconcile(anOrder({ id: idOf(2), note: 'iki pide', status: 'DELIVERED' }));
  expect(texts()).toEqual(['iki pide synced', 'kebap synced']);
  // toBe asks for the very same object; an equal one, read again from its row, would fail.
  expect(list()[1]).toBe(kebap);
  orders.setSyncState(idOf(1), 'failed');
  orders.insertPending(anOrder({ id: idOf(3), note: 'çorba' }), 7);
  expect(texts()).toEqual(['çorba pending', 'iki pide synced', 'kebap failed']);

  // No listed order is of the 23rd, which forces a new query. It drops the delivered one and keeps
  // the two that are open.
  expect(texts('2026-12-23')).toEqual(['çorba pending', 'kebap failed']);
  // The two rows left are both of the 22nd, and only the count of that day, 3 against 2, shows
  // that one is missing.
  expect(texts()).toHaveLength(3);
  // Goes past the store, which hears of no change: again the count, now 0 against 3, gives it
  // away.
  db.exec('DELETE FROM orders_local');
  expect(texts()).toEqual([]);
});

test('a write that changes nothing announces nothing', () => {
  orders.setSyncState(idOf(9), 'failed');
  // The second call writes nothing and still answers true, which means that the copy wasn't
  // refused.
  expect([orders.upsertSynced(anOrder()), orders.upsertSynced(anOrder())]).toEqual([true, true]);
  expect([orders.markAutoPrinted(anOrder().id), orders.markAutoPrinted(anOrder().id)]).toEqual([true, false]);
  // The one change is the first upsert. Neither the unknown id, nor the identical copy, nor the
  // claim to print announces anything.
  expect([changes, orders.markAutoPrinted(idOf(9))]).toEqual([1, false]);
});
