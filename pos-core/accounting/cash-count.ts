import { monthOf } from '@core/reports/calendar';
import { type PeriodMode, type PeriodSelection, periodRange } from '@core/reports/periods';

export type PeriodCash = { inKurus: number; outKurus: number };

// What the drawer should hold. Only the month's ledger knows what was in it before.
export function cashCountExpected(
  mode: PeriodMode,
  ledgerClosingKurus: number | null,
  periodCash: PeriodCash | null,
): number | null {
  if (mode === 'month') return ledgerClosingKurus;
  return periodCash && periodCash.inKurus - periodCash.outKurus;
}

export type CashCountOutcome = { kind: 'match' | 'over' | 'short'; diffKurus: number };

export function cashCountOutcome(countedKurus: number, expectedKurus: number): CashCountOutcome | null {
  if (countedKurus <= 0) return null;
  const diffKurus = countedKurus - expectedKurus;
  if (diffKurus === 0) return { kind: 'match', diffKurus };
  return { kind: diffKurus > 0 ? 'over' : 'short', diffKurus };
}

// The period that a count belongs to, so that it never carries over to another one.
export function cashCountKey(selection: PeriodSelection): string {
  if (selection.mode === 'month') return `month:${monthOf(selection.anchor)}`;
  const { from, to } = periodRange(selection);
  return `${selection.mode}:${from}:${to}`;
}
