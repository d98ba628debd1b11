import { NEUTRAL_ROUTE_COLOR } from '@core/dispatch/dispatch-map';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { GoogleLine } from '../google-maps';

export type DecodePath = (encoded: string) => readonly MapPoint[];

export const SHOP_ROUTE_COLOR = NEUTRAL_ROUTE_COLOR;
export const SHOP_ROUTE_WEIGHT = 2;
export const SHOP_ROUTE_OPACITY = 0.55;

// Null: there is no road to draw. `what` names it in the log.
export function decodeEncodedPath(
  encoded: string | null,
  decode: DecodePath,
  what: string,
): readonly MapPoint[] | null {
  if (!encoded) return null;
  try {
    const path = decode(encoded);
    return path.length < 2 ? null : path;
  } catch (error) {
    console.warn(`[dispatch] ${what} polyline could not be decoded`, error);
    return null;
  }
}

// How a Google map draws the road from the shop to an order.
export function shopRouteOptions(
  encoded: string | null,
  opacity: number,
  decode: DecodePath,
  color: string = SHOP_ROUTE_COLOR,
): GoogleLine | null {
  const path = decodeEncodedPath(encoded, decode, 'shop route');
  return (
    path && {
      path,
      strokeColor: color,
      strokeOpacity: opacity,
      strokeWeight: SHOP_ROUTE_WEIGHT,
      clickable: false,
      zIndex: 0,
    }
  );
}
