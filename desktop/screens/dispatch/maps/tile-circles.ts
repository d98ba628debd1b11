/*
 * Draws circles as GeoJSON polygons with one source and two layers for each name. The first call
 * under a name adds all three once the style is ready, and later calls only swap the source's
 * data.
 */
import type { GeoJSONSource, Map as TileMap } from 'maplibre-gl';
import { circleCorners, LINE_PX, type MapCircle } from './map-circle';
import { whenStyled } from './tile-map';

/**
 * Colour and opacities travel as properties, so one pair of layers can paint circles that look
 * different. GeoJSON wants longitude first.
 */
const circleFeature = (circle: MapCircle) => ({
  type: 'Feature' as const,
  properties: { color: circle.color, line: circle.lineOpacity, fill: circle.fillOpacity },
  geometry: {
    type: 'Polygon' as const,
    coordinates: [circleCorners(circle).map(({ lat, lng }) => [lng, lat])],
  },
});

// Draws circles under a name, the last one on top. Drawn again under the same name, they replace the earlier ones.
export function addCircles(map: TileMap, id: string, circles: readonly MapCircle[]) {
  const data = { type: 'FeatureCollection' as const, features: circles.map(circleFeature) };
  whenStyled(map, () => {
    const drawn = map.getSource<GeoJSONSource>(id);
    if (drawn) {
      drawn.setData(data);
      return;
    }
    map.addSource(id, { type: 'geojson', data });
    map.addLayer({
      id: `${id}-fill`,
      type: 'fill',
      source: id,
      paint: { 'fill-color': ['get', 'color'], 'fill-opacity': ['get', 'fill'] },
    });
    // Added after the fill layer, so the outlines lie over the fills.
    map.addLayer({
      id: `${id}-line`,
      type: 'line',
      source: id,
      paint: { 'line-color': ['get', 'color'], 'line-opacity': ['get', 'line'], 'line-width': LINE_PX },
    });
  });
}
