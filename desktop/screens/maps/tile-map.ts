import 'maplibre-gl/dist/maplibre-gl.css';
import './tile-map.css';
import { ASK_AGAIN_MS } from '@screens/base/cloud-read';
import { currentTheme } from '@screens/theme/theme';
import type { Theme } from '@screens/theme/theme-controller';
import type { MapPoint } from '@shared/domain/delivery/distance';
import { decodePolyline } from '@shared/domain/delivery/route-geometry';
import {
  isOpenFreeMapLayer,
  OPENFREEMAP_SOURCES,
  OPENFREEMAP_STYLE_URL,
  openFreeMapLayerPaint,
} from '@shared/domain/screens/dark-map-style';
import {
  AJAXError,
  type ErrorEvent,
  type GeoJSONSource,
  type LayerSpecification,
  LngLatBounds,
  type MapOptions,
  type PaddingOptions,
  type RasterTileSource,
  type StyleSpecification,
  setWorkerUrl,
  Map as TileMap,
  type TransformStyleFunction,
} from 'maplibre-gl';
import workerUrl from 'maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url';
import { noteMapLoad } from './map-load';
import { MAPBOX_SOURCE, mapboxTileUrl, type TileChoice, tileStyle } from './tiles';

setWorkerUrl(workerUrl);

const styled = new WeakSet<TileMap>();

// Neither layers nor colours can be set before the map's style has come, or after the map has gone.
export function whenStyled(map: TileMap, draw: () => void) {
  if (styled.has(map)) draw();
  else map.once('style.load', draw);
}

// Pins and roads stand on it while the tile service can't be reached.
const PLAIN_GROUND: StyleSpecification = {
  version: 8,
  sources: {},
  layers: [{ id: 'ground', type: 'background', paint: { 'background-color': '#f2f3f5' } }],
};

export function createTileMap(tiles: TileChoice, options: Omit<MapOptions, 'style'>): TileMap {
  const map = new TileMap({ ...options, style: tileStyle(tiles, currentTheme()) });
  map.once('error', () => {
    if (!styled.has(map)) map.setStyle(PLAIN_GROUND, { diff: false });
  });
  map.on('style.load', () => pristineLayers.delete(map));
  map.once('style.load', () => styled.add(map));
  map.once('remove', () => styled.delete(map));
  noteMapboxMapLoad(tiles);
  return map;
}

const canBeHad = (url: string) =>
  fetch(url, { cache: 'no-store' }).then(
    ({ ok }) => ok,
    () => false,
  );

// The tile service's layers are replaced, ours stay.
const keepDrawing: TransformStyleFunction = (shown, ground) => {
  const drawn = shown?.layers.filter((layer) => !isOpenFreeMapLayer(layer)) ?? [];
  const sources = Object.entries(shown?.sources ?? {}).filter(
    ([id]) => !OPENFREEMAP_SOURCES.some((own) => own === id),
  );
  return {
    ...ground,
    sources: { ...ground.sources, ...Object.fromEntries(sources) },
    layers: [...ground.layers, ...drawn],
  };
};

// The view stays, and a pin in somebody's hand.
function readStyleAgain(map: TileMap) {
  // What is there already would not be read again.
  map.setStyle(PLAIN_GROUND, { transformStyle: keepDrawing });
  map.once('style.load', () => applyOpenFreeMapTheme(map, currentTheme()));
  map.setStyle(OPENFREEMAP_STYLE_URL, { transformStyle: keepDrawing });
}

