/*
 * Pins down how a picked period turns into dates and a query, and how it moves by stepping,
 * jumping or switching mode. Each function gets today as an argument, so the fixed TODAY keeps the
 * results the same whenever the tests run. Where a pick changes nothing, the tests ask for the
 * very same object and not just an equal one.
 */
import { describe, expect, test } from 'vitest';
import {
  canStepForward,
  jumpToDay,
  type PeriodSelection,
  periodQueryString,
  periodRange,
  setCustomRange,
  shiftPeriod,
  switchMode,
} from './periods';

// A Wednesday.
const TODAY = '2025-03-12';

const day = (anchor: string): PeriodSelection => ({ mode: 'day', anchor });
const week = (anchor: string): PeriodSelection => ({ mode: 'week', anchor });
const month = (anchor: string): PeriodSelection => ({ mode: 'month', anchor });
const custom = (anchor: string, until?: string): PeriodSelection => ({ mode: 'custom', anchor, until });

// 2025-03-09 is a Sunday and so closes the week that began on Monday 3 March. February 2024 ends
// on the 29th, which a fixed month length would miss.
test.each([
  { selection: day('2025-03-09'), from: '2025-03-09', to: '2025-03-09' },
  { selection: week('2025-03-09'), from: '2025-03-03', to: '2025-03-09' },
  { selection: month('2024-02-17'), from: '2024-02-01', to: '2024-02-29' },
  { selection: custom('2025-03-01', '2025-03-04'), from: '2025-03-01', to: '2025-03-04' },
  { selection: custom('2025-03-01'), from: '2025-03-01', to: '2025-03-01' },
])('a $selection.mode from $selection.anchor covers $from to $to', ({ selection, from, to }) => {
  expect(periodRange(selection)).toEqual({ from, to });
});

test('only a custom range asks for clock times', () => {
  // An empty clock time means that end is open, and its parameter is left out of the query
  // altogether.
  const fromNine = { fromTime: '09:00', toTime: '' };
  const range = custom('2025-03-01', '2025-03-04');
  expect(periodQueryString(range, fromNine)).toBe('from=2025-03-01&to=2025-03-04&fromTime=09:00');
  expect(periodQueryString(range, { fromTime: '', toTime: '14:30' })).toBe(
    'from=2025-03-01&to=2025-03-04&toTime=14:30',
  );
  expect(periodQueryString(range)).toBe('from=2025-03-01&to=2025-03-04');
  // The same times are passed in again, yet a week drops them, and a month is asked for by its
  // name without from and to.
  expect(periodQueryString(week('2025-03-05'), fromNine)).toBe('from=2025-03-03&to=2025-03-09');
  expect(periodQueryString(month('2025-03-05'), fromNine)).toBe('month=2025-03');
});

test.each([
  {
    name: 'ends the other way round',
    picked: ['2025-03-05', '2025-03-01'],
    range: ['2025-03-01', '2025-03-05'],
  },
  { name: 'an empty start', picked: ['', '2025-03-05'], range: ['2025-03-05', '2025-03-05'] },
  { name: 'an empty end', picked: ['2025-03-05', ''], range: ['2025-03-05', '2025-03-05'] },
  { name: 'both empty', picked: ['', ''], range: [TODAY, TODAY] },
  { name: 'an end after today', picked: ['2025-03-10', '2025-04-01'], range: ['2025-03-10', TODAY] },
  { name: 'both after today', picked: ['2025-04-01', '2025-04-05'], range: [TODAY, TODAY] },
  // 31 days of December, 31 of January, 28 of February and 10 of March.
  { name: 'exactly 100 days', picked: ['2024-12-01', '2025-03-10'], range: ['2024-12-01', '2025-03-10'] },
  { name: 'one day more', picked: ['2024-11-30', '2025-03-10'], range: ['2024-12-01', '2025-03-10'] },
])('a custom range with $name', ({ picked, range }) => {
  // The result must always hold both ends, in order, none after TODAY and at most 100 days apart
  // counting both; in the last case 2024-11-30 would make 101 days, so the start moves up by one.
  expect(setCustomRange(picked[0]!, picked[1]!, TODAY)).toEqual(custom(range[0]!, range[1]!));
});

