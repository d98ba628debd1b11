import type { MapPoint } from '@shared/domain/delivery/distance';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchBoard, DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { isAssignable, pingFreshness, sortDispatchCouriers, sortDispatchOrders } from './dispatch-rules';
import {
  type DeliveryStop,
  type DispatchSuggestion,
  estimateTravelMinutes,
  recommendDispatch,
  type SuggestionCourier,
} from './suggestions';

// Who on shift should take which of the orders that wait, the oldest first.
export function suggestForBoard(
  { orders, couriers }: DispatchBoard,
  shop: MapPoint,
  // The owner's limit, if there is one.
  maxPerCourier: number | undefined,
  now: number,
): DispatchSuggestion {
  const waiting = sortDispatchOrders(orders).filter(
    // Some leave the shop without a courier of ours: nobody can take those any more.
    (order) => order.courierId === null && isAssignable(order),
  );
  return recommendDispatch({
    pending: waiting.flatMap(placed),
    couriers: sortDispatchCouriers(couriers)
      .filter(({ onShift }) => onShift)
      .map((courier) => courierOnTour(courier, orders, shop, now)),
    shop,
    travel: estimateTravelMinutes,
    maxStops: maxPerCourier,
  });
}

const placed = ({ id, lat, lng }: DispatchOrder): DeliveryStop[] =>
  lat === null || lng === null ? [] : [{ id, point: { lat, lng } }];

function courierOnTour(
  { id, lastPing }: DispatchCourier,
  orders: readonly DispatchOrder[],
  shop: MapPoint,
  now: number,
): SuggestionCourier {
  const own = orders.filter(({ courierId }) => courierId === id);
  const held = own.filter(({ courierPickedUpAt }) => courierPickedUpAt !== null).flatMap(placed);
  const toPickup = own.filter(({ courierPickedUpAt }) => courierPickedUpAt === null).flatMap(placed);
  // Whoever has been silent for a while and carries nothing is most likely back in the shop.
  const isOutside = lastPing && (held.length > 0 || pingFreshness(lastPing, now) === 'fresh');
  return {
    id,
    from: isOutside ? lastPing : shop,
    held,
    toPickup,
    elsewhere: own.length - held.length - toPickup.length,
    tieBreakMinutes: lastPing && !isOutside ? estimateTravelMinutes(lastPing, shop) : 0,
  };
}
