import { dateFromWeekInput, firstDayOf, monthOf, weekInputValue } from '@core/reports/calendar';
import type { PeriodMode } from '@core/reports/periods';

// The browser's own picker for each kind of period.
export const INPUT_TYPE = {
  day: 'date',
  week: 'week',
  month: 'month',
  custom: 'date',
} as const satisfies Record<PeriodMode, string>;

export function inputValueFor(mode: PeriodMode, day: string): string {
  if (mode === 'week') return weekInputValue(day);
  return mode === 'month' ? monthOf(day) : day;
}

// Null while the picker holds no whole day, week or month.
export function dayFromInput(mode: PeriodMode, value: string): string | null {
  if (value === '') return null;
  if (mode === 'week') return dateFromWeekInput(value);
  return mode === 'month' ? firstDayOf(value) : value;
}
