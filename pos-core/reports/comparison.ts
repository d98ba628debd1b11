/*
 * Names the kind of period a report covers and words its comparison with the period before. Both
 * work on plain "YYYY-MM-DD" texts, and the range's length or equal ends decide which form is
 * used.
 */
import type { DayRange } from '@core/clock-window';
import type { Translate } from '@core/translate';
import { daysBetween } from '@shared/records/reports/report-period';

/**
 * Both ends belong to the range, so a single day counts 1.
 */
const rangeDayCount = ({ from, to }: DayRange) => daysBetween(from, to) + 1;

export function comparisonScope(range: DayRange): 'daily' | 'weekly' | 'monthly' | 'custom' {
  const days = rangeDayCount(range);
  if (days === 1) return 'daily';
  if (days === 7) return 'weekly';
  // These are the lengths a month can have; the start doesn't matter, so 28 days from mid-month
  // are monthly too.
  return days >= 28 && days <= 31 ? 'monthly' : 'custom';
}

// "05.03.2025", in English "05/03/2025"
export function formatDateDots(day: string, locale: string) {
  // Only the parts of the text change places, so no time zone can shift the day.
  const [year, month, date] = day.split('-');
  return [date, month, year].join(locale === 'en' ? '/' : '.');
}

function formatRangeDates({ from, to }: DayRange, locale: string) {
  const first = formatDateDots(from, locale);
  return from === to ? first : `${first} – ${formatDateDots(to, locale)}`;
}

export function comparisonSentence(
  range: DayRange,
  previousRange: DayRange,
  locale: string,
  translate: Translate,
) {
  const length = range.from === range.to ? 'sentenceDay' : 'sentenceSpan';
  return translate(`reports.genel.compare.${length}`, {
    current: formatRangeDates(range, locale),
    previous: formatRangeDates(previousRange, locale),
  });
}
