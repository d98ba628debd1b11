/*
 * Turns a scene into markers, lines and names on one Google map and updates them at the next draw.
 * A draw first works out how strongly things show and passes that one result to the builders, so
 * the pin and the name of an order fade alike. The builders return maps by key, which the shape
 * drawers compare with what stands there. The view is fitted last, and wiping hands empty maps to
 * the same drawers.
 */
import type { Translate } from '@core/translate';
import { googleDisc } from '@screens/maps/google-disc';
import type { GoogleLine, GoogleMap, GoogleMaps, GoogleMarker } from '@screens/maps/google-maps';
import { googleShapes } from '@screens/maps/google-shapes';
import { keyedShapes } from '@screens/maps/keyed-shapes';
import { SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import { type Fading, fadingOf, focusOf } from './fading';
import { googleLines } from './google-lines';
import { courierMarkers, orderMarkers } from './google-markers';
import { googleNames, type MapName } from './google-name';
import { googleView } from './google-view';
import type { BoardScene } from './live-scene';
import { type NameLabel, type ShopName, wordsWithRoom } from './words-with-room';

export type GoogleScene = BoardScene & {
  focusOrderId: string | null;
  isolatedId: string | null;
};

/**
 * Carries the id beside the marker's options, because the press handler needs it and the options
 * don't hold it.
 */
type CourierMarker = { courierId: string; marker: GoogleMarker };

// Draws on a Google map, again and again, the couriers and the orders that they bring. `onPress` hears which courier was
// pressed.
export function createGoogleBoard(google: GoogleMaps, map: GoogleMap, onPress: (courierId: string) => void) {
  const drawMarkers = googleShapes<GoogleMarker>(map, google.Marker);
  const drawLines = googleShapes<GoogleLine>(map, google.Polyline);
  const drawNames = googleNames(google, map);
  // Discs are handled here because they need a press handler. It is added once, when a disc is
  // made; later changes touch just the options, and the key is the courier's id, so the handler
  // stays right.
  const drawCouriers = keyedShapes<CourierMarker, InstanceType<GoogleMaps['Marker']>>({
    make({ courierId, marker }) {
      const disc = new google.Marker({ ...marker, map });
      disc.addListener('click', () => onPress(courierId));
      return disc;
    },
    change: (disc, { marker }) => disc.setOptions(marker),
    remove: (disc) => disc.setMap(null),
  });
  const fit = googleView(google, map);
  const decode = (encoded: string) => google.geometry.encoding.decodePath(encoded);

  function draw(scene: GoogleScene, t: Translate) {
    const { couriers, orders, restaurant, restaurantName, showPins } = scene;
    const focus = focusOf(orders, scene.focusOrderId);
    const fading = fadingOf(scene.isolatedId, focus);
    // Whoever is looked at keeps his words.
    const strongest = orders.toSorted((a, b) => fading.order(b) - fading.order(a));
    const { pins, names, shopName } = wordsWithRoom({ ...scene, orders: strongest }, t);
    const markers = orderMarkers(google, pins, fading);
    // The shop goes into the same map as the orders, under a fixed key. Its level 3 lies above the
    // order pins at 2.
    if (restaurant) {
      const disc = googleDisc(google, shopDiscUrl(), SHOP_DISC, restaurant, 3);
      markers.set('shop', { ...disc, title: restaurantName ?? '' });
    }
    drawMarkers(markers);
    const discs = [...courierMarkers(google, scene, fading, t)];
    drawCouriers(new Map(discs.map(([courierId, marker]) => [courierId, { courierId, marker }])));
    // With the pins switched off an empty map goes in, which takes away the roads of the draw
    // before.
    drawLines(showPins ? googleLines({ couriers, orders, fading, decode }) : new Map());
    drawNames(namesOf(names, shopName, fading));
    fit(scene, focus);
  }

  function wipe() {
    for (const drawShapes of [drawMarkers, drawCouriers, drawLines, drawNames]) drawShapes(new Map());
  }

  return { draw, wipe };
}

function namesOf(
  labels: readonly NameLabel[],
  shopName: ShopName | null,
  fading: Fading,
): Map<string, MapName> {
  // The side is part of the key because a name takes its styling and distance from its side when
  // it is made. A label that goes from above to below gets a new element.
  const names = new Map<string, MapName>(
    labels.map(({ orderId, courierId, text, position, side }) => [
      `${orderId} ${side}`,
      { text, position, opacity: fading.order({ id: orderId, courierId }), side },
    ]),
  );
  // The shop's name doesn't fade, whoever is looked at.
  if (shopName) names.set('shop', { ...shopName, opacity: 1, side: 'shop' });
  return names;
}