// Weeks keep their weekday, but months land on their first day: from 2024-12-31 one step back
// gives 2024-11-01, so the 31st cannot spill over a shorter month. The custom range of seven days
// moves by seven, and its neighbours touch it without overlapping.
test.each([
  { name: 'a day', from: day('2025-03-01'), back: day('2025-02-28'), on: day('2025-03-02') },
  { name: 'a week', from: week('2025-03-05'), back: week('2025-02-26'), on: week('2025-03-12') },
  { name: 'January', from: month('2025-01-01'), back: month('2024-12-01'), on: month('2025-02-01') },
  { name: 'December', from: month('2024-12-31'), back: month('2024-11-01'), on: month('2025-01-01') },
  {
    name: 'seven days of one’s own',
    from: custom('2025-03-01', '2025-03-07'),
    back: custom('2025-02-22', '2025-02-28'),
    on: custom('2025-03-08', '2025-03-14'),
  },
])('stepping from $name leaves no gap', ({ from, back, on }) => {
  expect(shiftPeriod(from, -1)).toEqual(back);
  expect(shiftPeriod(from, 1)).toEqual(on);
});

// Each pair sits on the two sides of a border: Monday 2025-03-10 opens the week of TODAY, and the
// Sunday before it belongs to a week that may still step forward.
test.each([
  { current: day(TODAY), past: day('2025-03-11') },
  { current: week('2025-03-10'), past: week('2025-03-09') },
  { current: month('2025-03-01'), past: month('2025-02-28') },
  { current: custom('2025-03-01', TODAY), past: custom('2025-03-01', '2025-03-11') },
])('no $current.mode follows that of today', ({ current, past }) => {
  expect(canStepForward(current, TODAY)).toBe(false);
  expect(canStepForward(past, TODAY)).toBe(true);
});

describe('jumping to a day', () => {
  // Days after TODAY are pulled back to it, so April ends up in March. The custom case replaces
  // the first day and keeps the last: 8 March and 5 March arrive the wrong way round and come back
  // as 5 to 8 March.
  test.each([
    { from: day('2025-01-01'), to: '2025-02-17', expected: day('2025-02-17') },
    { from: week('2025-01-01'), to: '2025-04-17', expected: week(TODAY) },
    { from: month('2025-01-01'), to: '2025-02-17', expected: month('2025-02-01') },
    { from: month('2025-01-01'), to: '2025-04-17', expected: month('2025-03-01') },
    {
      from: custom('2025-03-01', '2025-03-05'),
      to: '2025-03-08',
      expected: custom('2025-03-05', '2025-03-08'),
    },
  ])('takes a $from.mode to $to', ({ from, to, expected }) => {
    expect(jumpToDay(from, to, TODAY)).toEqual(expected);
  });

  test('that is chosen already keeps the selection', () => {
    for (const selection of [day(TODAY), month('2025-03-01'), custom('2025-03-01', '2025-03-05')]) {
      // Identity matters here, since an equal copy would still count as a change to whoever
      // compares by reference.
      expect(jumpToDay(selection, selection.anchor, TODAY)).toBe(selection);
    }
  });
});

// A period that contains TODAY leads to TODAY, and a past one keeps its anchor, so 2025-02-26
// becomes its month and not the current one. The week of 10 to 16 March loses its days to come
// when it turns into a custom range.
test.each([
  { name: 'this week to a day', from: week('2025-03-10'), mode: 'day', expected: day(TODAY) },
  { name: 'a past week to a month', from: week('2025-02-26'), mode: 'month', expected: month('2025-02-01') },
  { name: 'this month to a week', from: month('2025-03-01'), mode: 'week', expected: week(TODAY) },
  {
    name: 'this week to a range of one’s own',
    from: week(TODAY),
    mode: 'custom',
    expected: custom('2025-03-10', TODAY),
  },
] as const)('switching from $name', ({ from, mode, expected }) => {
  expect(switchMode(from, mode, TODAY)).toEqual(expected);
});

test('switching to the mode in view keeps the selection', () => {
  const past = week('2025-02-26');
  expect(switchMode(past, 'week', TODAY)).toBe(past);
});
