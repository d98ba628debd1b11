/*
 * Draws the delivery rings, the blocked neighbourhoods and the shop on a Google map.
 * `useGoogleMap` opens the map, and until it has, each effect returns early. After that three
 * effects work apart from each other: one mirrors the map's zoom into state, one moves the view,
 * one redraws the shapes. The mirrored zoom leads to a redraw because it decides which ring labels
 * have room.
 */
import { metersPerPixel, ringOpacity, shownRingLabels } from '@core/online-ordering/zone-rings';
import { googleDisc } from '@screens/maps/google-disc';
import { googleLabel } from '@screens/maps/google-label';
import type { GoogleMap, GoogleMaps } from '@screens/maps/google-maps';
import { putShapes } from '@screens/maps/google-shapes';
import { guardedMap } from '@screens/maps/guarded-map';
import { googleCircle } from '@screens/maps/map-circle';
import { SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import { cssToken } from '@screens/maps/theme-colors';
import { useGoogleMap } from '@screens/maps/use-google-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import { useEffectiveTheme } from '@screens/theme/theme';
import { pointAtDistance } from '@shared/domain/delivery/distance';
import { useEffect, useState } from 'react';
import {
  FIT_PADDING_PX,
  located,
  RING_FILL_OPACITY,
  ZOOM_WITHOUT_TIERS,
  type ZoneMapProps,
} from './zone-map-props';

const DOT_SCALE = 5;
/**
 * Labels and blocked places are given 100 and the shop's pin 101, so the pin lies above them where
 * they overlap.
 */
const SHOP_Z = 100;

type GoogleZoneMapProps = ZoneMapProps & { apiKey: string };

function GoogleZones({ apiKey, label, onImpossible, ...zones }: GoogleZoneMapProps) {
  const { shop, tiers, blocked, ringText } = zones;
  const { frame, opened } = useGoogleMap(apiKey, { center: shop, zoom: ZOOM_WITHOUT_TIERS, onImpossible });
  const theme = useEffectiveTheme();
  // Starts at the same zoom the map is opened with, as no change event has come by then.
  const [zoom, setZoom] = useState(ZOOM_WITHOUT_TIERS);
  // Takes the last tier for the widest, so `tiers` must run from near to far: 1000 and 1200 give
  // 1200. No tiers give null.
  const farthest = tiers.at(-1)?.upToMeters ?? null;

  useEffect(() => {
    if (!opened) return;
    const { map } = opened;
    // `getZoom` may return undefined, which falls back to the starting zoom.
    const listener = map.addListener('zoom_changed', () => setZoom(map.getZoom() ?? ZOOM_WITHOUT_TIERS));
    return () => listener.remove();
  }, [opened]);

  // Only a new outermost ring moves the view: staff may be looking at something.
  useEffect(() => {
    // `shop` is compared by identity too, so a caller that builds a new object on each render
    // would make the view jump back each time.
    if (!opened) return;
    const { google, map } = opened;
    if (farthest === null) {
      map.setCenter(shop);
      map.setZoom(ZOOM_WITHOUT_TIERS);
    } else {
      // Four points a quarter turn apart, at 0, 90, 180 and 270 degrees, are enough to box in the
      // circle. For a farthest ring of 1200 m each lies 1200 m from the shop.
      const bounds = new google.LatLngBounds();
      for (const quarter of [0, 1, 2, 3]) {
        bounds.extend(pointAtDistance(shop, farthest, (quarter * Math.PI) / 2));
      }
      map.fitBounds(bounds, FIT_PADDING_PX);
    }
  }, [opened, shop, farthest]);

  // The theme's colours are read when something is drawn.
  useEffect(() => {
    if (!opened || !theme) return;
    // What `putShapes` returns becomes the effect's cleanup, which React runs before the next
    // drawing and on unmounting.
    return putShapes(drawZones(opened.google, opened.map, { shop, tiers, blocked, ringText }, zoom));
  }, [opened, shop, tiers, blocked, ringText, zoom, theme]);

  return (
    <>
      <section ref={frame} aria-label={label} className="h-full" />
      <ZoomButtons onZoom={(steps) => opened?.map.setZoom(zoom + steps)} />
    </>
  );
}

type Zones = Pick<ZoneMapProps, 'shop' | 'tiers' | 'blocked' | 'ringText'>;

/**
 * A generator, so nothing is created until `putShapes` walks through it. Each shape gets `map` in
 * its options, which is what puts it on the map.
 */
function* drawZones(
  google: GoogleMaps,
  map: GoogleMap,
  { shop, tiers, blocked, ringText }: Zones,
  zoom: number,
) {
  // One flag per tier, in the order of `tiers`. With rings at 1000 and 1200 m and a map too far
  // out for both names, the flags are false and true.
  const isShown = shownRingLabels(
    tiers.map(({ upToMeters }) => upToMeters),
    metersPerPixel(shop.lat, zoom),
  );
  for (const [index, { upToMeters }] of tiers.entries()) {
    const ring = {
      center: shop,
      radiusMeters: upToMeters,
      color: cssToken('--accent'),
      lineOpacity: ringOpacity(index),
      fillOpacity: RING_FILL_OPACITY,
    };
    yield new google.Circle({ ...googleCircle(ring, index + 1), map });
  }
  // The filter has to come before the map, since its index must match the full list of tiers. Each
  // label sits at its ring's own distance from the shop, so it lies on the line.
  const labels = tiers
    .filter((_, index) => isShown[index])
    .map((tier) => googleLabel(google, ringText(tier), pointAtDistance(shop, tier.upToMeters, 0), SHOP_Z));
  // Positive y points down, so `labelOrigin` puts the name below the dot and not on it.
  const dot = {
    scale: DOT_SCALE,
    fillColor: cssToken('--err'),
    fillOpacity: 1,
    strokeColor: cssToken('--text'),
    strokeWeight: 1.5,
    labelOrigin: new google.Point(0, 3),
  };
  // `title` is the marker's tooltip, so the name can also be read by hovering.
  const closed = located(blocked).map(({ name, ...point }) => ({
    ...googleLabel(google, name, point, SHOP_Z, dot),
    title: name,
  }));
  const pin = googleDisc(google, shopDiscUrl(), SHOP_DISC, shop, SHOP_Z + 1);
  for (const marker of [...labels, ...closed, pin]) yield new google.Marker({ ...marker, map });
}

export const GoogleZoneMap = guardedMap(GoogleZones);
