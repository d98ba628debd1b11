/*
 * Writes ISO days in Turkish order and relates them to a chosen period.
 */
import { type PeriodSelection, periodRange } from '@core/reports/periods';

// "05.03", with its year "05.03.25"
export function expenseDateLabel(day: string, withYear: boolean): string {
  const [year = '', month, date] = day.split('-');
  return withYear ? `${date}.${month}.${year.slice(-2)}` : `${date}.${month}`;
}

// "05.03.2025"
export const fullDateLabel = (day: string) => day.split('-').reverse().join('.');

/**
 * One end in another year than today is enough.
 */
export function periodNeedsYear(selection: PeriodSelection, today: string): boolean {
  const { from, to } = periodRange(selection);
  return [from, to].some((day) => day.slice(0, 4) !== today.slice(0, 4));
}

/**
 * Both ends belong to the period. ISO days can be compared as text, since their order is that of
 * the calendar.
 */
export function isOutsidePeriod(day: string, selection: PeriodSelection): boolean {
  const { from, to } = periodRange(selection);
  return day < from || day > to;
}