// Whatever fails before the map is complete leaves gaps in it. What was lost with the line is asked for until it comes.
export function onGaps(map: TileMap, tell: (hasGaps: boolean) => void) {
  let isRemoved = false;
  map.once('remove', () => {
    isRemoved = true;
  });

  function listen() {
    map.once('error', note);
    map.once('idle', () => map.off('error', note));
  }

  async function note({ error }: ErrorEvent) {
    tell(true);
    if (!(error instanceof AJAXError && error.status === 0)) return;
    let isBack = false;
    while (!isBack) {
      await new Promise((resolve) => setTimeout(resolve, ASK_AGAIN_MS));
      isBack = isRemoved || (await canBeHad(error.url));
    }
    if (isRemoved) return;
    tell(false);
    listen();
    if (map.getSource(MAPBOX_SOURCE)) map.refreshTiles(MAPBOX_SOURCE);
    else readStyleAgain(map);
  }
  listen();
}

let mapboxLoadNoted = false;

// Mapbox counts the first map of a run, however many follow.
export function noteMapboxMapLoad({ kind }: TileChoice) {
  if (kind !== 'mapbox' || mapboxLoadNoted) return;
  mapboxLoadNoted = true;
  noteMapLoad();
}

type PaintName = Parameters<TileMap['setPaintProperty']>[1];

// As they came, so that no colour is darkened twice.
const pristineLayers = new WeakMap<TileMap, LayerSpecification[]>();

export function applyOpenFreeMapTheme(map: TileMap, theme: Theme) {
  const layers = pristineLayers.get(map) ?? map.getStyle().layers.filter(isOpenFreeMapLayer);
  pristineLayers.set(map, layers);
  for (const layer of layers) {
    const paint = Object.entries(openFreeMapLayerPaint(layer, theme)) as [PaintName, never][];
    for (const [name, value] of paint) map.setPaintProperty(layer.id, name, value);
  }
}

export function applyTileTheme(map: TileMap, tiles: TileChoice, theme: Theme) {
  if (tiles.kind === 'openfreemap') applyOpenFreeMapTheme(map, theme);
  else map.getSource<RasterTileSource>(MAPBOX_SOURCE)?.setTiles([mapboxTileUrl(tiles.token, theme)]);
}

export function boundsOf(points: readonly MapPoint[]): LngLatBounds {
  const bounds = new LngLatBounds();
  for (const point of points) bounds.extend(point);
  return bounds;
}

export function fitPoints(
  map: TileMap,
  points: readonly MapPoint[],
  padding: number | Required<PaddingOptions> = 48,
) {
  if (points.length > 0) map.fitBounds(boundsOf(points), { padding, maxZoom: 16, animate: false });
}

export type RouteLine = { encoded: string; color: string; width: number; dashed: boolean };

const lineFeature = ({ encoded, color, width, dashed }: RouteLine) => {
  const coordinates = decodePolyline(encoded).map(({ lat, lng }) => [lng, lat]);
  if (coordinates.length < 2) return [];
  const properties = { color, width, dash: dashed ? 1 : 0 };
  return { type: 'Feature' as const, properties, geometry: { type: 'LineString' as const, coordinates } };
};

type Features = Parameters<GeoJSONSource['setData']>[0];

// Puts features on the map under a name; put there again, they replace the earlier ones. `addLayers` says how they look.
export function putFeatures(map: TileMap, id: string, data: Features, addLayers: () => void) {
  whenStyled(map, () => {
    const known = map.getSource<GeoJSONSource>(id);
    if (known) {
      known.setData(data);
      return;
    }
    map.addSource(id, { type: 'geojson', data });
    addLayers();
  });
}

// Draws roads under a name.
export function addRouteLines(map: TileMap, id: string, lines: readonly RouteLine[]) {
  putFeatures(map, id, { type: 'FeatureCollection', features: lines.flatMap(lineFeature) }, () =>
    map.addLayer({
      id: `${id}-line`,
      type: 'line',
      source: id,
      layout: { 'line-cap': 'round', 'line-join': 'round' },
      paint: {
        'line-color': ['get', 'color'],
        'line-width': ['get', 'width'],
        'line-opacity': 0.9,
        'line-dasharray': ['case', ['==', ['get', 'dash'], 1], ['literal', [2, 2]], ['literal', [1, 0]]],
      },
    }),
  );
}
