/*
 * Fills sparse hourly report rows up to a full day. eachHour walks the 24 hours and hands out the
 * number with its two-digit label, rowAt finds a row by that label, and hourlyPoints joins two
 * periods this way, with 0 where a row is missing.
 */
import { twoDigits } from '@core/two-digits';
import type { HourlyRow } from '@shared/records/reports/daily-reports';

export const HOURS_IN_DAY = 24;

export type HourlyMetric = 'orders' | 'revenue';
export type HourlyPoint = { hour: number; current: number; previous: number };

// Reports leave out the hours without sales; charts and tables show all of them.
export const eachHour = <Result>(make: (hour: number, label: string) => Result) =>
  Array.from({ length: HOURS_IN_DAY }, (_, hour) => make(hour, twoDigits(hour)));

/**
 * The texts must match exactly: a row whose hour is "7" isn't found under "07". Of several rows
 * for one hour the first counts.
 */
export const rowAt = (rows: readonly HourlyRow[], label: string) => rows.find(({ hour }) => hour === label);

function metricOf(row: HourlyRow | undefined, metric: HourlyMetric): number {
  if (!row) return 0;
  return metric === 'orders' ? row.orderCount : row.grandTotalKurus;
}

export const hourlyPoints = (
  current: readonly HourlyRow[],
  previous: readonly HourlyRow[],
  metric: HourlyMetric,
): HourlyPoint[] =>
  eachHour((hour, label) => ({
    hour,
    current: metricOf(rowAt(current, label), metric),
    previous: metricOf(rowAt(previous, label), metric),
  }));

/**
 * Covers both periods, so that both fit under one axis. The leading 0 makes an empty series peak
 * at 0 instead of -Infinity.
 */
export const seriesPeak = (points: readonly HourlyPoint[]) =>
  Math.max(0, ...points.flatMap(({ current, previous }) => [current, previous]));
