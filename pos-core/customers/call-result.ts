import type { Translate } from '@core/translate';
import type { CallLogRow } from '@shared/domain/calls/calls';

type Call = Pick<CallLogRow, 'outcome' | 'resultedInOrderId'>;

const OUTCOME_TEXTS = { ANSWERED: 'customers.answered', MISSED: 'customers.missedCall' } as const;

// "Cevapsız · Sipariş yok"
export function callResultText({ outcome, resultedInOrderId }: Call, t: Translate): string {
  const order = t(resultedInOrderId ? 'customers.converted' : 'customers.missed');
  return outcome ? `${t(OUTCOME_TEXTS[outcome])} · ${order}` : order;
}

// A missed call stays a warning, also when an order came of it.
export function callTone({ outcome, resultedInOrderId }: Call): 'warn' | 'ok' | 'neutral' {
  if (outcome === 'MISSED') return 'warn';
  return outcome === 'ANSWERED' || resultedInOrderId ? 'ok' : 'neutral';
}
