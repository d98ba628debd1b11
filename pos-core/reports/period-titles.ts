/*
 * Turns day and month strings into Turkish or English labels for reports. periodLabel chooses the
 * path: a month gets its name and year, while a week, a single day or a custom range goes through
 * rangeTitle, which leaves out whatever both ends share. The labels all end in one formatter fixed
 * to UTC, so the computer's own zone cannot move a day.
 */
import { dateFormat } from '@core/date-format';
import { dayStart } from '@shared/records/reports/report-period';
import { firstDayOf, monthOf, weekEnd, weekStart } from './calendar';
import { type PeriodSelection, periodRange } from './periods';

const LONG_DATE = { day: 'numeric', month: 'long', year: 'numeric' } as const;
const SHORT_DAY = { day: 'numeric', month: 'short' } as const;

/**
 * The zone stands after the spread fields, so no caller can replace it by accident.
 */
const format = (language: string, day: string, fields: Intl.DateTimeFormatOptions) =>
  dateFormat(language, { ...fields, timeZone: 'UTC' }).format(dayStart(day));

// "3 Mart", also on a computer that is set to another time zone.
const intlDay = (day: string, locale: string, fields: Intl.DateTimeFormatOptions) =>
  format(locale === 'en' ? 'en-GB' : 'tr', day, fields);

export const monthTitle = (month: string, locale: string) =>
  format(locale === 'en' ? 'en' : 'tr', firstDayOf(month), { month: 'long', year: 'numeric' });

// "3 Mart 2025", "3–9 Mart 2025", "28 Şub – 3 Mar 2025"
function rangeTitle(from: string, to: string, locale: string): string {
  if (from === to) return intlDay(to, locale, LONG_DATE);
  // The month string carries its year, so March of two different years does not pass as one month
  // here.
  if (monthOf(from) === monthOf(to)) {
    return `${intlDay(from, locale, { day: 'numeric' })}–${intlDay(to, locale, LONG_DATE)}`;
  }
  const withYear = { ...SHORT_DAY, year: 'numeric' } as const;
  // A shared year is written once, at the end; 2024-12-30 to 2025-01-02 needs both and reads "30
  // Dec 2024 – 2 Jan 2025".
  const isSameYear = from.slice(0, 4) === to.slice(0, 4);
  return `${intlDay(from, locale, isSameYear ? SHORT_DAY : withYear)} – ${intlDay(to, locale, withYear)}`;
}

const weekTitle = (monday: string, locale: string) => rangeTitle(monday, weekEnd(monday), locale);

export function periodLabel(selection: PeriodSelection, locale: string): string {
  const { mode, anchor } = selection;
  if (mode === 'month') return monthTitle(monthOf(anchor), locale);
  // The anchor may be any day of its week, so 2025-03-05 first goes back to Monday 2025-03-03.
  if (mode === 'week') return weekTitle(weekStart(anchor), locale);
  const { from, to } = periodRange(selection);
  return rangeTitle(from, to, locale);
}

export const weekdayLabel = (day: string, locale: string) => intlDay(day, locale, { weekday: 'short' });

// "3 Mart", "Pazartesi 3 Mart"
export function readoutDayLabel(day: string, locale: string, withWeekday: boolean): string {
  const label = intlDay(day, locale, { day: 'numeric', month: 'long' });
  return withWeekday ? `${intlDay(day, locale, { weekday: 'long' })} ${label}` : label;
}

// "3 Mar Pzt"
export const shortDayLabel = (day: string, locale: string) =>
  intlDay(day, locale, { ...SHORT_DAY, weekday: 'short' });

// "21 Ara 2026", "Dec 21, 2026"
export const dayWithYearLabel = (day: string, locale: string) =>
  format(locale === 'en' ? 'en' : 'tr', day, { ...SHORT_DAY, year: 'numeric' });
