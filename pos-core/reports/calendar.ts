import { twoDigits } from '@core/two-digits';
import {
  dayStart,
  daysBetween,
  isoDay,
  resolvePeriod,
  shiftDay,
} from '@shared/records/reports/report-period';

// Days are "YYYY-MM-DD", months "YYYY-MM"; weeks begin on Monday.

export const monthOf = (day: string) => day.slice(0, 7);
export const firstDayOf = (month: string) => `${month}-01`;
export const lastDayOf = (month: string) => resolvePeriod({ month }).to;

export function shiftMonth(month: string, delta: number): string {
  const first = dayStart(firstDayOf(month));
  first.setUTCMonth(first.getUTCMonth() + delta);
  return monthOf(isoDay(first));
}

export function weekStart(day: string): string {
  const daysSinceMonday = (dayStart(day).getUTCDay() + 6) % 7;
  return shiftDay(day, -daysSinceMonday);
}
export const weekEnd = (day: string) => shiftDay(weekStart(day), 6);

// The 4th of January always lies in the first ISO week of its year.
const firstMondayOf = (isoYear: string) => weekStart(`${isoYear}-01-04`);

// "2025-W09", as week inputs write it. A week belongs to the year of its Thursday.
export function weekInputValue(day: string): string {
  const monday = weekStart(day);
  const isoYear = shiftDay(monday, 3).slice(0, 4);
  const week = 1 + daysBetween(firstMondayOf(isoYear), monday) / 7;
  return `${isoYear}-W${twoDigits(week)}`;
}

// The Monday of that week; week 53 of a year with 52 is the first week of the next.
export function dateFromWeekInput(text: string): string | null {
  const [, isoYear, week] = /^(\d{4})-W(\d{2})$/.exec(text) ?? [];
  if (!isoYear || Number(week) < 1 || Number(week) > 53) return null;
  return shiftDay(firstMondayOf(isoYear), (Number(week) - 1) * 7);
}
