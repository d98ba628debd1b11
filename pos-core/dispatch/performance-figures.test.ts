/*
 * Pins the edge cases of the courier figures and of the delivery search: which hours are shown,
 * who ranks first, how steps are timed and what a query finds. The data are plain literals, so the
 * expected values can be worked out by hand.
 */
import type { CourierPerfRow } from '@shared/records/couriers/courier-performance';
import { expect, test } from 'vitest';
import { matchesDelivery } from './delivery-search';
import { deliveryTimeline, hourBars, rankCouriers } from './performance-figures';

/**
 * A full day of 24 hours with two-digit names; hours not listed count 0.
 */
const delivered = (counts: Record<number, number>) =>
  Array.from({ length: 24 }, (_, hour) => ({
    hour: String(hour).padStart(2, '0'),
    deliveredCount: counts[hour] ?? 0,
    lateCount: 0,
    avgOrderToDoorMinutes: null,
  }));

// For 12 the span starts as 11 to 13 and grows on both sides to 9 to 15, which is seven hours; one
// more at the front makes 08 to 15. At the end of the day it can only grow backwards.
test.each([
  { at: [], from: '10', to: '23' },
  { at: [12], from: '08', to: '15' },
  { at: [23], from: '16', to: '23' },
  { at: [0], from: '00', to: '07' },
  { at: [5, 6], from: '02', to: '09' },
  { at: [11, 20], from: '10', to: '21' },
])('deliveries at $at show the hours $from to $to', ({ at, from, to }) => {
  const bars = hourBars(delivered(Object.fromEntries(at.map((hour) => [hour, 2]))));
  expect([bars[0]?.hour, bars.at(-1)?.hour]).toEqual([from, to]);
  // Each listed hour has the same count, so all of them are peaks; a day without deliveries has
  // none.
  expect(bars.filter(({ peak }) => peak).map(({ hour }) => Number(hour))).toEqual(at);
});

test('among couriers with as many deliveries the one who was late least leads', () => {
  const couriers = [
    { courierName: 'unmeasured', deliveredCount: 12, lateRate: null },
    { courierName: 'late', deliveredCount: 12, lateRate: 0.1 },
    { courierName: 'busy', deliveredCount: 13, lateRate: 0.5 },
  ] as CourierPerfRow[];
  expect(rankCouriers(couriers).map(({ courierName }) => courierName)).toEqual([
    'busy',
    'late',
    'unmeasured',
  ]);
});

test('a step counts from the last one that is known', () => {
  // With ready unknown, pickup counts from placed: 15.5 minutes round to 16. Delivered lies 1.5
  // minutes before pickup and is held at 0.
  const steps = deliveryTimeline({
    createdAt: '2026-12-22T17:00:00.000Z',
    readyAt: null,
    pickupAt: '2026-12-22T17:15:30.000Z',
    // Clocks disagree at times.
    deliveredAt: '2026-12-22T17:14:00.000Z',
  });
  expect(steps.map(({ key, minutesFromPrevious }) => [key, minutesFromPrevious])).toEqual([
    ['placed', null],
    ['pickup', 16],
    ['delivered', 0],
  ]);
});

test.each([
  ['', true],
  ['#12', true],
  ['12', true],
  ['1', false],
  ['#', false],
  ['0532 123', true],
  ['+90 532 123 45 67', true],
  // Only a whole number loses its country code.
  ['+90 532', false],
  ['İNCE', true],
  ['INCE', false],
  ['moda', true],
])('searching for "%s"', (query, isFound) => {
  const delivery = {
    dailyNumber: 12,
    customerName: 'Ali İnce',
    customerPhone: '+905321234567',
    district: 'Moda',
    addressText: null,
  };
  expect(matchesDelivery(delivery, query)).toBe(isFound);
});
