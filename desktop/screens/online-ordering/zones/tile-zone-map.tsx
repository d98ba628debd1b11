/*
 * Shows the delivery tiers as rings around the shop on a MapLibre map, with labels and marks for
 * blocked neighbourhoods. `useTileMap` supplies the map, and every effect waits until there is
 * one. The effects are split by what they draw: the shop's pin, the view, the rings, and the
 * labels with the marks. An edit thus redoes only the parts that depend on it. The zoom is copied
 * into state because the choice of labels depends on it.
 */
import { metersPerPixel, ringOpacity, shownRingLabels } from '@core/online-ordering/zone-rings';
import { guardedMap } from '@screens/maps/guarded-map';
import { imageMarker } from '@screens/maps/image-marker';
import { MapGaps } from '@screens/maps/map-gaps';
import { labelMarker } from '@screens/maps/map-label';
import { SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import { cssToken } from '@screens/maps/theme-colors';
import { addCircles } from '@screens/maps/tile-circles';
import type { TileChoice } from '@screens/maps/tiles';
import { useTileMap } from '@screens/maps/use-tile-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import { useEffectiveTheme } from '@screens/theme/theme';
import { pointAtDistance } from '@shared/domain/delivery/distance';
import { LngLatBounds, Marker } from 'maplibre-gl';
import { useEffect, useState } from 'react';
import {
  FIT_PADDING_PX,
  located,
  RING_FILL_OPACITY,
  ZOOM_WITHOUT_TIERS,
  type ZoneMapProps,
} from './zone-map-props';

const RINGS = 'zone-rings';

function TileZoneMap({
  tiles,
  shop,
  tiers,
  blocked,
  ringText,
  label,
  onImpossible,
}: ZoneMapProps & { tiles: TileChoice }) {
  const start = { center: shop, zoom: ZOOM_WITHOUT_TIERS, label, onImpossible };
  const { frame, map, hasGaps } = useTileMap(tiles, start);
  const theme = useEffectiveTheme();
  const [zoom, setZoom] = useState(ZOOM_WITHOUT_TIERS);
  // Relies on the tiers being sorted with the nearest first.
  const farthest = tiers.at(-1)?.upToMeters ?? null;

  useEffect(() => {
    if (!map) return;
    // Follows the end of a zoom and not each step of it, so labels are rebuilt once for each
    // movement.
    const follow = map.on('zoomend', () => setZoom(map.getZoom()));
    const pin = imageMarker(shopDiscUrl(), SHOP_DISC, shop).addTo(map);
    return () => {
      follow.unsubscribe();
      pin.remove();
    };
  }, [map, shop]);

  // Only a new outermost ring moves the view: staff may be looking at something.
  useEffect(() => {
    if (!map) return;
    // When the last tier is gone there is no ring to fit, so the view returns to the shop at the
    // starting zoom.
    if (farthest === null) {
      map.jumpTo({ center: shop, zoom: ZOOM_WITHOUT_TIERS });
      return;
    }
    // Four points on the outermost ring, a quarter turn apart (0, 90, 180 and 270 degrees, given
    // in radians), span a box that holds the whole ring.
    const bounds = new LngLatBounds();
    for (const quarter of [0, 1, 2, 3]) {
      bounds.extend(pointAtDistance(shop, farthest, (quarter * Math.PI) / 2));
    }
    map.fitBounds(bounds, { padding: FIT_PADDING_PX, animate: false });
  }, [map, shop, farthest]);

  // The theme's colours are read when something is drawn.
  useEffect(() => {
    if (!map || !theme) return;
    const rings = tiers.map(({ upToMeters }, index) => ({
      center: shop,
      radiusMeters: upToMeters,
      color: cssToken('--accent'),
      lineOpacity: ringOpacity(index),
      fillOpacity: RING_FILL_OPACITY,
    }));
    addCircles(map, RINGS, rings);
  }, [map, shop, tiers, theme]);

  useEffect(() => {
    if (!map) return;
    // Tiles are twice as wide as those that the reckoning means.
    const perPixel = metersPerPixel(shop.lat, zoom + 1);
    // One flag for each tier, in the same order, which is why the filter below goes by index. A
    // tier without a label still has its ring.
    const isShown = shownRingLabels(
      tiers.map(({ upToMeters }) => upToMeters),
      perPixel,
    );
    const markers = [
      ...tiers
        .filter((_, index) => isShown[index])
        .map((tier) => labelMarker(ringText(tier), pointAtDistance(shop, tier.upToMeters, 0))),
      ...located(blocked).flatMap(({ name, ...point }) => [
        new Marker({ element: blockedDot() }).setLngLat(point),
        labelMarker(name, point, 'top'),
      ]),
    ];
    for (const marker of markers) marker.addTo(map);
    // Markers are made anew on each run. Without the removal, old labels would pile up with every
    // zoom or edit.
    return () => {
      for (const marker of markers) marker.remove();
    };
  }, [map, shop, tiers, blocked, ringText, zoom]);

  return (
    <>
      <div ref={frame} className="h-full" />
      {hasGaps && <MapGaps />}
      <ZoomButtons onZoom={(steps) => map?.setZoom(map.getZoom() + steps)} />
    </>
  );
}

/**
 * Makes a new element for each call, because a DOM node can stand in one place only and each
 * marker needs its own.
 */
function blockedDot() {
  const dot = document.createElement('span');
  dot.className = 'size-2.5 rounded-full border-[1.5px] border-ink bg-err';
  return dot;
}

export default guardedMap(TileZoneMap);
