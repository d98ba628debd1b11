import {
  type OrderEta,
  orderBadgeText,
  orderEta,
  plannedEta,
  plannedStops,
} from '@core/dispatch/dispatch-map';
import type { Translate } from '@core/translate';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import { orderPinIcon } from '../maps/order-pin';

// With more orders than this on a map, the later stops of a tour do without their times.
export const DENSE_PINS = 12;

export type PlacedOrder = DispatchOrder & MapPoint;

export const placedOrders = (orders: readonly DispatchOrder[]) =>
  orders.filter((order): order is PlacedOrder => order.lat !== null && order.lng !== null);

export const isDenseMap = (orders: readonly DispatchOrder[]) =>
  orders.filter(({ lat }) => lat !== null).length > DENSE_PINS;

export const etaLabel = ({ source, minutes }: OrderEta, t: Translate) =>
  t(source === 'live' ? 'dispatch.map.etaLive' : 'dispatch.map.etaShop', { count: minutes });

type OrderPinsInput = {
  orders: readonly DispatchOrder[];
  couriers: readonly DispatchCourier[];
  showNames: boolean;
  nowMs: number;
};

export function orderPins({ orders, couriers, showNames, nowMs }: OrderPinsInput, t: Translate) {
  const stops = plannedStops(couriers);
  const isDense = isDenseMap(orders);
  return placedOrders(orders).map((order) => {
    const stop = stops.get(order.id);
    const isQuiet = isDense && stop !== undefined && stop.step > 1;
    const eta = isQuiet ? null : ((stop && plannedEta(stop)) ?? orderEta(order, nowMs));
    const icon = orderPinIcon({
      fill: orderColor(order.dailyNumber),
      number: order.dailyNumber,
      label: orderBadgeText(order, showNames),
      hollow: order.courierId === null,
      step: stop?.step,
      eta: eta && { ...eta, text: etaLabel(eta, t) },
    });
    return { orderId: order.id, position: { lat: order.lat, lng: order.lng }, icon };
  });
}
