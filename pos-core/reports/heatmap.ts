import type { DayRange } from '@core/clock-window';
import type { Heatmap } from '@shared/records/reports/daily-reports';
import { daysBetween, shiftDay } from '@shared/records/reports/report-period';
import { eachHour, type HourlyMetric } from './hours';

const MIN_DAYS = 7;
export const WIDE_DAYS = 28;
const LEVELS = 5;

// A few days say nothing of a usual week: then the last four weeks stand in for them.
export function heatmapWindow({ from, to }: DayRange): DayRange & { isWidened: boolean } {
  const isWidened = daysBetween(from, to) + 1 < MIN_DAYS;
  return { from: isWidened ? shiftDay(to, 1 - WIDE_DAYS) : from, to, isWidened };
}

// What a usual Monday, Tuesday … brings in each of its hours: seven rows, Monday first.
export const heatmapGrid = ({ cells, weekdays }: Heatmap, metric: HourlyMetric): number[][] =>
  weekdays.map((count, day) =>
    eachHour((hour) => {
      const cell = cells.find((each) => each.day === day && each.hour === hour);
      if (!cell || count <= 0) return 0;
      const total = metric === 'orders' ? cell.orderCount : cell.grandTotalKurus;
      return Math.round((total / count) * 100) / 100;
    }),
  );

export type HeatCell = { day: number; hour: number; value: number };

// Null when nothing was sold. Of equal hours the first one of the week counts.
export function peakCell(grid: readonly (readonly number[])[]): HeatCell | null {
  const cells = grid.flatMap((row, day) => row.map((value, hour) => ({ day, hour, value })));
  return cells.reduce<HeatCell | null>((peak, cell) => (cell.value > (peak?.value ?? 0) ? cell : peak), null);
}

// 0 for nothing, 5 for as much as the busiest hour.
export const heatLevel = (value: number, max: number) =>
  value <= 0 || max <= 0 ? 0 : Math.min(LEVELS, Math.ceil((value * LEVELS) / max));
