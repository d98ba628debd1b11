/*
 * Turns the time of the last order into a short phrase by counting calendar days in Istanbul, then
 * choosing the unit by the size of that count.
 */
import type { Translate } from '@core/translate';
import { DAY_MS } from '@shared/records/reports/report-period';

/**
 * Added before the division into days, so that a day changes at 21:00 UTC.
 */
const ISTANBUL_MS = 3 * 3_600_000;
const dayIndex = (ms: number) => Math.floor((ms + ISTANBUL_MS) / DAY_MS);

// Counted by the calendar: what was ordered late last night was ordered yesterday.
export function daysSince(instant: string | null, nowMs: number): number | null {
  const ms = Date.parse(instant ?? '');
  return Number.isNaN(ms) ? null : Math.max(0, dayIndex(nowMs) - dayIndex(ms));
}

// Null: never.
export function lastOrderAge(lastOrderAt: string | null, nowMs: number, t: Translate): string | null {
  const days = daysSince(lastOrderAt, nowMs);
  if (days === null) return null;
  if (days === 0) return t('customers.ago.today');
  if (days === 1) return t('customers.ago.yesterday');
  if (days < 60) return t('customers.ago.days', { count: days });
  // From 60 to 364 days this gives 2 to 12 months; years start at 365.
  if (days < 365) return t('customers.ago.months', { count: Math.round(days / 30) });
  return t('customers.ago.years', { count: Math.floor(days / 365) });
}
