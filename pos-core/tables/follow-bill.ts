import type { OrderDto } from '@shared/domain/orders/order';
import type { TenderDraft } from '../orders/tenders';
import { partsForDue, remainingKurus } from './closing-parts';
import { closingPrice } from './closing-price';

type Bill = Pick<OrderDto, 'itemsTotalKurus' | 'discountKurus' | 'surchargeKurus' | 'tableCharges'>;
type Closing = { parts: readonly TenderDraft[]; discountKurus: number; waivesCharges: boolean };

// Another till has changed the bill that is being closed here. What staff have typed stays: a discount of their own, and a
// payment of less or more than the whole bill.
export function followBill<Shown extends Closing>(closing: Shown, before: Bill, bill: Bill): Shown {
  const isOwnDiscount = closing.discountKurus !== before.discountKurus;
  const next = { ...closing, discountKurus: isOwnDiscount ? closing.discountKurus : bill.discountKurus };
  const [beforeKurus, dueKurus] = [closingPrice(before, closing).dueKurus, closingPrice(bill, next).dueKurus];
  if (dueKurus === beforeKurus && next.discountKurus === closing.discountKurus) return closing;
  const isWhole = remainingKurus(beforeKurus, closing.parts) === 0;
  return isWhole ? { ...next, parts: partsForDue(closing.parts, dueKurus) } : next;
}
