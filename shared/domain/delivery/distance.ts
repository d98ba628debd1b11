export type MapPoint = { lat: number; lng: number };

export const EARTH_RADIUS_METERS = 6_371_000;

// Roads are about a third longer than the straight line.
export const ONLINE_ROAD_FACTOR = 1.3;

export const toRad = (degrees: number) => (degrees * Math.PI) / 180;
const toDegrees = (radians: number) => (radians * 180) / Math.PI;

// The great-circle distance.
export function haversineMeters(from: MapPoint, to: MapPoint) {
  const latSine = Math.sin(toRad(to.lat - from.lat) / 2);
  const lngSine = Math.sin(toRad(to.lng - from.lng) / 2);
  const chord = Math.sqrt(latSine ** 2 + Math.cos(toRad(from.lat)) * Math.cos(toRad(to.lat)) * lngSine ** 2);
  // Rounding can lift it above 1 for points on opposite sides of the earth.
  return 2 * EARTH_RADIUS_METERS * Math.asin(Math.min(1, chord));
}

// Where one gets by going so far in one direction: 0 is north, π / 2 east.
export function pointAtDistance({ lat, lng }: MapPoint, meters: number, bearing: number): MapPoint {
  const way = meters / EARTH_RADIUS_METERS;
  const startLat = toRad(lat);
  const latSine = Math.sin(startLat) * Math.cos(way) + Math.cos(startLat) * Math.sin(way) * Math.cos(bearing);
  const turned = Math.atan2(
    Math.sin(bearing) * Math.sin(way) * Math.cos(startLat),
    Math.cos(way) - Math.sin(startLat) * latSine,
  );
  return { lat: toDegrees(Math.asin(latSine)), lng: lng + toDegrees(turned) };
}

export const estimateRoadDistanceMeters = (from: MapPoint, to: MapPoint) =>
  Math.round(haversineMeters(from, to) * ONLINE_ROAD_FACTOR);

// "740 m", "1,1 km"
export function formatDistanceTr(meters: number) {
  const tens = Math.round(meters / 10) * 10;
  if (tens < 1000) return `${tens} m`;
  return `${String(Math.round(meters / 100) / 10).replace('.', ',')} km`;
}
