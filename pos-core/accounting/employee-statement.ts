/*
 * Turns a named period and the month in view into the first and last day that a statement covers,
 * in whole calendar months.
 */
import type { DayRange } from '@core/clock-window';
import { firstDayOf, lastDayOf, shiftMonth } from '@core/reports/calendar';

export const STATEMENT_PERIODS = ['thisMonth', 'lastMonth', 'last3'] as const;
export type StatementPeriod = (typeof STATEMENT_PERIODS)[number];

/**
 * Offsets in months from the month in view: last3 seen from 2025-01 runs from 2024-11-01 to
 * 2025-01-31.
 */
const MONTHS: Record<StatementPeriod, { first: number; last: number }> = {
  thisMonth: { first: 0, last: 0 },
  lastMonth: { first: -1, last: -1 },
  last3: { first: -2, last: 0 },
};

// Whole months, counted from the month in view.
export function statementRange(period: StatementPeriod, month: string): DayRange {
  const { first, last } = MONTHS[period];
  return { from: firstDayOf(shiftMonth(month, first)), to: lastDayOf(shiftMonth(month, last)) };
}
