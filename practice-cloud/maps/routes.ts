/*
 * Makes up a route between two points without a road network: an estimated distance, a duration at
 * scooter speed and a line with one corner. The line is packed as an encoded polyline, in which
 * points are stored as steps from the one before.
 */
import { estimateRoadDistanceMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { MapsRouteDto } from '@shared/records/maps/map-search';
import type { Restaurant } from '../core/restaurant';

// What a scooter does in İstanbul.
const METERS_PER_MINUTE = 350;

/**
 * Tests for null and not for falsiness, since 0 is a valid coordinate.
 */
export function shopOf({ settings: { shopLat, shopLng } }: Restaurant): MapPoint | null {
  return shopLat === null || shopLng === null ? null : { lat: shopLat, lng: shopLng };
}

// Round one corner, so that it looks like a road.
export function routeBetween(from: MapPoint, to: MapPoint): MapsRouteDto {
  const distanceMeters = estimateRoadDistanceMeters(from, to);
  // 1,400 m take 4 minutes, and 100 m would round to 0, so the least is 1. The corner has the
  // destination's latitude and the start's longitude.
  return {
    distanceMeters,
    durationMinutes: Math.max(1, Math.round(distanceMeters / METERS_PER_MINUTE)),
    polyline: encodePolyline([from, { lat: to.lat, lng: from.lng }, to]),
    to,
  };
}

export function encodePolyline(points: readonly MapPoint[]): string {
  let text = '';
  let last = [0, 0];
  for (const { lat, lng } of points) {
    // Rounding comes before subtracting, so rounding errors don't add up along the line.
    const next = [Math.round(lat * 1e5), Math.round(lng * 1e5)];
    text += next.map((value, axis) => encodeValue(value - last[axis]!)).join('');
    last = next;
  }
  return text;
}

/**
 * The sign moves into the lowest bit, then groups of 5 bits go out, lowest first, with 0x20
 * marking that more follow. A step of 20 becomes 40, which gives "g" and "@"; a step of -1 becomes
 * 1, which gives "@".
 */
function encodeValue(value: number): string {
  let rest = value < 0 ? ~(value << 1) : value << 1;
  let text = '';
  while (rest >= 0x20) {
    text += String.fromCharCode((0x20 | (rest & 0x1f)) + 63);
    rest >>= 5;
  }
  return text + String.fromCharCode(rest + 63);
}
