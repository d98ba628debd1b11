/*
 * Draws the delivery heat on a Google map, as coloured circles with numbers over them and a disc
 * for the shop. Once the map is open, three separate effects draw the shapes, fit the view to them
 * and follow the picked zone, so each runs again only for its own inputs. The shapes are made one
 * by one by a generator, which putShapes takes over. The exported component is wrapped by
 * guardedMap.
 */
import { heatBadges, heatCircles } from '@core/reports/delivery-heat';
import { googleDisc } from '@screens/maps/google-disc';
import { googleLabel } from '@screens/maps/google-label';
import type { GoogleMap, GoogleMaps } from '@screens/maps/google-maps';
import { putShapes } from '@screens/maps/google-shapes';
import { guardedMap } from '@screens/maps/guarded-map';
import { googleCircle } from '@screens/maps/map-circle';
import { SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import { cssToken, HEAT_FOCUS_ZOOM, heatRampColors } from '@screens/maps/theme-colors';
import { useGoogleMap } from '@screens/maps/use-google-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import { useEffectiveTheme } from '@screens/theme/theme';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { useEffect } from 'react';
import type { HeatMapProps } from './heat-map-props';

// Without a shop the whole country.
const MIDDLE_OF_TURKEY = { lat: 39, lng: 35 };
/**
 * A limit for the first fit alone; the zoom buttons and a picked zone may go past it.
 */
const MAX_FIT_ZOOM = 16;
const BADGE_RADIUS_PX = 11;

function GoogleHeatDrawn({
  apiKey,
  heat,
  shop,
  focus,
  label,
  onImpossible,
}: HeatMapProps & { apiKey: string }) {
  const start = shop ? { center: shop, zoom: 12 } : { center: MIDDLE_OF_TURKEY, zoom: 6 };
  const { frame, opened } = useGoogleMap(apiKey, { ...start, onImpossible });
  const theme = useEffectiveTheme();

  // The theme's colours are read when something is drawn.
  useEffect(() => {
    if (!opened) return;
    // The theme isn't passed on, but it has to be a dependency: drawHeat looks the colours up
    // itself, so a changed theme shows only when this runs again.
    return putShapes(drawHeat(opened.google, opened.map, heat, shop));
  }, [opened, heat, shop, theme]);

  // Kept apart from the drawing and without the theme, so that a change of colours doesn't throw
  // away the view somebody has moved to. With no cells the map stays at its start view.
  useEffect(() => {
    if (opened && heat.cells.length > 0) {
      return fit(opened.google, opened.map, [...heat.cells, ...(shop ? [shop] : [])]);
    }
  }, [opened, heat, shop]);

  // A null focus leaves the view where it is.
  useEffect(() => {
    if (!opened || !focus) return;
    opened.map.panTo(focus);
    opened.map.setZoom(HEAT_FOCUS_ZOOM);
  }, [opened, focus]);

  // The map may not know its zoom yet, and then the steps count from the start zoom: with a shop,
  // one step in gives 13.
  return (
    <>
      <section ref={frame} aria-label={label} className="h-full" />
      <ZoomButtons onZoom={(steps) => opened?.map.setZoom((opened.map.getZoom() ?? start.zoom) + steps)} />
    </>
  );
}

export const GoogleHeatMap = guardedMap(GoogleHeatDrawn);

/**
 * As a generator this creates nothing until somebody runs through it, and each shape is put on the
 * map as it is made.
 */
function* drawHeat(google: GoogleMaps, map: GoogleMap, heat: HeatMapProps['heat'], shop: MapPoint | null) {
  const colors = heatRampColors();
  const circles = heatCircles(heat);
  for (const [index, { radiusMeters, opacity, colorIndex, ...center }] of circles.entries()) {
    const color = colors[colorIndex] ?? '';
    const circle = { center, radiusMeters, color, lineOpacity: 0, fillOpacity: opacity };
    yield new google.Circle({ ...googleCircle(circle, index + 1), map });
  }
  // Circles are numbered from 1, the shop comes next and the badges after it. With 3 circles they
  // get 1 to 3, the shop 4 and every badge 5, so the numbers stay readable over the shop's disc.
  const above = circles.length + 1;
  for (const { lat, lng, orderCount } of heatBadges(heat.cells)) {
    const dot = {
      scale: BADGE_RADIUS_PX,
      fillColor: cssToken('--panel'),
      fillOpacity: 1,
      strokeColor: cssToken('--border'),
      strokeWeight: 1,
    };
    yield new google.Marker({
      ...googleLabel(google, String(orderCount), { lat, lng }, above + 1, dot),
      map,
    });
  }
  if (shop) yield new google.Marker({ ...googleDisc(google, shopDiscUrl(), SHOP_DISC, shop, above), map });
}

/**
 * A single point gives bounds without any extent, and fitting those would go in as near as the map
 * allows. The zoom is known once the map is idle, so it is checked there: 19 is set back to 16,
 * while 14 stays.
 */
function fit(google: GoogleMaps, map: GoogleMap, points: readonly MapPoint[]) {
  const bounds = new google.LatLngBounds();
  for (const { lat, lng } of points) bounds.extend({ lat, lng });
  map.fitBounds(bounds, 48);
  const settled = map.addListener('idle', () => {
    // Removed before the zoom is set, so that neither the idle event this causes nor a later one
    // by hand is limited again.
    settled.remove();
    const zoom = map.getZoom();
    if (zoom !== undefined && zoom > MAX_FIT_ZOOM) map.setZoom(MAX_FIT_ZOOM);
  });
  // Cleans up when the effect runs again or the map goes away before it has settled.
  return () => settled.remove();
}
