import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import type { DispatchRouteLeg, DispatchRoutePlan } from '@shared/records/dispatch/dispatch-board';
import { encodePolyline, routeBetween } from '../maps/routes';

type Stop = MapPoint & { id: string; isInShop: boolean };

function placedOrders(orders: readonly OrderDto[]): Stop[] {
  return orders.flatMap(({ id, lat, lng, status }) =>
    lat === null || lng === null ? [] : [{ id, lat, lng, isInShop: status !== 'ON_THE_WAY' }],
  );
}

// Always the nearest door next.
function inVisitingOrder(start: MapPoint, stops: readonly Stop[]): Stop[] {
  const left = [...stops];
  const visited: Stop[] = [];
  while (left.length > 0) {
    const from = visited.at(-1) ?? start;
    left.sort((a, b) => haversineMeters(from, a) - haversineMeters(from, b));
    visited.push(left.shift()!);
  }
  return visited;
}

const legBetween = (kind: DispatchRouteLeg['kind'], from: MapPoint, to: MapPoint): DispatchRouteLeg => {
  const { polyline, durationMinutes, distanceMeters } = routeBetween(from, to);
  return { kind, polyline, minutes: durationMinutes, meters: distanceMeters };
};

const sum = (legs: readonly DispatchRouteLeg[], unit: 'minutes' | 'meters') =>
  legs.reduce((total, leg) => total + leg[unit], 0);

// The tour with the packages that the courier holds or will collect; whoever has to collect one begins at the shop.
export function courierPlan(
  orders: readonly OrderDto[],
  shop: MapPoint,
  position: MapPoint | null,
): DispatchRoutePlan | null {
  const stops = placedOrders(orders);
  if (stops.length === 0) return null;
  const pickup = stops.some(({ isInShop }) => isInShop);
  const start = pickup ? shop : (position ?? shop);
  const visits = inVisitingOrder(start, stops);

  const toShop = pickup && position ? [legBetween('pickup', position, shop)] : [];
  const toDoors = visits.map((stop, index) => legBetween('stop', visits[index - 1] ?? start, stop));
  const wayThere = [...toShop, ...toDoors];
  return {
    origin: position ? 'courier' : 'shop',
    pickup,
    pickupAfter: 0,
    stops: visits.map(({ id }) => id),
    legs: [...wayThere, legBetween('return', visits.at(-1)!, shop)],
    polyline: encodePolyline([position ?? shop, ...(pickup ? [shop] : []), ...visits]),
    minutes: sum(wayThere, 'minutes'),
    meters: sum(wayThere, 'meters'),
    at: new Date().toISOString(),
  };
}
