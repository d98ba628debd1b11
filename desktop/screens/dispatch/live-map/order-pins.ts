/*
 * Turns orders into what a map draws at their places: a pin with its picture and title, and a
 * label with the customer's name. Both start from plannedStops, which gives an order's step on a
 * tour, and both ask quietOrders whether the order goes without words, so pins and names agree on
 * a dense map. Orders without coordinates drop out of both.
 */
import {
  type OrderEta,
  orderBadgeText,
  orderEta,
  type PlannedStop,
  plannedEta,
  plannedStops,
} from '@core/dispatch/dispatch-map';
import type { Translate } from '@core/translate';
import { orderPinIcon } from '@screens/maps/order-pin';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';

// With more orders than this on a map, the later stops of a tour do without their times.
export const DENSE_PINS = 12;

type PlacedOrder = DispatchOrder & MapPoint;

/**
 * Compares with null, not by truthiness, because 0 is a valid coordinate.
 */
export const placedOrders = (orders: readonly DispatchOrder[]) =>
  orders.filter((order): order is PlacedOrder => order.lat !== null && order.lng !== null);

export const isDenseMap = (orders: readonly DispatchOrder[]) =>
  orders.filter(({ lat }) => lat !== null).length > DENSE_PINS;

export const etaLabel = ({ source, minutes }: OrderEta, t: Translate) =>
  t(source === 'live' ? 'dispatch.map.etaLive' : 'dispatch.map.etaShop', { count: minutes });

const etaTitle = ({ source, minutes: count, ageing }: OrderEta, t: Translate) =>
  source === 'shop'
    ? t('dispatch.map.etaShopTitle', { count })
    : t(ageing ? 'dispatch.map.etaLiveAgeingTitle' : 'dispatch.map.etaLiveTitle', { count });

// On a dense map the later stops of a tour have neither a time nor a name.
function quietOrders(orders: readonly DispatchOrder[], stops: ReadonlyMap<string, PlannedStop>) {
  const isDense = isDenseMap(orders);
  // An order on no tour counts as step 1 and keeps its words. Among 13 placed orders, one at step
  // 2 is quiet and one at step 1 is not.
  return ({ id }: DispatchOrder) => isDense && (stops.get(id)?.step ?? 1) > 1;
}

type OrdersOnMap = { orders: readonly DispatchOrder[]; couriers: readonly DispatchCourier[] };

const pointOf = ({ lat, lng }: MapPoint) => ({ lat, lng });

export function orderPins(
  { orders, couriers, showNames, nowMs }: OrdersOnMap & { showNames: boolean; nowMs: number },
  t: Translate,
) {
  const stops = plannedStops(couriers);
  const isQuiet = quietOrders(orders, stops);
  return placedOrders(orders).map((order) => {
    const { id, courierId, dailyNumber } = order;
    const stop = stops.get(id);
    // The tour's own estimate comes first; orderEta steps in for an order on no tour, or where
    // plannedEta gives nothing. A null leaves the time out of both the picture and the title.
    const eta = isQuiet(order) ? null : ((stop && plannedEta(stop)) ?? orderEta(order, nowMs));
    const look = {
      fill: orderColor(dailyNumber),
      number: dailyNumber,
      label: orderBadgeText(order, showNames),
      hollow: courierId === null,
      step: stop?.step,
    };
    // Missing parts are falsy and get filtered out before the join, so no separator stands without
    // a text.
    const title = [
      `#${dailyNumber}`,
      order.customerName,
      stop && t('dispatch.map.stopTitle', { total: stop.total, step: stop.step }),
      eta && etaTitle(eta, t),
      order.courierName,
      order.addressText,
    ];
    // bareIcon is a function, so the second picture is made only for a pin whose time
    // wordsWithRoom finds no room for.
    return {
      orderId: id,
      courierId,
      position: pointOf(order),
      icon: orderPinIcon({ ...look, eta: eta && { ...eta, text: etaLabel(eta, t) } }),
      // Without its time.
      bareIcon: () => orderPinIcon({ ...look, eta: null }),
      title: title.filter(Boolean).join(' · '),
    };
  });
}

/**
 * The fallback hangs on || because a name of nothing but spaces is an empty string after trimming,
 * not null.
 */
const customerNameLabel = ({ customerName }: DispatchOrder, t: Translate) =>
  customerName?.replace(/\s+/g, ' ').trim() || t('dispatch.orders.noCustomer');

export function customerNameLabels({ orders, couriers }: OrdersOnMap, t: Translate) {
  const isQuiet = quietOrders(orders, plannedStops(couriers));
  return placedOrders(orders)
    .filter((order) => !isQuiet(order))
    .map((order) => ({
      orderId: order.id,
      courierId: order.courierId,
      position: pointOf(order),
      text: customerNameLabel(order, t),
    }));
}
