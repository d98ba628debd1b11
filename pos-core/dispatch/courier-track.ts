import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import { decodePolyline, projectOnPath } from '@shared/domain/delivery/route-geometry';
import type { CourierTrackDelivery, CourierTrackPoint } from '@shared/records/couriers/courier-tracks';

// Times real time.
export const PLAYBACK_SPEEDS = [30, 60, 120, 300] as const;
export type PlaybackSpeed = (typeof PLAYBACK_SPEEDS)[number];

// Farther than this from the planned road is another road.
export const OFF_ROUTE_METERS = 100;
// A single stray fix is an error of the phone.
export const MIN_OFF_POINTS = 2;

const MS_PER_MINUTE = 60_000;

// Where the courier's phone was, and when.
export type Fix = MapPoint & { ms: number };

export const trackFixes = (points: readonly CourierTrackPoint[]): Fix[] =>
  points.map(({ lat, lng, t }) => ({ lat, lng, ms: Date.parse(t) }));

export function trackSpan(fixes: readonly Fix[]): { startMs: number; endMs: number } | null {
  const [first] = fixes;
  return first ? { startMs: first.ms, endMs: fixes.at(-1)!.ms } : null;
}

// How many fixes come before the first that `isReached` holds for. Fixes stand in the order of time, and a day has
// thousands of them: whoever plays it asks for every picture.
function countBefore(fixes: readonly Fix[], isReached: (fix: Fix) => boolean): number {
  let low = 0;
  let high = fixes.length;
  while (low < high) {
    const middle = (low + high) >>> 1;
    if (isReached(fixes[middle]!)) high = middle;
    else low = middle + 1;
  }
  return low;
}

export function positionAt(fixes: readonly Fix[], timeMs: number): MapPoint | null {
  const next = countBefore(fixes, ({ ms }) => ms >= timeMs);
  const to = fixes[next] ?? fixes.at(-1);
  if (!to) return null;
  const from = fixes[next - 1];
  if (!from || next === fixes.length) return { lat: to.lat, lng: to.lng };
  const share = (timeMs - from.ms) / (to.ms - from.ms);
  return { lat: from.lat + (to.lat - from.lat) * share, lng: from.lng + (to.lng - from.lng) * share };
}

const passedCount = (fixes: readonly Fix[], timeMs: number) => countBefore(fixes, ({ ms }) => ms > timeMs);

// The part of the road that has been driven, from a fix on.
export function travelledUntil(fixes: readonly Fix[], timeMs: number, from = 0): MapPoint[] {
  const position = positionAt(fixes, timeMs);
  if (!position) return [];
  const passed = fixes.slice(from, passedCount(fixes, timeMs));
  const last = passed.at(-1);
  const isThere = last?.lat === position.lat && last.lng === position.lng;
  return isThere ? passed : [...passed, position];
}

const SETTLED_FIXES = 250;

// The driven road as a map can follow it for every picture of a long day: `settled`, how many fixes long the part is that
// stays as it is for a while, and the end that grows. They overlap, because a map draws long lines a little later.
export function drivenRoad(fixes: readonly Fix[], timeMs: number) {
  const passed = passedCount(fixes, timeMs);
  const settled = passed - (passed % SETTLED_FIXES);
  return { settled, end: travelledUntil(fixes, timeMs, Math.max(0, settled - SETTLED_FIXES)) };
}

export const trackDistanceKm = (fixes: readonly Fix[]): number =>
  fixes.slice(1).reduce((meters, fix, index) => meters + haversineMeters(fixes[index]!, fix), 0) / 1000;

export function nextPlaybackTime(timeMs: number, speed: number, elapsedMs: number, endMs: number): number {
  return Math.min(endMs, timeMs + elapsedMs * speed);
}

// From when a delivery's way counts: from the shop, or from the door before it. Null: nobody knows.
export function legStartMs(
  { pickedUpAt }: Pick<CourierTrackDelivery, 'pickedUpAt'>,
  previousDeliveredMs: number | null,
): number | null {
  if (!pickedUpAt) return previousDeliveredMs;
  return Math.max(Date.parse(pickedUpAt), previousDeliveredMs ?? Number.NEGATIVE_INFINITY);
}

export type OffRoute = { minutes: number; stretches: MapPoint[][] };

export function offRouteOf(fixes: readonly Fix[], planned: readonly MapPoint[]): OffRoute {
  const isOff = fixes.map((fix) => (projectOnPath(planned, fix)?.offMeters ?? 0) > OFF_ROUTE_METERS);
  const stretches: MapPoint[][] = [];
  let offMs = 0;
  for (let start = isOff.indexOf(true); start !== -1; ) {
    const back = isOff.indexOf(false, start);
    const end = back === -1 ? fixes.length : back;
    if (end - start >= MIN_OFF_POINTS) {
      offMs += (fixes[end] ?? fixes[end - 1]!).ms - fixes[start]!.ms;
      // With the fixes around it, so that it joins the rest of the road.
      stretches.push(fixes.slice(Math.max(0, start - 1), end + 1));
    }
    start = isOff.indexOf(true, end);
  }
  return { minutes: Math.round(offMs / MS_PER_MINUTE), stretches };
}

export type DeliveryLeg = {
  orderId: string;
  // Null: nobody knows when it began.
  actualMinutes: number | null;
  plannedMinutes: number | null;
  planned: MapPoint[] | null;
  offRouteMinutes: number;
  offRoute: MapPoint[][];
};

// How each delivery's way was driven. Only one that began at the shop is held against its plan: with a package that rode
// along on a tour, the courier came from elsewhere.
export function deliveryLegs(
  fixes: readonly Fix[],
  deliveries: readonly CourierTrackDelivery[],
): DeliveryLeg[] {
  return deliveries.map((delivery, index) => {
    const before = deliveries[index - 1];
    const endMs = Date.parse(delivery.deliveredAt);
    const startMs = legStartMs(delivery, before ? Date.parse(before.deliveredAt) : null);
    const isFromShop = Boolean(delivery.pickedUpAt) && startMs === Date.parse(delivery.pickedUpAt!);
    const plan = isFromShop && delivery.plannedPolyline ? decodePolyline(delivery.plannedPolyline) : [];
    const planned = plan.length >= 2 ? plan : null;
    const driven = planned && startMs !== null ? fixes.filter(({ ms }) => ms >= startMs && ms <= endMs) : [];
    const { minutes, stretches } = planned ? offRouteOf(driven, planned) : { minutes: 0, stretches: [] };
    return {
      orderId: delivery.orderId,
      actualMinutes: startMs === null ? null : Math.round((endMs - startMs) / MS_PER_MINUTE),
      plannedMinutes: planned ? (delivery.plannedMinutes ?? null) : null,
      planned,
      offRouteMinutes: minutes,
      offRoute: stretches,
    };
  });
}
