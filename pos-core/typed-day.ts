import { addIsoDays } from '@shared/domain/time/istanbul';
import { dayStart, isoDay } from '@shared/records/reports/report-period';

// Whoever types 09.01 at the end of December leaves the year as it stands there.

const HALF_YEAR_DAYS = 183;

// The 29th of February becomes the 1st of March where there is none.
function inYear(day: string, step: 1 | -1): string {
  const date = dayStart(day);
  date.setUTCFullYear(date.getUTCFullYear() + step);
  return isoDay(date);
}

// For what is booked ahead, or due.
export const comingDay = (day: string, since: string) =>
  day < addIsoDays(since, -HALF_YEAR_DAYS) ? inYear(day, 1) : day;

// For what has been paid.
export const pastDay = (day: string, today: string) =>
  day > addIsoDays(today, HALF_YEAR_DAYS) ? inYear(day, -1) : day;
