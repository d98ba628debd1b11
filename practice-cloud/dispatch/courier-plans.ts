/*
 * Plans the tour of one courier from the orders given. Packages already on the way are brought
 * first, then the shop is called at for the waiting ones, and their doors follow. Both groups are
 * put in order by the nearest door, and the calls are then joined into legs with a way back at the
 * end.
 */
import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import type { DispatchRouteLeg, DispatchRoutePlan } from '@shared/records/dispatch/dispatch-board';
import { encodePolyline, routeBetween } from '../maps/routes';

type Stop = MapPoint & { id: string; isInShop: boolean };

/**
 * Orders without coordinates cannot be planned and are left out. Every status but ON_THE_WAY
 * counts as waiting in the shop, so the caller has to pass only orders that still need bringing.
 */
function placedOrders(orders: readonly OrderDto[]): Stop[] {
  return orders.flatMap(({ id, lat, lng, status }) =>
    lat === null || lng === null ? [] : [{ id, lat, lng, isInShop: status !== 'ON_THE_WAY' }],
  );
}

// Always the nearest door next.
function inVisitingOrder(start: MapPoint, stops: readonly Stop[]): Stop[] {
  // Copied, because sorting and shifting change the array.
  const left = [...stops];
  const visited: Stop[] = [];
  while (left.length > 0) {
    const from = visited.at(-1) ?? start;
    // Sorted anew at each step, since the distances count from the last door. On a line from 0
    // with doors at 1, 3 and -2, the tour goes 1, 3, -2; sorting once would give 1, -2, 3.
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

// The tour with the packages that the courier holds, and then with those that still wait in the shop.
export function courierPlan(
  orders: readonly OrderDto[],
  shop: MapPoint,
  position: MapPoint | null,
): DispatchRoutePlan | null {
  const stops = placedOrders(orders);
  // Also guarantees that there is a last call from which the way back can start.
  if (stops.length === 0) return null;
  const start = position ?? shop;
  const held = inVisitingOrder(
    start,
    stops.filter(({ isInShop }) => !isInShop),
  );
  const waiting = inVisitingOrder(
    shop,
    stops.filter(({ isInShop }) => isInShop),
  );
  const pickup = waiting.length > 0;
  // Two held packages and one waiting give stop, stop, pickup, stop, with pickupAfter at 2.
  const calls = [
    ...held.map((stop) => ({ kind: 'stop' as const, ...stop })),
    ...(pickup ? [{ kind: 'pickup' as const, ...shop }] : []),
    ...waiting.map((stop) => ({ kind: 'stop' as const, ...stop })),
  ];
  // Each leg starts at the call before it, and the first one where the tour begins.
  const wayThere = calls.map((call, index) => legBetween(call.kind, calls[index - 1] ?? start, call));
  // The way back is among the legs, but minutes, meters and the polyline end at the last door.
  return {
    origin: position ? 'courier' : 'shop',
    pickup,
    pickupAfter: held.length,
    stops: [...held, ...waiting].map(({ id }) => id),
    legs: [...wayThere, legBetween('return', calls.at(-1)!, shop)],
    polyline: encodePolyline([start, ...calls]),
    minutes: sum(wayThere, 'minutes'),
    meters: sum(wayThere, 'meters'),
    at: new Date().toISOString(),
  };
}
