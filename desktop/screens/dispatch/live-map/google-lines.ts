import {
  courierLinks,
  NEUTRAL_ROUTE_COLOR,
  plannedStops,
  type TourLeg,
  tourLegs,
} from '@core/dispatch/dispatch-map';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type { DispatchCourier } from '@shared/records/dispatch/dispatch-board';
import type { GoogleLine } from '../maps/google-maps';
import { type DecodePath, decodeEncodedPath, SHOP_ROUTE_OPACITY, shopRouteOptions } from '../route-options';
import { placedOrders } from './order-pins';

const road = { clickable: false, zIndex: 1 } as const;

// A courier and an order are joined by the road between them, never by a straight line.
function linkLine(encoded: string | null, strokeColor: string, decode: DecodePath): GoogleLine | null {
  const path = decodeEncodedPath(encoded, decode, 'route');
  return path && { path, strokeColor, strokeOpacity: 0.85, strokeWeight: 3, ...road };
}

function tourLine({ kind, polyline, color }: TourLeg, decode: DecodePath): GoogleLine | null {
  const path = decodeEncodedPath(polyline, decode, 'tour leg');
  if (!path) return null;
  if (kind !== 'return')
    return { path, strokeColor: color, strokeOpacity: 0.75, strokeWeight: 4, icons: [], ...road };
  const dash = { path: 'M 0,-1 0,1', strokeColor: NEUTRAL_ROUTE_COLOR, strokeOpacity: 0.6, scale: 3 };
  const icons = [{ icon: dash, offset: '0', repeat: '14px' }];
  return { path, strokeColor: color, strokeOpacity: 0, strokeWeight: 4, icons, ...road };
}

// An order on a tour shows the tour, one with a courier on the way that courier's road, any other the road from the shop.
export function googleLines(
  couriers: readonly DispatchCourier[],
  orders: readonly DispatchOrder[],
  decode: DecodePath,
): Map<string, GoogleLine> {
  const lines = new Map<string, GoogleLine>();
  const add = (key: string, line: GoogleLine | null) => line && lines.set(key, line);
  const onTour = plannedStops(couriers);
  const alone = placedOrders(orders).filter(({ id }) => !onTour.has(id));
  for (const { id, dailyNumber, liveRoutePolyline, routePolyline } of alone) {
    if (liveRoutePolyline) continue;
    const color = orderColor(dailyNumber);
    add(`shop|${id}`, shopRouteOptions(routePolyline, SHOP_ROUTE_OPACITY, decode, color));
  }
  for (const { courierId, orderId, routePolyline, color } of courierLinks(couriers, alone)) {
    add(`${courierId}|${orderId}`, linkLine(routePolyline, color, decode));
  }
  for (const leg of tourLegs(couriers, orders)) add(leg.key, tourLine(leg, decode));
  return lines;
}
