/*
 * Checks which periods the report and accounting queries accept, and how a period turns into days
 * and moments. The query tests compare the full list of refusals, so a case also fails if a second
 * rule objects. The later tests cover ends of months and years and a leap February.
 */
import { expect, test } from 'vitest';
import type * as z from 'zod';
import {
  accountingPeriodQuerySchema,
  daysBetween,
  reportQuerySchema,
  resolvePeriod,
  shiftDay,
} from './report-period';

/**
 * An accepted value gives an empty list. A refusal of the query as a whole has an empty path, so
 * its text begins with a colon, as in ": preaccounting.period_required".
 */
const refusals = (schema: z.ZodType, value: unknown) =>
  schema.safeParse(value).error?.issues.map(({ path, message }) => `${path}: ${message}`) ?? [];

const day = { from: '2026-12-22', to: '2026-12-22' };
const twoDays = { from: '2026-12-22', to: '2026-12-23' };
/**
 * Times are compared as text, and "22:00" comes after "02:00", so this window is valid only if it
 * runs into another day.
 */
const night = { fromTime: '22:00', toTime: '02:00' };
const closedWindow = ['toTime: toTime must be after fromTime on a single day'];

// The window is checked where both days are equal. That includes a query with no days at all,
// since undefined equals undefined, which is why the night shift of today is refused. With one end
// missing there is nothing to compare.
test.each([
  { name: 'a night shift over two days', query: { ...twoDays, ...night }, expected: [] },
  { name: 'a night shift on one day', query: { ...day, ...night }, expected: closedWindow },
  { name: 'a night shift of today', query: night, expected: closedWindow },
  {
    name: 'a window without length',
    query: { ...day, fromTime: '12:00', toTime: '12:00' },
    expected: closedWindow,
  },
  { name: 'one end of a window', query: { ...day, fromTime: '22:00' }, expected: [] },
  {
    name: 'days in the wrong order',
    query: { from: '2026-12-23', to: '2026-12-22' },
    expected: ['to: to must be on or after from'],
  },
])('a report is asked for $name', ({ query, expected }) => {
  expect(refusals(reportQuerySchema, query)).toEqual(expected);
});

/**
 * 31, 28, 31 and 10 days make 100 with both ends counted. The distance between the ends is 99,
 * which is below the limit; one day more makes it 100 and is refused.
 */
const hundredDays = { from: '2026-01-01', to: '2026-04-10' };

// Exactly one of a month and a full range is wanted, so none and both get the same refusal. The
// range running backwards has a negative distance and so isn't also called too long.
test.each([
  { name: 'a month', query: { month: '2026-12' }, expected: [] },
  { name: '100 days', query: hundredDays, expected: [] },
  {
    name: '101 days',
    query: { ...hundredDays, to: '2026-04-11' },
    expected: ['to: preaccounting.range_too_long'],
  },
  { name: 'nothing', query: {}, expected: [': preaccounting.period_required'] },
  { name: 'half a range', query: { from: '2026-01-01' }, expected: [': preaccounting.period_required'] },
  {
    name: 'a month and a range',
    query: { month: '2026-01', ...hundredDays },
    expected: [': preaccounting.period_required'],
  },
  {
    name: 'hours of a month',
    query: { month: '2026-01', fromTime: '10:00' },
    expected: ['fromTime: preaccounting.clock_needs_range'],
  },
  {
    name: 'a range that runs backwards',
    query: { from: '2026-02-01', to: '2026-01-01' },
    expected: ['from: preaccounting.range_inverted'],
  },
  {
    name: 'a night on one day',
    query: { ...day, ...night },
    expected: ['toTime: preaccounting.window_inverted'],
  },
])('the accounts are asked for $name', ({ query, expected }) => {
  expect(refusals(accountingPeriodQuerySchema, query)).toEqual(expected);
});

// The second case has a stray `from` beside the month: the month wins and the other day is
// ignored. The end is midnight after the last day, so 2026-12 ends on the first of January 2027.
test.each([
  {
    query: { month: '2026-12' },
    from: '2026-12-01',
    to: '2026-12-31',
    start: '2026-12-01T00:00:00.000Z',
    end: '2027-01-01T00:00:00.000Z',
  },
  {
    query: { month: '2028-02', from: '2026-01-01' },
    from: '2028-02-01',
    to: '2028-02-29',
    start: '2028-02-01T00:00:00.000Z',
    end: '2028-03-01T00:00:00.000Z',
  },
  {
    query: { from: '2028-02-27', to: '2028-02-29' },
    from: '2028-02-27',
    to: '2028-02-29',
    start: '2028-02-27T00:00:00.000Z',
    end: '2028-03-01T00:00:00.000Z',
  },
])('the accounts of $query reach from $from to $to', ({ query, start, end, ...days }) => {
  // The rest, `days`, holds the expected from and to.
  expect(resolvePeriod(query)).toEqual({ ...days, start: new Date(start), end: new Date(end) });
});

test('days are counted over the ends of months, also of a leap February', () => {
  expect(shiftDay('2028-02-28', 1)).toBe('2028-02-29');
  expect(shiftDay('2027-01-01', -1)).toBe('2026-12-31');
  // The result is negative when the second day is the earlier one; 2026 has no 29 February, so the
  // distance is two days.
  expect(daysBetween('2026-03-01', '2026-02-27')).toBe(-2);
});
