import { pastOutcome } from '@core/orders/past-order-search';
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';

const TONES = { done: 'ok', cancelled: 'err' } as const;

// An open order has the tone of what still needs a hand.
export function statusTone(status: OrderStatus): 'ok' | 'warn' | 'err' {
  const outcome = pastOutcome(status);
  return outcome ? TONES[outcome] : 'warn';
}
