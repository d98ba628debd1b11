/*
 * Draws the delivery heat on a MapLibre tile map, as a density layer with numbers and a shop pin
 * over it. Separate effects handle the cells, the pin, the theme and the picked zone. The density
 * layer is added once and afterwards changed in place, its data by drawDensity and its colours by
 * the theme effect, whereas markers are removed and made anew. Work on the layer goes through
 * whenStyled, since a style has to be there before sources and layers can be added.
 */
import { DEFAULT_MAP_CENTER } from '@core/dispatch/dispatch-rules';
import { busiestCount, heatBadges } from '@core/reports/delivery-heat';
import { guardedMap } from '@screens/maps/guarded-map';
import { imageMarker } from '@screens/maps/image-marker';
import { MapGaps } from '@screens/maps/map-gaps';
import { labelMarker } from '@screens/maps/map-label';
import { SHOP_DISC, shopDiscUrl } from '@screens/maps/pins';
import { HEAT_FOCUS_ZOOM, heatRampColors } from '@screens/maps/theme-colors';
import { fitPoints, whenStyled } from '@screens/maps/tile-map';
import type { TileChoice } from '@screens/maps/tiles';
import { useTileMap } from '@screens/maps/use-tile-map';
import { ZoomButtons } from '@screens/maps/zoom-buttons';
import { useEffectiveTheme } from '@screens/theme/theme';
import type { DeliveryHeatCell } from '@shared/records/reports/people-reports';
import type { ExpressionSpecification, GeoJSONSource, Map as TileMap } from 'maplibre-gl';
import { type TouchEvent, useEffect } from 'react';
import type { HeatMapProps } from './heat-map-props';

const SOURCE = 'delivery-heat';
const LAYER = `${SOURCE}-density`;
/**
 * Paired by index with the colours of the ramp. They must rise, because an interpolate expression
 * needs its stops in ascending order.
 */
const DENSITY_STOPS = [0.12, 0.3, 0.5, 0.7, 0.92];
const FOCUS_MS = 400;

/**
 * Takes pairs of zoom and value. With 10, 0.9, 15, 2.2 a zoom of 12.5 gives 1.55, and outside 10
 * to 15 the nearer end value holds.
 */
const byZoom = (...stops: number[]): ExpressionSpecification => [
  'interpolate',
  ['linear'],
  ['zoom'],
  ...stops,
];

/**
 * Appending "00" as alpha works for colours in six-digit hex form: #ff8800 becomes #ff880000, the
 * same colour fully transparent.
 */
function densityColor(): ExpressionSpecification {
  const colors = heatRampColors();
  const stops = colors.flatMap((color, index) => [DENSITY_STOPS[index] ?? 1, color]);
  // The first colour fades out: plain transparency is black, and would edge it darkly.
  return ['interpolate', ['linear'], ['heatmap-density'], 0, `${colors[0]}00`, ...stops];
}

function TileHeatDrawn({
  tiles,
  heat,
  shop,
  focus,
  label,
  onImpossible,
}: HeatMapProps & { tiles: TileChoice }) {
  const start = { center: shop ?? DEFAULT_MAP_CENTER, zoom: 12, label, onImpossible, isPrinted: true };
  const { frame, map, hasGaps } = useTileMap(tiles, start);
  const theme = useEffectiveTheme();
  const { cells } = heat;

  // The theme is left out of the dependencies, so that new colours don't fit the view again. The
  // cleanup takes away the numbers but leaves the layer, whose data the next run replaces.
  useEffect(() => {
    if (!map) return;
    whenStyled(map, () => drawDensity(map, cells));
    // The shop joins the points, so that it is in view together with the cells.
    if (cells.length > 0) fitPoints(map, [...cells, ...(shop ? [shop] : [])]);
    const markers = heatBadges(cells).map(({ lat, lng, orderCount }) =>
      labelMarker(String(orderCount), { lat, lng }).addTo(map),
    );
    return () => {
      for (const marker of markers) marker.remove();
    };
  }, [map, cells, shop]);

  useEffect(() => {
    if (!map || !shop) return;
    const pin = imageMarker(shopDiscUrl(), SHOP_DISC, shop).addTo(map);
    // Over the numbers, which are drawn anew more often.
    pin.getElement().style.zIndex = '1';
    return () => void pin.remove();
  }, [map, shop]);

  // The theme's colours are read when they are set.
  useEffect(() => {
    if (!map) return;
    whenStyled(map, () => {
      // The layer may not be there yet on the first run. Nothing is lost then, as drawDensity
      // reads the current colours when it adds the layer.
      if (map.getLayer(LAYER)) map.setPaintProperty(LAYER, 'heatmap-color', densityColor());
    });
  }, [map, theme]);

  // Runs for each new focus object, even one with the same coordinates, and does nothing while the
  // focus is null.
  useEffect(() => {
    if (map && focus) map.flyTo({ center: focus, zoom: HEAT_FOCUS_ZOOM, duration: FOCUS_MS });
  }, [map, focus]);

  // The touch handlers listen in the capture phase, so they see a touch on its way down and can
  // stop it before the map inside the frame receives it.
  return (
    <>
      <div
        ref={frame}
        onTouchStartCapture={keepFromMap}
        onTouchMoveCapture={keepFromMap}
        className="h-full max-xl:**:touch-pan-y!"
      />
      {hasGaps && <MapGaps />}
      <ZoomButtons onZoom={(steps) => map?.setZoom(map.getZoom() + steps)} />
    </>
  );
}

export const TileHeatMap = guardedMap(TileHeatDrawn);

// Where the map fills a small window, one finger scrolls the report and two move the map.
function keepFromMap(event: TouchEvent<HTMLElement>) {
  // Reads the touch action that the max-xl class has really set, so the window width at which this
  // applies is written in one place, the class.
  const isScrolling = getComputedStyle(event.target as Element).touchAction === 'pan-y';
  // One finger counts 1 and is kept from the map; with two the event passes and the map can move.
  if (isScrolling && event.touches.length < 2) event.stopPropagation();
}

/**
 * Weights are relative to the busiest cell: with a maximum of 12, a cell of 3 orders gets 0.25 and
 * the busiest one 1. An empty list yields no features, so nothing is divided by its maximum.
 */
function drawDensity(map: TileMap, cells: readonly DeliveryHeatCell[]) {
  const max = busiestCount(cells);
  // GeoJSON puts the longitude first, the other way round from the lat and lng pairs used
  // elsewhere here.
  const data = {
    type: 'FeatureCollection' as const,
    features: cells.map(({ lat, lng, orderCount }) => ({
      type: 'Feature' as const,
      properties: { weight: orderCount / max },
      geometry: { type: 'Point' as const, coordinates: [lng, lat] },
    })),
  };
  const drawn = map.getSource<GeoJSONSource>(SOURCE);
  // A source id can be added to a map once, so later calls swap the data and keep the layer with
  // its paint.
  if (drawn) return void drawn.setData(data);
  map.addSource(SOURCE, { type: 'geojson', data });
  map.addLayer({
    id: LAYER,
    type: 'heatmap',
    source: SOURCE,
    paint: {
      'heatmap-weight': ['get', 'weight'],
      'heatmap-intensity': byZoom(10, 0.9, 15, 2.2),
      'heatmap-radius': byZoom(10, 16, 13, 32, 16, 72),
      'heatmap-opacity': 0.82,
      'heatmap-color': densityColor(),
    },
  });
}
