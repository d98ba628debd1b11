/*
 * Puts the track canvas on a MapLibre map. Each kind of line has one GeoJSON source and one layer
 * under the same id, empty at first and given new data later. Marks are HTML markers, kept by key
 * in one set for each kind. What touches sources and layers goes through `whenStyled`.
 */
import { imageMarker } from '@screens/maps/image-marker';
import { keyedShapes } from '@screens/maps/keyed-shapes';
import { fitPoints, whenStyled } from '@screens/maps/tile-map';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { GeoJSONSource, Marker, Map as TileMap } from 'maplibre-gl';
import {
  FIT_PADDING_PX,
  type Mark,
  TRACK_LINE_NAMES,
  TRACK_LINES,
  TRACK_MARKS,
  type TrackCanvas,
  type TrackLine,
} from './track-canvas';

/**
 * GeoJSON wants longitude first, and a line needs two points, so shorter paths are left out:
 * lengths 3, 1 and 0 give one line. The color travels as a property, from which the layer's paint
 * reads it.
 */
const linesOf = (paths: readonly (readonly MapPoint[])[], color: string) => ({
  type: 'Feature' as const,
  properties: { color },
  geometry: {
    type: 'MultiLineString' as const,
    coordinates: paths
      .filter(({ length }) => length > 1)
      .map((path) => path.map(({ lat, lng }) => [lng, lat])),
  },
});

function addLayer(map: TileMap, line: TrackLine) {
  const id = `track-${line}`;
  const { widthPx, opacity, isDashed } = TRACK_LINES[line];
  map.addSource(id, { type: 'geojson', data: linesOf([], '#000') });
  map.addLayer({
    id,
    type: 'line',
    source: id,
    layout: { 'line-cap': 'round', 'line-join': 'round' },
    paint: {
      'line-color': ['get', 'color'],
      'line-width': widthPx,
      'line-opacity': opacity,
      ...(isDashed && { 'line-dasharray': [2, 2] }),
    },
  });
}

/**
 * Serves new markers and changed ones alike. The image is set only when it differs, so a mark that
 * merely moves keeps the one it has.
 */
function place(marker: Marker, { url, position, opacity }: Mark): Marker {
  const image = marker.getElement() as HTMLImageElement;
  if (image.src !== url) image.src = url;
  marker.setOpacity(String(opacity));
  return marker.setLngLat(position);
}

export function createTileTrack(map: TileMap): TrackCanvas {
  // Added in the order of the names, so that a later kind of line lies above an earlier one.
  whenStyled(map, () => {
    for (const line of TRACK_LINE_NAMES) addLayer(map, line);
  });
  const marks = TRACK_MARKS.map((_, level) =>
    keyedShapes<Mark, Marker>({
      make(mark) {
        const marker = imageMarker(mark.url, mark.sizePx, mark.position);
        // Shop 0, delivery 1, courier 2: the courier stays on top, whichever marker was added
        // last.
        marker.getElement().style.zIndex = String(level);
        return place(marker, mark).addTo(map);
      },
      change: place,
      remove: (marker) => marker.remove(),
    }),
  );
  return {
    drawLine: (line, paths, color) =>
      whenStyled(map, () => map.getSource<GeoJSONSource>(`track-${line}`)?.setData(linesOf(paths, color))),
    drawMarks: (mark, wanted) => marks[TRACK_MARKS.indexOf(mark)]!(wanted),
    fit: (points) => fitPoints(map, points, FIT_PADDING_PX),
  };
}
