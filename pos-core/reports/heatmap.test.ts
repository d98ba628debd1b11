/*
 * Checks the window a heatmap covers, its averages by weekday, its peak and its heat levels.
 */
import { expect, test } from 'vitest';
import { heatLevel, heatmapGrid, heatmapWindow, peakCell } from './heatmap';

test('a few days are widened to the four weeks that end with them', () => {
  // 14 to 20 December is exactly 7 days and stays as it is. One day less is widened, and 8 days of
  // November with 20 of December make 28.
  expect(heatmapWindow({ from: '2026-12-14', to: '2026-12-20' })).toEqual({
    from: '2026-12-14',
    to: '2026-12-20',
    isWidened: false,
  });
  expect(heatmapWindow({ from: '2026-12-15', to: '2026-12-20' })).toEqual({
    from: '2026-11-23',
    to: '2026-12-20',
    isWidened: true,
  });
});

test('an hour is shown as it is on a usual day, and the first of equal peaks is named', () => {
  const cell = (day: number, hour: number, orderCount: number) => ({
    day,
    hour,
    orderCount,
    grandTotalKurus: orderCount * 1000,
  });
  // These 13 days run from a Monday to a Saturday. The weekday counts are divisors, and the
  // Wednesday cell with 50 orders has a 0 to meet.
  const heatmap = {
    range: { from: '2026-12-14', to: '2026-12-26' },
    weekdays: [2, 2, 0, 2, 2, 2, 1],
    // There was no Wednesday, whatever the answer holds for it.
    cells: [cell(6, 20, 3), cell(0, 12, 6), cell(1, 19, 1), cell(2, 19, 50)],
  };
  const orders = heatmapGrid(heatmap, 'orders');
  // Six orders on two Mondays give 3, one order on two Tuesdays gives 0.5, and the count of 0
  // turns Wednesday's 50 into 0.
  expect([orders[0]![12], orders[1]![19], orders[2]![19], orders[6]![20]]).toEqual([3, 0.5, 0, 3]);
  expect(heatmapGrid(heatmap, 'revenue')[0]![12]).toBe(3000);
  // Sunday at 20 also reaches 3, but Monday comes first.
  expect(peakCell(orders)).toEqual({ day: 0, hour: 12, value: 3 });
  expect(peakCell([[0, 0]])).toBeNull();
});

test('heat has five strengths, and the smallest one is for anything at all', () => {
  // Levels round up: 20 of 100 is exactly 1, and 21 gives 1.05 and so 2.
  expect([0, 0.01, 20, 21, 99, 100].map((value) => heatLevel(value, 100))).toEqual([0, 1, 1, 2, 5, 5]);
  expect(heatLevel(0, 0)).toBe(0);
});
