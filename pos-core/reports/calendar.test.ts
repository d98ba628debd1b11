/*
 * Checks the arithmetic of weeks and months, above all around New Year, where a day's ISO week can
 * belong to another year than the day itself.
 */
import { expect, test } from 'vitest';
import { dateFromWeekInput, lastDayOf, shiftMonth, weekEnd, weekInputValue, weekStart } from './calendar';

// Sunday closes its week and doesn't begin the next; the last row is a week that spans two years.
test.each([
  { day: '2025-03-03', monday: '2025-03-03', sunday: '2025-03-09' },
  { day: '2025-03-09', monday: '2025-03-03', sunday: '2025-03-09' },
  { day: '2025-01-01', monday: '2024-12-30', sunday: '2025-01-05' },
])('the week of $day runs from $monday to $sunday', ({ day, monday, sunday }) => {
  expect([weekStart(day), weekEnd(day)]).toEqual([monday, sunday]);
});

test('months roll over the year and end on their own last day', () => {
  expect(shiftMonth('2025-01', -1)).toBe('2024-12');
  expect(shiftMonth('2024-12', 1)).toBe('2025-01');
  expect(shiftMonth('2025-03', -14)).toBe('2024-01');
  expect(['2024-02', '2025-02', '2025-12'].map(lastDayOf)).toEqual([
    '2024-02-29',
    '2025-02-28',
    '2025-12-31',
  ]);
});

// The Thursday decides the year. 1 January 2021 lies in the week of Thursday 31 December 2020, so
// it is 2020-W53; 30 December 2024 has its Thursday on 2 January and is 2025-W01.
test.each([
  { name: 'a Monday 4 January', day: '2021-01-04', week: '2021-W01', monday: '2021-01-04' },
  {
    name: 'New Year on a Friday after a long year',
    day: '2021-01-01',
    week: '2020-W53',
    monday: '2020-12-28',
  },
  { name: 'New Year on a Saturday', day: '2022-01-01', week: '2021-W52', monday: '2021-12-27' },
  {
    name: 'days of December that belong to the next year',
    day: '2024-12-30',
    week: '2025-W01',
    monday: '2024-12-30',
  },
])('week inputs write $name as $week', ({ day, week, monday }) => {
  expect(weekInputValue(day)).toBe(week);
  // The way back leads to the Monday, not to the day it started from.
  expect(dateFromWeekInput(week)).toBe(monday);
});

test('a week input reads week 53 of a short year as the next week, and nothing else than weeks', () => {
  // 2021 has 52 weeks, so 52 weeks after its first Monday, 4 January, comes 3 January 2022.
  expect(dateFromWeekInput('2021-W53')).toBe('2022-01-03');
  // Numbers outside 1 to 53, a single digit, a month, a leading space and an empty text all give
  // null.
  for (const text of ['2021-W00', '2021-W54', '2021-W1', '2021-01', ' 2021-W01', '']) {
    expect(dateFromWeekInput(text)).toBeNull();
  }
});
