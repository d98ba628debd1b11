import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';

export type EditScope = 'none' | 'limited' | 'full';

const EDITED_HERE: readonly OrderChannel[] = ['PHONE', 'WALK_IN', 'WHATSAPP'];

// Of a closed order only payment, note and total can still be put right.
export function editScope({
  platform,
  channel,
  status,
}: Pick<OrderDto, 'platform' | 'channel' | 'status'>): EditScope {
  if (platform || !EDITED_HERE.includes(channel)) return 'none';
  if (status === 'CANCELLED' || status === 'REJECTED') return 'none';
  return status === 'DELIVERED' || status === 'COMPLETED' ? 'limited' : 'full';
}

// What was sold stays as it was: a lower total is a discount, a higher one a delivery fee. What the customer paid from their
// wallet remains a discount whatever the total.
export function closedTotalParts(
  { itemsTotalKurus, surchargeKurus }: Pick<OrderDto, 'itemsTotalKurus' | 'surchargeKurus'>,
  grandTotalKurus: number,
  creditSpentKurus: number,
) {
  const baseKurus = itemsTotalKurus + surchargeKurus;
  const discountKurus = Math.max(creditSpentKurus, baseKurus - grandTotalKurus);
  return {
    soldKurus: itemsTotalKurus,
    discountKurus,
    deliveryFeeKurus: grandTotalKurus - baseKurus + discountKurus,
    surchargeKurus,
  };
}
