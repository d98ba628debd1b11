import { EARTH_RADIUS_METERS, haversineMeters, type MapPoint, toRad } from './distance';

// Encoded polylines hold degrees × 10⁵ as differences from the point before.
const PRECISION = 100_000;

// One signed number: chunks of five bits, lowest first; all but the last have the sixth bit set.
export function readValue(encoded: string, start: number): { value: number; next: number } | null {
  let index = start;
  let bits = 0;
  let shift = 0;
  let chunk: number;
  do {
    if (index >= encoded.length) return null;
    chunk = encoded.charCodeAt(index) - 63;
    index += 1;
    bits |= (chunk & 0x1f) << shift;
    shift += 5;
  } while (chunk >= 0x20);
  return { value: bits & 1 ? ~(bits >> 1) : bits >> 1, next: index };
}

// A text that was cut off gives no path at all rather than one that ends somewhere on the road.
export function decodePolyline(encoded: string): MapPoint[] {
  const path: MapPoint[] = [];
  let index = 0;
  let lat = 0;
  let lng = 0;
  while (index < encoded.length) {
    const latStep = readValue(encoded, index);
    const lngStep = latStep && readValue(encoded, latStep.next);
    if (!lngStep) return [];
    lat += latStep.value;
    lng += lngStep.value;
    path.push({ lat: lat / PRECISION, lng: lng / PRECISION });
    index = lngStep.next;
  }
  return path;
}

export type PathProjection = {
  // The segment that begins at this point of the path.
  index: number;
  point: MapPoint;
  offMeters: number;
  alongMeters: number;
};

// The point of a path that is nearest to a position.
export function projectOnPath(path: readonly MapPoint[], position: MapPoint): PathProjection | null {
  const [first] = path;
  if (!first) return null;
  if (path.length === 1) {
    return { index: 0, point: first, offMeters: haversineMeters(first, position), alongMeters: 0 };
  }
  let nearest: PathProjection | null = null;
  let walkedMeters = 0;
  for (let index = 0; index + 1 < path.length; index++) {
    const from = path[index]!;
    const to = path[index + 1]!;
    const segmentMeters = haversineMeters(from, to);
    const { share, offMeters } = projectOnSegment(from, to, position);
    if (!nearest || offMeters < nearest.offMeters) {
      const point = {
        lat: from.lat + share * (to.lat - from.lat),
        lng: from.lng + share * (to.lng - from.lng),
      };
      nearest = { index, point, offMeters, alongMeters: walkedMeters + share * segmentMeters };
    }
    walkedMeters += segmentMeters;
  }
  return nearest;
}

// On a flat plane around the position, which is true enough for the length of a street.
function projectOnSegment(from: MapPoint, to: MapPoint, position: MapPoint) {
  const start = flatMeters(from, position);
  const end = flatMeters(to, position);
  const dx = end.x - start.x;
  const dy = end.y - start.y;
  const lengthSquared = dx * dx + dy * dy;
  const share =
    lengthSquared === 0 ? 0 : Math.min(1, Math.max(0, -(start.x * dx + start.y * dy) / lengthSquared));
  return { share, offMeters: Math.hypot(start.x + share * dx, start.y + share * dy) };
}

const flatMeters = (point: MapPoint, origin: MapPoint) => ({
  x: toRad(point.lng - origin.lng) * Math.cos(toRad(origin.lat)) * EARTH_RADIUS_METERS,
  y: toRad(point.lat - origin.lat) * EARTH_RADIUS_METERS,
});

export type TourPlan = {
  // Order ids in visiting order.
  stops: readonly string[];
  legs: readonly { kind: 'pickup' | 'stop' | 'return'; minutes: number }[];
};

export type TourStop = { step: number; total: number; minutes: number | null };

export const planHasLegs = ({ stops, legs }: TourPlan) =>
  legs.filter(({ kind }) => kind === 'stop').length === stops.length;

export function tourStops(plan: TourPlan): Map<string, TourStop> {
  const arrivals = planHasLegs(plan) ? arrivalMinutes(plan.legs) : [];
  const total = plan.stops.length;
  return new Map(
    plan.stops.map((orderId, index) => [
      orderId,
      { step: index + 1, total, minutes: arrivals[index] ?? null },
    ]),
  );
}

function arrivalMinutes(legs: TourPlan['legs']) {
  const arrivals: number[] = [];
  let elapsed = 0;
  for (const { kind, minutes } of legs) {
    elapsed += minutes;
    if (kind === 'stop') arrivals.push(elapsed);
  }
  return arrivals;
}
