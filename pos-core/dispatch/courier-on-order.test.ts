/*
 * Checks what is told about the courier of one order: its place in the tour, the way up to that
 * door, and when there is a courier to follow at all. One plan with three stops serves the table,
 * with orders missing from the board or legs missing from the plan.
 */
import { expect, test } from 'vitest';
import { aDispatchCourier, aDispatchOrder, aRoutePlan } from '../../tests/fixtures/dispatch-board';
import { courierOnOrder, stopOnTour } from './courier-on-order';

const leg = (kind: 'pickup' | 'stop' | 'return', minutes: number, polyline: string | null = kind) => ({
  kind,
  minutes,
  meters: minutes * 100,
  polyline,
});
/**
 * `c` is a stop of the plan but not on this board: it counts in `total`, yet has no number for
 * `before`.
 */
const orders = [
  aDispatchOrder({ id: 'a', dailyNumber: 7 }),
  aDispatchOrder({
    id: 'b',
    dailyNumber: 8,
    courierId: 'ilker',
    courierPickedUpAt: '2026-12-22T17:00:00.000Z',
  }),
];
/**
 * For `b`, the second door, the first three legs count: 2 + 3 + 4 = 9 minutes and 900 metres. The
 * third has no polyline, so only two are listed. The way back never counts.
 */
const legs = [leg('pickup', 2), leg('stop', 3), leg('stop', 4, null), leg('stop', 5), leg('return', 6)];
const plan = aRoutePlan({ origin: 'courier', stops: ['a', 'b', 'c'], legs });

test.each([
  {
    name: 'the second of three',
    plan,
    id: 'b',
    stop: { step: 2, total: 3, minutes: 9, meters: 900, before: [7], polylines: ['pickup', 'stop'] },
  },
  {
    name: 'after one that left the board',
    plan: { ...plan, stops: ['c', 'b', 'a'] },
    id: 'b',
    stop: { step: 2, total: 3, minutes: 9, meters: 900, before: [], polylines: ['pickup', 'stop'] },
  },
  {
    name: 'of a tour whose roads are unknown',
    plan: { ...plan, legs: [leg('pickup', 2), leg('return', 6)] },
    id: 'a',
    stop: { step: 1, total: 3, minutes: null, meters: null, before: [], polylines: ['pickup'] },
  },
])('a stop $name', ({ plan, id, stop }) => {
  expect(stopOnTour({ orders }, plan, id)).toEqual({ ...stop, origin: 'courier' });
});

test('a courier is followed from the moment the package is in hand and the phone tells a place', () => {
  const lastPing = { lat: 41, lng: 29, recordedAt: '2026-12-22T17:05:00.000Z' };
  const courier = aDispatchCourier({ id: 'ilker', name: ' ilker Sezer', lastPing });
  const followed = courierOnOrder({ orders, couriers: [courier] }, 'b');
  // The blank before the name is skipped, and the small i becomes the Turkish capital with a dot.
  expect(followed).toMatchObject({ initial: 'İ', position: { lat: 41, lng: 29 }, stop: null });

  expect(courierOnOrder({ orders, couriers: [{ ...courier, lastPing: null }] }, 'b')).toBeNull();
  // Being assigned is not enough: as long as nothing is picked up, nobody is followed.
  const assigned = orders.map((order) => ({ ...order, courierPickedUpAt: null }));
  expect(courierOnOrder({ orders: assigned, couriers: [courier] }, 'b')).toBeNull();
});
