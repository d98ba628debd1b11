/*
 * Pins the numbers behind the charts: where axes end, how wide share bars are, where a line's
 * points lie, and how sparse hourly rows become a full day.
 */
import { expect, test } from 'vitest';
import { niceAxisMax, niceCountMax, polylinePoints, shareBarWidth } from './chart-geometry';
import { busiestHourLabel, courierHourCells } from './courier-summary';
import { hourlyPoints, seriesPeak } from './hours';

// For 12_345 the power of ten is 10_000; one of it is too low, so the axis ends at two. A peak
// that is itself a step, such as 50_000, is its own top.
test.each([
  [-5, 0],
  [0, 0],
  [1, 1],
  [3, 5],
  [99, 100],
  [12_345, 20_000],
  [50_000, 50_000],
  [50_001, 100_000],
  [1_000_000, 1_000_000],
])('a money axis for a peak of %d ends at %d', (peak, top) => {
  expect(niceAxisMax(peak)).toBe(top);
});

// Up to 10 the top is the next even number, so that its half is whole. For 41 both 20 and 40 are
// too low, which leaves 100.
test.each([
  [0, 0],
  [0.5, 2],
  [3, 4],
  [10, 10],
  [11, 20],
  [21, 40],
  [41, 100],
  [100, 200],
  [250, 400],
])('a count axis for a peak of %d ends at %d', (peak, top) => {
  expect(niceCountMax(peak)).toBe(top);
});

// One in 1000 would be 0.1 % and is lifted to 3, while 6 against 5 is held at 100.
test.each([
  [1, 1000, 3],
  [2, 3, 66.7],
  [5, 5, 100],
  [6, 5, 100],
  [0, 10, 0],
  [3, 0, 0],
])('a share of %d against %d is a bar of %d %%', (value, max, width) => {
  expect(shareBarWidth(value, max)).toBe(width);
});

test('a line runs through the middle of its slots, with 0 at the bottom', () => {
  const plot = { left: 10, width: 90, top: 5, height: 40 };
  // Three slots of 30 start at 10, so the first middle is 25. The value 5 of 10 rises half of 40
  // from the bottom at 45, to 25.
  expect(polylinePoints([0, 10, 5], 10, plot)).toBe('25.00,45.00 55.00,5.00 85.00,25.00');
  expect(polylinePoints([0, 0], 0, plot)).toBe('32.50,45.00 77.50,45.00');
});

test('every hour has its place, also without sales', () => {
  const seven = [{ hour: '07', orderCount: 3, grandTotalKurus: 45_000 }];
  const points = hourlyPoints(seven, [], 'revenue');
  expect(points).toHaveLength(24);
  expect(points[7]).toEqual({ hour: 7, current: 45_000, previous: 0 });
  expect([seriesPeak(points), seriesPeak(hourlyPoints([], [], 'orders'))]).toEqual([45_000, 0]);
  expect(courierHourCells(seven).slice(6, 8)).toEqual([
    { hour: 6, label: '06', value: 0, totalKurus: 0 },
    { hour: 7, label: '07', value: 3, totalKurus: 45_000 },
  ]);
});

test.each([
  ['7', '07:00 – 08:00'],
  ['23', '23:00 – 00:00'],
  ['24', null],
  ['noon', null],
  ['', null],
  [null, null],
])('the busiest hour %o reads %o', (hour, label) => {
  expect(busiestHourLabel(hour)).toBe(label);
});
