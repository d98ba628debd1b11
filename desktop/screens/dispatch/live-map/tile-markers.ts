/*
 * Turns pins, the shop, courier dots and names into MapLibre markers. Each kind has its own
 * keyedShapes with three steps: make builds the element and adds it to the map, change updates a
 * marker that is already there, and remove takes it off. Pins and dots run the same place function
 * when made and when changed, so both ways end in the same look.
 */
import { imageMarker } from '@screens/maps/image-marker';
import { keyedShapes } from '@screens/maps/keyed-shapes';
import { labelMarker } from '@screens/maps/map-label';
import { PIN_SIZE } from '@screens/maps/order-pin';
import { SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { Marker, type Map as TileMap } from 'maplibre-gl';
import { NAME_DISTANCE, type NameLabel, type OrderPin } from './words-with-room';

const STALE_DOT_OPACITY = '0.6';

export type CourierDot = { position: MapPoint; initial: string; name: string; isStale: boolean };

const remove = (marker: Marker) => marker.remove();

// The badge stands on the place however long the arrival time beside it makes the picture.
function pinMarker(): Marker {
  // Sets width and height alike; placePin later changes the width only, so the height stays
  // PIN_SIZE.
  const element = new Image(PIN_SIZE, PIN_SIZE);
  Object.assign(element, { alt: '', draggable: false });
  // Half a badge of offset from the top left corner puts the middle of the leftmost PIN_SIZE
  // square on the place. Anchored by its middle, a picture 40 px wider would push the badge 20 px
  // to the left.
  return new Marker({ element, anchor: 'top-left', offset: [-PIN_SIZE / 2, -PIN_SIZE / 2] });
}

function placePin(marker: Marker, { position, icon, title }: OrderPin): Marker {
  const image = marker.getElement() as HTMLImageElement;
  // Source and width change together, as a picture with a time is wider. An unchanged picture is
  // not loaded again.
  if (image.src !== icon.url) Object.assign(image, { src: icon.url, width: icon.width });
  image.title = title;
  return marker.setLngLat(position);
}

function nameMarker({ text, position, side }: NameLabel): Marker {
  // The side is settled here and placeName leaves it alone. The scene keys names by order and
  // side, so a name that changes sides comes under a new key.
  const marker =
    side === 'above'
      ? labelMarker(text, position, 'bottom').setOffset([0, -NAME_DISTANCE])
      : labelMarker(text, position, 'top').setOffset([0, NAME_DISTANCE]);
  // At the usual root font size max-w-40 is 160 px, the NAME_WIDTH_MAX that wordsWithRoom reckons
  // with: a wider label could cover its neighbours.
  marker.getElement().classList.add('z-3', 'max-w-40', 'truncate');
  marker.getElement().ariaHidden = 'true';
  return marker;
}

function placeName(marker: Marker, { text, position }: NameLabel): Marker {
  const element = marker.getElement();
  if (element.textContent !== text) element.textContent = text;
  return marker.setLngLat(position);
}

function shopMarker(position: MapPoint): Marker {
  const marker = imageMarker(shopDiscUrl(), SHOP_DISC, position);
  marker.getElement().classList.add('z-1');
  return marker;
}

function courierDot({ initial, name }: CourierDot): Marker {
  const element = document.createElement('span');
  element.className =
    'z-2 flex size-7 items-center justify-center rounded-full bg-ok-fill text-sm font-semibold text-on-fill shadow-card data-stale:bg-dim data-stale:text-panel';
  element.textContent = initial;
  element.title = name;
  return new Marker({ element });
}

function placeDot(dot: Marker, { position, isStale }: CourierDot): Marker {
  // The attribute switches the data-stale classes of courierDot. Attribute and opacity are set
  // both ways, so a dot with a fresh ping looks fresh again.
  dot.getElement().toggleAttribute('data-stale', isStale);
  dot.setOpacity(isStale ? STALE_DOT_OPACITY : '1');
  return dot.setLngLat(position);
}

// From the bottom up: orders, shop, couriers, names.
export const tileMarkers = (map: TileMap) => ({
  drawPins: keyedShapes<OrderPin, Marker>({
    make: (pin) => placePin(pinMarker(), pin).addTo(map),
    change: placePin,
    remove,
  }),
  drawShop: keyedShapes<MapPoint, Marker>({
    make: (position) => shopMarker(position).addTo(map),
    change: (marker, position) => marker.setLngLat(position),
    remove,
  }),
  drawDots: keyedShapes<CourierDot, Marker>({
    make: (dot) => placeDot(courierDot(dot), dot).addTo(map),
    change: placeDot,
    remove,
  }),
  drawNames: keyedShapes<NameLabel, Marker>({
    make: (label) => nameMarker(label).addTo(map),
    change: placeName,
    remove,
  }),
});
