/*
 * Draws circles on a tile map as GeoJSON polygons whose look travels in their properties.
 * putFeatures adds the two layers when a name is first used and later only replaces the data, so
 * new colours need no new layers.
 */
import type { Map as TileMap } from 'maplibre-gl';
import { circleCorners, LINE_PX, type MapCircle } from './map-circle';
import { putFeatures } from './tile-map';

const circleFeature = (circle: MapCircle) => ({
  type: 'Feature' as const,
  properties: { color: circle.color, line: circle.lineOpacity, fill: circle.fillOpacity },
  geometry: {
    type: 'Polygon' as const,
    coordinates: [circleCorners(circle).map(({ lat, lng }) => [lng, lat])],
  },
});

// Draws circles under a name, the last one on top.
export function addCircles(map: TileMap, id: string, circles: readonly MapCircle[]) {
  putFeatures(map, id, { type: 'FeatureCollection', features: circles.map(circleFeature) }, () => {
    map.addLayer({
      id: `${id}-fill`,
      type: 'fill',
      source: id,
      paint: { 'fill-color': ['get', 'color'], 'fill-opacity': ['get', 'fill'] },
    });
    // Added after the fill, so every outline lies over all the fills.
    map.addLayer({
      id: `${id}-line`,
      type: 'line',
      source: id,
      paint: { 'line-color': ['get', 'color'], 'line-opacity': ['get', 'line'], 'line-width': LINE_PX },
    });
  });
}
