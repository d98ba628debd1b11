/*
 * Polls the dispatch board every five seconds and picks out of each answer the courier on one
 * order. Without an order id nothing is asked, and the result is dropped as soon as no component
 * watches it any more.
 */
import { type CourierOnOrder, courierOnOrder } from '@core/dispatch/courier-on-order';
import { readCloud } from '@screens/base/cloud-read';
import { queryClient } from '@screens/base/query-client';
import { dispatchBoardSchema } from '@shared/records/dispatch/dispatch-board';
import { skipToken, useQuery } from '@tanstack/react-query';

export const COURIER_POLL_MS = 5_000;

// Follows whoever carries the order. As long as nothing changes, it stays the same object.
export function useOrderCourier(orderId?: string, restaurantId?: string): CourierOnOrder | null {
  const { data } = useQuery(
    {
      queryKey: ['courier on order', restaurantId, orderId],
      queryFn: orderId
        ? async () =>
            courierOnOrder(await readCloud('/dispatch/board', dispatchBoardSchema, restaurantId), orderId)
        : skipToken,
      refetchInterval: COURIER_POLL_MS,
      gcTime: 0,
    },
    queryClient,
  );
  // Null also before the first answer and without an order.
  return data ?? null;
}
