/*
 * Turns a route scene into Google markers and lines, and moves a map so that the whole scene is in
 * view. Positions and colours come from the scene, the pictures from the shared pins.
 */
import { googleDisc } from '../google-disc';
import type { GoogleLine, GoogleMap, GoogleMaps, GoogleMarker } from '../google-maps';
import {
  COURIER_DISC,
  homePinUrl,
  roundPinUrl,
  SHOP_DISC,
  SHOP_PIN_ANCHOR,
  SHOP_PIN_H,
  SHOP_PIN_W,
  shopDiscUrl,
} from '../pins';
import { decodeEncodedPath, SHOP_ROUTE_OPACITY, shopRouteOptions } from './route-options';
import { pointsOf, type RouteScene, type SceneLine } from './route-scene';

const FIT_PADDING_PX = 40;

/**
 * A generator: each shape is created, and so put on the map, only when the consumer asks for it.
 * Calling this without iterating draws nothing.
 */
export function* drawScene(google: GoogleMaps, map: GoogleMap, scene: RouteScene) {
  for (const marker of markersOf(google, scene)) yield new google.Marker({ ...marker, map });
  for (const line of scene.lines) {
    const options = lineOptions(google, line);
    if (options) yield new google.Polyline({ ...options, map });
  }
}

export function fitScene(google: GoogleMaps, map: GoogleMap, scene: RouteScene) {
  const bounds = new google.LatLngBounds();
  for (const point of pointsOf(scene)) bounds.extend(point);
  map.fitBounds(bounds, FIT_PADDING_PX);
}

/**
 * Null when the path cannot be decoded; `drawScene` then leaves out that line and still draws the
 * rest. A road from the shop has its shared look, any other line is solid in its own colour.
 */
function lineOptions(google: GoogleMaps, { from, encoded, color }: SceneLine): GoogleLine | null {
  const decode = (text: string) => google.geometry.encoding.decodePath(text);
  if (from === 'shop') return shopRouteOptions(encoded, SHOP_ROUTE_OPACITY, decode);
  const path = decodeEncodedPath(encoded, decode, 'tour leg');
  return (
    path && { path, strokeColor: color, strokeOpacity: 0.85, strokeWeight: 4, clickable: false, zIndex: 1 }
  );
}

/**
 * The stacking runs from home at 2 over the shop at 3 to the courier at 4, so where they overlap
 * the courier stays visible. Tour lines at 1 lie below them.
 */
function markersOf(google: GoogleMaps, { shop, to, courier }: RouteScene): GoogleMarker[] {
  const home = {
    position: to,
    icon: {
      url: homePinUrl(),
      scaledSize: new google.Size(SHOP_PIN_W, SHOP_PIN_H),
      anchor: new google.Point(SHOP_PIN_ANCHOR.x, SHOP_PIN_ANCHOR.y),
    },
    zIndex: 2,
  };
  const shopAndHome = [googleDisc(google, shopDiscUrl(), SHOP_DISC, shop, 3), home];
  if (!courier) return shopAndHome;
  const { color, initial, position, name } = courier;
  const disc = googleDisc(google, roundPinUrl(color, initial), COURIER_DISC, position, 4);
  return [...shopAndHome, { ...disc, title: name }];
}
