/*
 * Checks the hours that narrow a report: which ranges are refused, how open ends are left out of a
 * request, and which hours the head line shows. Once a report is loaded, its own basis decides
 * about the hours; before that, the requested times do.
 */
import { expect, test } from 'vitest';
import {
  EMPTY_TIMES,
  headLineBasisWindow,
  rangeProblem,
  reportHeadLine,
  timesQuery,
  wireTimes,
} from './clock-window';

const march5 = { from: '2026-03-05', to: '2026-03-05' };
const march5And6 = { from: '2026-03-05', to: '2026-03-06' };

// Equal times count as inverted too, but only within a single day and with both ends set. From
// 22:00 on the 5th to 02:00 on the 6th runs forward.
test.each([
  { range: march5, fromTime: '22:00', toTime: '02:00', problem: 'invertedWindow' },
  { range: march5, fromTime: '10:00', toTime: '10:00', problem: 'invertedWindow' },
  { range: march5, fromTime: '10:00', toTime: '', problem: null },
  { range: march5And6, fromTime: '22:00', toTime: '02:00', problem: null },
  { range: { from: '2026-03-06', to: '2026-03-05' }, ...EMPTY_TIMES, problem: 'dateOrder' },
])('$range.from to $range.to, "$fromTime" to "$toTime": $problem', ({ range, problem, ...times }) => {
  expect(rangeProblem(range, times)).toBe(problem);
});

test.each([
  [EMPTY_TIMES, ''],
  [{ fromTime: '', toTime: '14:30' }, '&toTime=14:30'],
  [{ fromTime: '09:00', toTime: '14:30' }, '&fromTime=09:00&toTime=14:30'],
])('%j is asked for with "%s"', (times, query) => {
  // The empty ends have to be dropped first: timesQuery leaves out only undefined, and would write
  // an empty string as "&fromTime=".
  expect(timesQuery(wireTimes(times))).toBe(query);
});

// An open end is shown as the edge of the day, so 18:00 alone reads "18:00–23:59".
test.each([
  { resolved: { ...march5, basis: 'businessDay' as const }, requested: { fromTime: '18:00' }, window: null },
  { resolved: { ...march5, basis: 'clock' as const, toTime: '14:00' }, window: '00:00–14:00' },
  { resolved: null, requested: { fromTime: '18:00' }, window: '18:00–23:59' },
  { resolved: null, requested: {}, window: null },
])('the hours of a report: $window', ({ window, ...report }) => {
  expect(headLineBasisWindow(report)).toBe(window);
});

test('the hours stand behind what a report covers', () => {
  const t = (key: string, values?: Record<string, unknown>) => `${key} ${values?.window}`;
  const asked = { base: '5 Mart', requested: { fromTime: '18:00' } };
  expect(reportHeadLine({ ...asked, resolved: null }, t)).toBe('5 Mart · reports.head.clock 18:00–23:59');
  // The loaded report names no clock basis, so the requested 18:00 isn't shown.
  expect(reportHeadLine({ ...asked, resolved: march5 }, t)).toBe('5 Mart');
});
