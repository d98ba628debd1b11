/*
 * Checks the figures behind the launcher's live tiles with small hand-made lists and a fixed
 * present moment. The time is passed in as a number, so no clock has to be faked. Rows carry just
 * the fields that the summaries read and are cast to the full types.
 */
import type { CallLogRow } from '@shared/domain/calls/calls';
import type { OrderDto } from '@shared/domain/orders/order';
import type { TablesBoard } from '@shared/records/tables/tables-board';
import { expect, test } from 'vitest';
import { aDispatchCourier } from '../../../../tests/fixtures/dispatch-board';
import {
  activeOrdersSummary,
  couriersSummary,
  lastCallSummary,
  nearCouriers,
  openTablesSummary,
} from './live-summaries';

/**
 * All times share one date and one format, so comparing them as text also puts them in order of
 * time.
 */
const at = (time: string) => `2026-12-22T${time}.000Z`;
const NOW = Date.parse(at('18:00:00'));

test('active orders are neither closed nor delivered nor those of tables, the newest first', () => {
  const order = (id: string, channel: string, status: string, time: string) =>
    ({ id, channel, status, createdAt: at(time) }) as OrderDto;
  // The table order falls out by its channel, the delivered and the cancelled one by their status.
  // Three remain, and the limit of 2 then leaves out the oldest, `phone`, while the count stays 3.
  const orders = [
    order('phone', 'PHONE', 'NEW', '17:00:00'),
    order('table', 'TABLE', 'PREPARING', '17:10:00'),
    order('delivered', 'PHONE', 'DELIVERED', '17:20:00'),
    order('cancelled', 'GETIR', 'CANCELLED', '17:30:00'),
    order('platform', 'GETIR', 'ON_THE_WAY', '17:40:00'),
    order('counter', 'WALK_IN', 'READY', '17:50:00'),
  ];
  const { count, items } = activeOrdersSummary(orders, 2);
  expect([count, ...items.map(({ id }) => id)]).toEqual([3, 'counter', 'platform']);
});

test('open tables of all areas, the longest open first', () => {
  const table = (name: string, openedAt?: string) => ({
    id: name,
    name,
    openOrder: openedAt ? { openedAt: at(openedAt), grandTotalKurus: 70_000 } : null,
  });
  const board = {
    areas: [
      { tables: [table('S1', '17:58:30'), table('S2')] },
      // The cloud's clock is a little ahead.
      { tables: [table('B1', '18:00:05'), table('B2', '16:00:00')] },
    ],
  } as unknown as TablesBoard;
  // S1 has been open for 90 seconds, which counts as 1 whole minute. B1 was opened 5 seconds after
  // `NOW` and must give 0, not a negative number.
  const { count, total, items } = openTablesSummary(board, NOW, 6);
  expect([count, total]).toEqual([3, 4]);
  expect(items.map(({ name, minutes }) => [name, minutes])).toEqual([
    ['B2', 120],
    ['S1', 1],
    ['B1', 0],
  ]);
});

test('only couriers on shift count', () => {
  const lastPing = { lat: 41, lng: 29, recordedAt: at('17:59:00') };
  // The expected figures rest on the fixture's defaults: on shift, no load and no position. The
  // third courier has both a load and a position, yet adds to neither figure.
  const couriers = [
    aDispatchCourier({ activeLoad: 2 }),
    aDispatchCourier({ lastPing }),
    aDispatchCourier({ activeLoad: 1, lastPing, onShift: false }),
  ];
  expect(couriersSummary(couriers)).toEqual({ onShift: 2, busy: 1, located: 1 });
});

test('the map keeps to the couriers near the shop', () => {
  // A degree of latitude is 111.19 km.
  const away = (km: number) => ({ lat: 41 + km / 111.19, lng: 29, recordedAt: at('17:59:00') });
  const couriers = [away(49.9), away(50.1), null].map((lastPing) => aDispatchCourier({ lastPing }));
  // The second courier, 50.1 km away, is skipped: the one just inside the radius and the one
  // without a position are expected to stay.
  const [near, , unlocated] = couriers;
  expect(nearCouriers(couriers, { lat: 41, lng: 29 }, 50)).toEqual([near, unlocated]);
  expect(nearCouriers(couriers, null, 50)).toEqual(couriers);
});

test('the last call is the latest one, wherever it stands', () => {
  // The latest call stands in the middle, so neither the first nor the last row would do. From
  // 17:55:10 to 18:00:00 is 4 minutes 50 seconds, told as 4.
  const calls = ['17:00:00', '17:55:10', '12:00:00'].map((time) => ({ calledAt: at(time) }) as CallLogRow);
  expect(lastCallSummary(calls, NOW)).toEqual({ count: 3, last: calls[1], minutesAgo: 4 });
  expect(lastCallSummary([], NOW)).toBeNull();
});
