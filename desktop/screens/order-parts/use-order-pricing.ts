import { useCloudRead } from '@screens/base/cloud-read';
import type { OrderDto } from '@shared/domain/orders/order';
import { type OrderPricingDto, orderPricingDtoSchema } from '@shared/domain/pricing/online-pricing';

export const pricingPath = ({ id }: Pick<OrderDto, 'id'>) => `/orders/${encodeURIComponent(id)}/pricing`;

// A discount never goes below what was paid from the customer's wallet. Its text names that amount.
export const BELOW_CREDIT_KEY = 'orders.discount_below_credit';

// Only orders from the restaurant's own page have a breakdown of their price.
export function useOrderPricing(
  order: Pick<OrderDto, 'id' | 'channel'>,
  restaurantId?: string,
): OrderPricingDto | null {
  const path = order.channel === 'WHATSAPP' ? pricingPath(order) : null;
  return useCloudRead(path, orderPricingDtoSchema, { restaurantId }).data;
}
