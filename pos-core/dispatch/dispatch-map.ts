import type { MapPoint } from '@shared/domain/delivery/distance';
import { planHasLegs, type TourStop, tourStops } from '@shared/domain/delivery/route-geometry';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import type {
  DispatchCourier,
  DispatchRouteLeg,
  DispatchRoutePlan,
} from '@shared/records/dispatch/dispatch-board';

// What the dispatch maps draw. Routes stay encoded; an empty one is none.

export const COURIER_COLORS = ['#d55181', '#008300', '#9085e9', '#c98500'] as const;
// The way back to the shop.
export const NEUTRAL_ROUTE_COLOR = '#9aa1ac';
export const STALE_OPACITY = 0.45;
export const DIM_OPACITY = 0.22;
export const LIVE_ETA_STALE_MS = 120_000;

// FNV-1a: a courier keeps the colour on every computer and every day.
function colorIndex(courierId: string): number {
  let hash = 2_166_136_261;
  for (let index = 0; index < courierId.length; index++) {
    hash = Math.imul(hash ^ courierId.charCodeAt(index), 16_777_619);
  }
  return (hash >>> 0) % COURIER_COLORS.length;
}

export const courierColor = (courierId: string): string => COURIER_COLORS[colorIndex(courierId)]!;

// Up to four couriers never share a colour: who finds the own one taken gets the next that is free.
export function courierColorMap(courierIds: readonly string[]): Map<string, string> {
  const colors = new Map<string, string>();
  const taken = new Set<string>();
  for (const id of [...new Set(courierIds)].sort()) {
    const own = colorIndex(id);
    const choices = [...COURIER_COLORS.slice(own), ...COURIER_COLORS.slice(0, own)];
    const color = choices.find((choice) => !taken.has(choice)) ?? courierColor(id);
    taken.add(color);
    colors.set(id, color);
  }
  return colors;
}

const colorsOf = (couriers: readonly DispatchCourier[]) => courierColorMap(couriers.map(({ id }) => id));

export type PlannedStop = TourStop & { courierId: string; origin: DispatchRoutePlan['origin'] };

export function plannedStops(couriers: readonly DispatchCourier[]): Map<string, PlannedStop> {
  const stops = new Map<string, PlannedStop>();
  for (const { id, plan } of couriers) {
    if (!plan) continue;
    for (const [orderId, stop] of tourStops(plan)) {
      stops.set(orderId, { ...stop, courierId: id, origin: plan.origin });
    }
  }
  return stops;
}

export type OrderEta = {
  // Reckoned from where the courier is, or from the shop.
  source: 'live' | 'shop';
  minutes: number;
  // Too old to rely on.
  ageing: boolean;
};

export const plannedEta = ({ minutes, origin }: PlannedStop): OrderEta | null =>
  minutes === null ? null : { source: origin === 'courier' ? 'live' : 'shop', minutes, ageing: false };

export function orderEta(order: DispatchOrder, now: number): OrderEta | null {
  if (order.liveEtaMinutes !== null) {
    const ageMs = now - Date.parse(order.liveEtaAt ?? '');
    // An age that nobody knows counts as old.
    const isFresh = ageMs <= LIVE_ETA_STALE_MS;
    return { source: 'live', minutes: order.liveEtaMinutes, ageing: !isFresh };
  }
  return order.etaMinutes === null ? null : { source: 'shop', minutes: order.etaMinutes, ageing: false };
}

export type SequenceItem = { kind: 'shop' } | { kind: 'stop'; orderId: string };

export function planSequence({ stops, pickup, pickupAfter }: DispatchRoutePlan): SequenceItem[] {
  const items = stops.map((orderId): SequenceItem => ({ kind: 'stop', orderId }));
  return pickup ? items.toSpliced(pickupAfter, 0, { kind: 'shop' }) : items;
}

// When the courier is back in the shop; null for a tour that doesn't end there.
export function tourReturn(plan: DispatchRoutePlan | null): { minutes: number; at: number } | null {
  if (!plan?.legs.some(({ kind }) => kind === 'return')) return null;
  const minutes = plan.legs.reduce((sum, leg) => sum + leg.minutes, 0);
  return { minutes, at: Date.parse(plan.at) + minutes * 60_000 };
}

export type TourLeg = {
  courierId: string;
  key: string;
  kind: DispatchRouteLeg['kind'] | 'whole';
  color: string;
  polyline: string;
};

export function tourLegs(couriers: readonly DispatchCourier[], orders: readonly DispatchOrder[]): TourLeg[] {
  const colors = colorsOf(couriers);
  const numbers = new Map(orders.map(({ id, dailyNumber }) => [id, dailyNumber]));
  return couriers.flatMap(({ id, plan }) => (plan ? legsOfPlan(id, plan, colors.get(id)!, numbers) : []));
}

// Without a leg for each stop, the tour is drawn in one piece.
function legsOfPlan(
  courierId: string,
  plan: DispatchRoutePlan,
  ownColor: string,
  numbers: ReadonlyMap<string, number>,
): TourLeg[] {
  const isLegged = planHasLegs(plan);
  let step = 0;
  const legs = plan.legs.flatMap(({ kind, polyline }, index) => {
    if (kind === 'stop') step += 1;
    if (!polyline || (kind === 'stop' && !isLegged)) return [];
    const color = {
      pickup: ownColor,
      stop: orderColor(numbers.get(plan.stops[step - 1]!) ?? step),
      return: NEUTRAL_ROUTE_COLOR,
    }[kind];
    return { courierId, key: `${courierId}|${index}`, kind, color, polyline };
  });
  if (isLegged || !plan.polyline) return legs;
  const key = `${courierId}|whole`;
  return [...legs, { courierId, key, kind: 'whole', color: ownColor, polyline: plan.polyline }];
}

export type CourierLink = {
  courierId: string;
  orderId: string;
  color: string;
  from: MapPoint;
  to: MapPoint;
  routePolyline: string | null;
};

// From each courier to the orders that the courier carries.
export function courierLinks(
  couriers: readonly DispatchCourier[],
  orders: readonly DispatchOrder[],
): CourierLink[] {
  const colors = colorsOf(couriers);
  return couriers.flatMap(({ id, lastPing }) =>
    orders.flatMap((order) => {
      if (!lastPing || order.courierId !== id || order.lat === null || order.lng === null) return [];
      return {
        courierId: id,
        orderId: order.id,
        color: colors.get(id)!,
        from: { lat: lastPing.lat, lng: lastPing.lng },
        to: { lat: order.lat, lng: order.lng },
        routePolyline: order.liveRoutePolyline || null,
      };
    }),
  );
}

export type IsolationState = 'normal' | 'focus' | 'dim';

// Staff can look at one courier alone: everybody else's things fade.
export function isolationState(isolatedId: string | null, ownerId: string | null): IsolationState {
  if (isolatedId === null) return 'normal';
  return ownerId === isolatedId ? 'focus' : 'dim';
}

export const isolationOpacity = (state: IsolationState) => (state === 'dim' ? DIM_OPACITY : 1);

export const toggleIsolation = (isolatedId: string | null, courierId: string) =>
  isolatedId === courierId ? null : courierId;

// On an order's pin: the customer's initial, or the order's number.
export function orderBadgeText(
  { dailyNumber, customerName }: Pick<DispatchOrder, 'dailyNumber' | 'customerName'>,
  showNames: boolean,
): string {
  const initial = showNames ? customerName?.match(/[\p{L}\p{N}]/u)?.[0] : undefined;
  return initial?.toLocaleUpperCase('tr') ?? String(dailyNumber);
}
