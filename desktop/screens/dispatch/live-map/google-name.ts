/*
 * Puts short names on a Google map as HTML elements in an overlay. Google calls the overlay's
 * hooks when it is added, drawn or removed, and drawing turns the position into pixels. A keyed
 * set makes, updates and removes the names from one scene to the next. Text, opacity and position
 * can change in place; the side can't.
 */
import type { GoogleMap, GoogleMaps } from '@screens/maps/google-maps';
import { keyedShapes } from '@screens/maps/keyed-shapes';
import { SHOP_DISC } from '@screens/maps/pins';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { NAME_DISTANCE } from './words-with-room';

export type MapName = {
  text: string;
  position: MapPoint;
  opacity: number;
  // Of an order's pin, or below the shop.
  side: 'above' | 'below' | 'shop';
};

/**
 * The distance counts downwards from the point. A name above is also shifted up by its own height,
 * so its lower edge keeps the distance.
 */
const SIDES = {
  above: { look: 'max-w-40 -translate-y-full', distancePx: -NAME_DISTANCE },
  below: { look: 'max-w-40', distancePx: NAME_DISTANCE },
  shop: { look: 'max-w-64', distancePx: SHOP_DISC / 2 },
};

// A name above everything else on a Google map, so that no road crosses it. Presses go through to the map.
function createName(google: GoogleMaps, map: GoogleMap, first: MapName) {
  // The side is read here once and `update` ignores it, so the caller's key has to change with the
  // side.
  const { look, distancePx } = SIDES[first.side];
  const element = document.createElement('span');
  element.ariaHidden = 'true';
  element.className = `pointer-events-none absolute -translate-x-1/2 truncate rounded-full bg-glass px-2 py-px text-2xs font-semibold ${look}`;

  let position = first.position;
  const overlay = new google.OverlayView();
  overlay.onAdd = () => overlay.getPanes()?.floatPane.append(element);
  overlay.onRemove = () => element.remove();
  overlay.draw = () => {
    const place = new google.LatLng(position.lat, position.lng);
    const pixel = overlay.getProjection()?.fromLatLngToDivPixel(place);
    // There is no projection before the overlay is on the map. Google draws again once it has been
    // added.
    if (!pixel) return;
    element.style.left = `${pixel.x}px`;
    element.style.top = `${pixel.y + distancePx}px`;
  };

  function update(name: MapName) {
    if (element.textContent !== name.text) element.textContent = name.text;
    element.style.opacity = String(name.opacity);
    // Text and opacity need no new pixels, since the styling centres the name by itself. Google
    // draws after a zoom on its own, so just a moved position has to ask for it.
    if (name.position.lat === position.lat && name.position.lng === position.lng) return;
    position = name.position;
    overlay.draw();
  }
  // Comes before the overlay joins the map, so the element already has its text and opacity when
  // it is appended.
  update(first);
  overlay.setMap(map);
  return { update, remove: () => overlay.setMap(null) };
}

export const googleNames = (google: GoogleMaps, map: GoogleMap) =>
  keyedShapes<MapName, ReturnType<typeof createName>>({
    make: (name) => createName(google, map, name),
    change: (shape, name) => shape.update(name),
    remove: (shape) => shape.remove(),
  });
