/*
 * Chooses which road stands for an order and returns the lines by key, without touching the map.
 * Stops of a tour are set aside first; the other orders get a road from the shop or a link to
 * their courier, and the tours are added leg by leg. Opacity comes from the fading of the scene,
 * multiplied by a base for the kind of road. A road that gives no path is left out.
 */
import {
  courierLinks,
  NEUTRAL_ROUTE_COLOR,
  plannedStops,
  type TourLeg,
  tourLegs,
} from '@core/dispatch/dispatch-map';
import {
  type DecodePath,
  decodeEncodedPath,
  SHOP_ROUTE_OPACITY,
  shopRouteOptions,
} from '@screens/maps/distance/route-options';
import type { GoogleLine } from '@screens/maps/google-maps';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import type { Fading } from './fading';
import { placedOrders } from './order-pins';

/**
 * Roads take no presses, so these reach the map below, and they lie under the order pins at level
 * 2.
 */
const road = { clickable: false, zIndex: 1 } as const;

// A courier and an order are joined by the road between them, never by a straight line.
function linkLine(
  encoded: string | null,
  strokeColor: string,
  opacity: number,
  decode: DecodePath,
): GoogleLine | null {
  // Without a path the result is null, which `add` skips. A dimmed link comes to 0.85 * 0.22 =
  // 0.187.
  const path = decodeEncodedPath(encoded, decode, 'route');
  return path && { path, strokeColor, strokeOpacity: 0.85 * opacity, strokeWeight: 3, ...road };
}

function tourLine(
  { kind, polyline, color }: TourLeg,
  opacity: number,
  decode: DecodePath,
): GoogleLine | null {
  const path = decodeEncodedPath(polyline, decode, 'tour leg');
  if (!path) return null;
  const line = { path, strokeColor: color, strokeWeight: 4, ...road };
  // `setOptions` keeps options that it isn't given. The empty list clears the dashes if the same
  // line was a way back before.
  if (kind !== 'return') return { ...line, strokeOpacity: 0.75 * opacity, icons: [] };
  // Google lines have no dash setting, so the stroke itself is made invisible and a short mark is
  // repeated along it. The mark is 2 units long at scale 3, so 6 pixels, and comes every 14.
  const dash = {
    path: 'M 0,-1 0,1',
    strokeColor: NEUTRAL_ROUTE_COLOR,
    strokeOpacity: 0.6 * opacity,
    scale: 3,
  };
  return { ...line, strokeOpacity: 0, icons: [{ icon: dash, offset: '0', repeat: '14px' }] };
}

type Roads = {
  couriers: readonly DispatchCourier[];
  orders: readonly DispatchOrder[];
  fading: Fading;
  decode: DecodePath;
};

// An order on a tour shows the tour, one with a courier on the way that courier's road, any other the road from the shop.
export function googleLines({ couriers, orders, fading, decode }: Roads): Map<string, GoogleLine> {
  const lines = new Map<string, GoogleLine>();
  const add = (key: string, line: GoogleLine | null) => line && lines.set(key, line);
  // Holds the ids of orders that are stops of a tour. They must go before the loops below, or they
  // would get a second road beside the tour.
  const onTour = plannedStops(couriers);
  const alone = placedOrders(orders).filter(({ id }) => !onTour.has(id));
  for (const order of alone) {
    // A live road is drawn by the courier links further down, so the road from the shop would be
    // one too many.
    if (order.liveRoutePolyline) continue;
    const opacity = SHOP_ROUTE_OPACITY * fading.shopRoad(order);
    const color = orderColor(order.dailyNumber);
    add(`shop|${order.id}`, shopRouteOptions(order.routePolyline, opacity, decode, color));
  }
  for (const { courierId, orderId, routePolyline, color } of courierLinks(couriers, alone)) {
    const opacity = fading.order({ id: orderId, courierId });
    add(`${courierId}|${orderId}`, linkLine(routePolyline, color, opacity, decode));
  }
  // Takes the full list of orders, because the stops of the tours are just what `alone` lacks. A
  // leg fades with its courier and not with a single order.
  for (const leg of tourLegs(couriers, orders)) {
    add(leg.key, tourLine(leg, fading.courier(leg.courierId), decode));
  }
  return lines;
}
