/*
 * Checks the texts, request paths and retry rule of the courier performance report. The formatters
 * share one table because each takes a number or null; a dash stands for what isn't known, and for
 * duty also for zero or less.
 */
import { expect, test } from 'vitest';
import * as courierPerf from './courier-perf';

// Duty is rounded before it is split into hours: 59.6 becomes 60 and so "1 sa 0 dk", never "60
// dk".
test.each([
  [courierPerf.formatMinutes, 12.34, '12,3 dk'],
  [courierPerf.formatMinutes, 12.35, '12,4 dk'],
  [courierPerf.formatMinutes, 12, '12 dk'],
  [courierPerf.formatMinutes, 1234.5, '1.234,5 dk'],
  [courierPerf.formatMinutes, null, '—'],
  [courierPerf.formatKm, 1500, '1,5 km'],
  [courierPerf.formatKm, 0, '0 km'],
  [courierPerf.formatKm, null, '—'],
  [courierPerf.formatDuty, 45, '45 dk'],
  [courierPerf.formatDuty, 59.6, '1 sa 0 dk'],
  [courierPerf.formatDuty, 135, '2 sa 15 dk'],
  [courierPerf.formatDuty, 0, '—'],
  [courierPerf.formatDuty, -5, '—'],
  [courierPerf.formatRate, 0, '%0'],
  [courierPerf.formatRate, 0.125, '%13'],
  // Times 100 it is a little less than 14.5 in floating point.
  [courierPerf.formatRate, 0.145, '%15'],
  [courierPerf.formatRate, 1, '%100'],
  [courierPerf.formatRate, null, '—'],
])('%o writes %o as "%s"', (format, value, text) => {
  expect(format(value)).toBe(text);
});

test('a courier’s deliveries are asked for with the hours in view', () => {
  const times = { toTime: '14:30' };
  // A time that isn't set is left out of the query altogether.
  expect(courierPerf.detailPath('2025-03-01', '2025-03-05', times)).toBe(
    '/reports/courier-performance/detail?from=2025-03-01&to=2025-03-05&toTime=14:30',
  );
  expect(courierPerf.deliveriesPath('2025-03-01', '2025-03-05', times, 'ali')).toBe(
    '/reports/courier-performance/deliveries?from=2025-03-01&to=2025-03-05&toTime=14:30&courierId=ali',
  );
});

// Status 0 is retried like a server error. Attempts count from 0, so attempt 9 is the last that
// may be followed by another: eleven requests at most.
test.each([
  { status: 0, attempt: 0, again: true },
  { status: 503, attempt: 9, again: true },
  { status: 503, attempt: 10, again: false },
  { status: 404, attempt: 0, again: false },
])('status $status at attempt $attempt is tried again: $again', ({ status, attempt, again }) => {
  expect(courierPerf.shouldRetry(status, attempt)).toBe(again);
});
