import { useCloudRead } from '@screens/base/cloud-read';
import type { OrderDto } from '@shared/domain/orders/order';
import { type OrderPricingDto, orderPricingDtoSchema } from '@shared/domain/pricing/online-pricing';

// Only orders from the restaurant's own page have a breakdown of their price.
export function useOrderPricing(
  { id, channel }: Pick<OrderDto, 'id' | 'channel'>,
  restaurantId?: string,
): OrderPricingDto | null {
  const path = channel === 'WHATSAPP' ? `/orders/${encodeURIComponent(id)}/pricing` : null;
  return useCloudRead(path, orderPricingDtoSchema, { restaurantId }).data;
}
