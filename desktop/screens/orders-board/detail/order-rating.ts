/*
 * Reads the customer's rating of an order from the cloud, for delivery orders whose status
 * pastOutcome counts as done.
 */
import { pastOutcome } from '@core/orders/past-order-search';
import { useCloudRead } from '@screens/base/cloud-read';
import type { OrderDto } from '@shared/domain/orders/order';
import { type OrderRatingDto, orderRatingResponseSchema } from '@shared/records/reports/ratings';
import { useEffect } from 'react';

type RatedOrder = Pick<OrderDto, 'id' | 'status' | 'fulfilmentType'>;

export const ratingApplies = ({ status, fulfilmentType }: RatedOrder) =>
  fulfilmentType === 'DELIVERY' && pastOutcome(status) === 'done';

// What the customer thought of a delivered order; null when they didn't say.
export function useOrderRating(order: RatedOrder, restaurantId?: string): OrderRatingDto | null {
  // The hook below runs even when there is no path, since React needs the same hooks on every
  // render.
  const path = ratingApplies(order) ? `/orders/${encodeURIComponent(order.id)}/rating` : null;
  const { data, errorKey } = useCloudRead(path, orderRatingResponseSchema, { restaurantId });

  // A failed read goes to the console and not to the caller. The effect logs it when the error key
  // changes, not on every render.
  useEffect(() => {
    if (errorKey) console.warn('[order-rating] no rating shown:', errorKey);
  }, [errorKey]);

  return data?.rating ?? null;
}
