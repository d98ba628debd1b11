/*
 * Prices a bill at its closing: the charges are settled first, and what is due rests on the
 * surcharge that comes out of that, not on the bill's own.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { closingTableCharges } from '@shared/records/tables/table-charges';

type Bill = Pick<OrderDto, 'itemsTotalKurus' | 'surchargeKurus' | 'tableCharges'>;

// What a bill costs when it is closed so.
export function closingPrice(
  { itemsTotalKurus, surchargeKurus, tableCharges }: Bill,
  { discountKurus, waivesCharges }: { discountKurus: number; waivesCharges: boolean },
) {
  const closing = closingTableCharges(surchargeKurus, tableCharges, itemsTotalKurus, waivesCharges);
  // A discount above items and surcharge together leaves 0 due, not a negative amount.
  return {
    ...closing,
    dueKurus: Math.max(0, itemsTotalKurus - discountKurus + closing.surchargeKurus),
  };
}
