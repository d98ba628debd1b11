/*
 * Checks the scale of the daily chart, the day its readout describes and the days that the
 * keyboard reaches.
 */
import { describe, expect, test } from 'vitest';
import { chartScale, readoutDay, rovingDay, stepDay } from './daily-chart';

const aDay = (date: string, revenueKurus = 0, expenseKurus = 0) => ({ date, revenueKurus, expenseKurus });

// The net peak follows the running total, not single days: sales of 100 and then 50 give 150, and
// a loss of 200 followed by an idle day stays at 200. An expense of 1 needs room below zero even
// though the net remains at 99.
test.each([
  { name: 'a loss on the first day', days: [aDay('1', 100, 300), aDay('2')], scale: [300, 200, true] },
  { name: 'sales only', days: [aDay('1', 100), aDay('2', 50)], scale: [100, 150, false] },
  { name: 'an expense that sales outweigh', days: [aDay('1', 100, 1)], scale: [100, 99, true] },
  { name: 'no days', days: [], scale: [0, 0, false] },
])('the chart has room for $name', ({ days, scale: [barPeakKurus, netPeakKurus, hasDownside] }) => {
  expect(chartScale(days)).toEqual({ barPeakKurus, netPeakKurus, hasDownside });
});

describe('of 1 to 4 March, with sales on the 2nd and 3rd,', () => {
  // A quiet day at either end shows that the fallbacks look for sales and do not just take the
  // first or last day.
  const days = [aDay('03-01'), aDay('03-02', 10), aDay('03-03', 10), aDay('03-04')];
  const nowhere = { hovered: null, selected: null, today: null };

  test.each([
    { at: { hovered: '03-01', selected: '03-02', today: '03-04' }, day: '03-01' },
    { at: { ...nowhere, selected: '03-02', today: '03-04' }, day: '03-02' },
    { at: { ...nowhere, selected: '02-28', today: '03-04' }, day: '03-04' },
    { at: { ...nowhere, today: '03-05' }, day: '03-03' },
  ])('the readout tells of $day', ({ at, day }) => {
    expect(readoutDay(days, at)).toBe(day);
  });

  test('the keyboard begins at the first day with sales and stays in the chart', () => {
    expect(rovingDay(days, nowhere)).toBe('03-02');
    expect(rovingDay([aDay('03-01')], nowhere)).toBe('03-01');
    expect(rovingDay([], nowhere)).toBeNull();
    expect(readoutDay([aDay('03-01')], nowhere)).toBeNull();
    expect(stepDay(days, '03-02', 1)).toBe('03-03');
    // A step past either end gives null instead of wrapping round, and so does a step from no day.
    expect([stepDay(days, '03-04', 1), stepDay(days, '03-01', -1), stepDay(days, null, 1)]).toEqual([
      null,
      null,
      null,
    ]);
  });
});
