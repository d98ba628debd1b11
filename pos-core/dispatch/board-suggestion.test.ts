/*
 * Runs the board's suggestion with two couriers, `a` and `b`, and looks at who gets the waiting
 * order. Each case changes only what matters to it: the last ping, the shift, the packages already
 * held or the owner's limit. Time and shop are fixed, so the age of a ping and the ways are the
 * same on every run.
 */
import { pointAtDistance } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import { expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder } from '../../tests/fixtures/dispatch-board';
import { suggestForBoard } from './board-suggestion';

const NOW = Date.parse('2026-12-22T17:00:00.000Z');
const SHOP = { lat: 41.07, lng: 28.98 };
const far = pointAtDistance(SHOP, 5000, 0);
const seen = (secondsAgo: number, point = far) => ({
  ...point,
  recordedAt: new Date(NOW - secondsAgo * 1000).toISOString(),
});
/**
 * Its door is the shop itself, so couriers without packages differ only by where they start.
 */
const waiting = aDispatchOrder({ id: 'waiting', ...SHOP });
/**
 * `courierPickedUpAt` is what makes it a held package; with null it would still be one to fetch at
 * the shop.
 */
const carried = (courierId: string) =>
  aDispatchOrder({
    id: 'carried',
    ...far,
    courierId,
    courierPickedUpAt: waiting.readyAt,
    pickedUpAt: waiting.readyAt,
  });

const given = (orders: DispatchOrder[], first: object, second: object, maxPerCourier?: number) => {
  const couriers = [
    aDispatchCourier({ id: 'a', name: 'A', ...first }),
    aDispatchCourier({ id: 'b', name: 'B', ...second }),
  ];
  // `NOW` is handed in rather than read from the clock, or every ping would be stale.
  const { assignments } = suggestForBoard({ orders, couriers }, SHOP, maxPerCourier, NOW);
  return assignments.map(({ courierId }) => courierId);
};

// A ping 10 seconds old is fresh, one of 61 seconds no longer is. Two silent couriers without
// packages both start from the shop, so the way from their last ping decides between them. In the
// last case the package without a place fills the one stop `a` may have, and `b` goes although
// seen far away.
test.each([
  {
    name: 'who is seen far away is later than who is in the shop',
    first: { lastPing: seen(10) },
    takes: ['b'],
  },
  {
    name: 'who was silent for a minute counts as back in the shop',
    first: { lastPing: seen(61) },
    second: { lastPing: seen(10, far) },
    takes: ['a'],
  },
  {
    name: 'of two who are silent the nearer one goes',
    first: { lastPing: seen(300) },
    second: { lastPing: seen(300, SHOP) },
    takes: ['b'],
  },
  {
    name: 'nobody off shift gets an order',
    first: { onShift: false },
    second: { onShift: false },
    takes: [],
  },
  {
    name: 'an order that left the shop without a courier is nobody’s',
    orders: [{ ...waiting, pickedUpAt: waiting.readyAt }],
    takes: [],
  },
  {
    name: 'whoever still carries something is out, however long silent',
    orders: [waiting, carried('a')],
    first: { lastPing: seen(600) },
    takes: ['b'],
  },
  {
    name: "the owner's limit holds, and a package without a place on the map counts",
    orders: [waiting, aDispatchOrder({ id: 'somewhere', courierId: 'a' })],
    second: { lastPing: seen(10) },
    maxPerCourier: 1,
    takes: ['b'],
  },
])('$name', ({ orders = [waiting], first = {}, second = {}, maxPerCourier, takes }) => {
  expect(given(orders, first, second, maxPerCourier)).toEqual(takes);
});
