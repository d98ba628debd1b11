/*
 * Works out a courier's track for a day from the pickup and delivery times of his orders. Each
 * drop becomes a drive to the door and, if the bag is then empty, a drive back; each drive is cut
 * into timed places along its road. The drops must come sorted by delivery time, because each one
 * is judged by its neighbours in the list.
 */
import { haversineMeters, type MapPoint, pointAtDistance } from '@shared/domain/delivery/distance';
import { decodePolyline } from '@shared/domain/delivery/route-geometry';
import type { CourierTrackPoint } from '@shared/records/couriers/courier-tracks';
import { routeBetween } from '../maps/routes';

const FIX_MS = 5000;
const MS_PER_MINUTE = 60_000;
const DETOUR_METERS = 400;

export type Drop = MapPoint & { dailyNumber: number; pickedUpMs: number; deliveredMs: number };

type Drive = { path: readonly MapPoint[]; fromMs: number; toMs: number };

// Where a courier's phone was on a day, reckoned from the deliveries in their order: out from the shop, on from door to door
// with what is in the bag already, and back.
export function courierDay(shop: MapPoint, drops: readonly Drop[], nowMs: number): CourierTrackPoint[] {
  const fixes = drops.flatMap((drop, index) => {
    const before = drops[index - 1];
    const next = drops[index + 1];
    // An order picked up before the previous delivery was already in the bag, so the courier goes
    // on from that door. Picked up at 12:00 with the door before reached at 12:10, it is driven
    // from there, starting at 12:10.
    const isFromShop = !before || drop.pickedUpMs >= before.deliveredMs;
    const there = isFromShop
      ? { path: withDetour(roadBetween(shop, drop), drop), fromMs: drop.pickedUpMs }
      : { path: roadBetween(before, drop), fromMs: before.deliveredMs };
    const drives = [fixesOf({ ...there, toMs: drop.deliveredMs })];
    // He drives back after the last drop, or when the next order is picked up later than this
    // delivery. Otherwise the next one is in the bag already.
    if (!next || next.pickedUpMs > drop.deliveredMs) drives.push(fixesOf(wayBack(drop, shop, next)));
    return drives.flat();
  });
  return fixes
    .filter(({ ms }) => ms <= nowMs)
    .map(({ ms, ...at }) => ({ ...at, t: new Date(ms).toISOString() }));
}

const roadBetween = (from: MapPoint, to: MapPoint) => decodePolyline(routeBetween(from, to).polyline ?? '');

function wayBack(drop: Drop, shop: MapPoint, next: Drop | undefined): Drive {
  const driveMs = routeBetween(drop, shop).durationMinutes * MS_PER_MINUTE;
  // The way back must end by the next pickup. Delivered at 12:00 with a ten-minute road and the
  // next pickup at 12:06, he is back at 12:06.
  const toMs = Math.min(drop.deliveredMs + driveMs, next?.pickedUpMs ?? Number.POSITIVE_INFINITY);
  return { path: roadBetween(drop, shop), fromMs: drop.deliveredMs, toMs };
}

// Every fifth order leads its courier to a friend's house first.
function withDetour(road: readonly MapPoint[], { dailyNumber }: Drop): readonly MapPoint[] {
  const corner = road[1];
  if (dailyNumber % 5 !== 0 || !corner) return road;
  // Goes out from the second point and returns to it: a road A, B, C becomes A, B, X, B, C, with X
  // 400 metres from B.
  return [...road.slice(0, 2), pointAtDistance(corner, DETOUR_METERS, Math.PI / 4), ...road.slice(1)];
}

// At an even speed, with the first and the last place exactly.
function fixesOf({ path, fromMs, toMs }: Drive): (MapPoint & { ms: number })[] {
  // The steps are stretched to fit the drive: 12 seconds give 2 steps and 3 fixes, at 0, 6 and 12
  // seconds. At least one step keeps a drive of no length from dividing by zero.
  const count = Math.max(1, Math.round((toMs - fromMs) / FIX_MS));
  return Array.from({ length: count + 1 }, (_, index) => ({
    ...placeAlong(path, index / count),
    ms: Math.round(fromMs + ((toMs - fromMs) * index) / count),
  }));
}

function placeAlong(path: readonly MapPoint[], share: number): MapPoint {
  const lengths = path.slice(1).map((point, index) => haversineMeters(path[index]!, point));
  // Walks the legs until the distance is used up. With legs of 100 and 300 metres and a share of
  // 0.5, 200 metres are to go: the first leg takes 100, and the place is a third along the second.
  let left = share * lengths.reduce((sum, length) => sum + length, 0);
  const index = lengths.findIndex((length, place) => {
    // The last leg takes whatever is left, so rounding in the sum can't run past the end of the
    // road.
    if (left <= length || place === lengths.length - 1) return true;
    left -= length;
    return false;
  });
  const from = path[index]!;
  const to = path[index + 1]!;
  // A leg between two equal points has length 0; its end is taken instead of dividing by it.
  const part = lengths[index] ? Math.min(1, left / lengths[index]) : 1;
  return { lat: from.lat + (to.lat - from.lat) * part, lng: from.lng + (to.lng - from.lng) * part };
}
