import { type MapPoint, pointAtDistance } from '@shared/domain/delivery/distance';
import type { GoogleCircle } from './google-maps';

// On any kind of map, in metres around a place. Colours are those of the theme, as `cssToken` reads them.
export type MapCircle = {
  center: MapPoint;
  radiusMeters: number;
  color: string;
  // 0: no line.
  lineOpacity: number;
  fillOpacity: number;
};

const CORNERS = 72;

// For maps that draw no circles: one of many corners, which ends where it began.
export const circleCorners = ({ center, radiusMeters }: MapCircle): MapPoint[] =>
  Array.from({ length: CORNERS + 1 }, (_, corner) =>
    pointAtDistance(center, radiusMeters, (2 * Math.PI * (corner % CORNERS)) / CORNERS),
  );

export const LINE_PX = 2;

export const googleCircle = (
  { center, radiusMeters, color, lineOpacity, fillOpacity }: MapCircle,
  zIndex: number,
): GoogleCircle => ({
  center,
  radius: radiusMeters,
  strokeColor: color,
  strokeOpacity: lineOpacity,
  strokeWeight: lineOpacity > 0 ? LINE_PX : 0,
  fillColor: color,
  fillOpacity,
  clickable: false,
  zIndex,
});
