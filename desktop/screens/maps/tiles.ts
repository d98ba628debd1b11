/*
 * Turns the maps config into a choice of tiles, and that choice into a style MapLibre can load.
 * OpenFreeMap's style is a URL, while Mapbox's is built here around one raster source. A choice
 * can also travel as a text and back.
 */
import type { Theme } from '@screens/theme/theme-controller';
import { OPENFREEMAP_STYLE_URL } from '@shared/domain/screens/dark-map-style';
import type { MapsConfigDto } from '@shared/records/maps/map-search';
import type { StyleSpecification } from 'maplibre-gl';

// Whose tiles a map is drawn from. Maps that are drawn by Google have none.
export type TileChoice = { kind: 'openfreemap' } | { kind: 'mapbox'; token: string };

export const FALLBACK_TILES: TileChoice = { kind: 'openfreemap' };
/**
 * Names both source and layer; tile-map.ts finds the source by it to change or refresh its tiles.
 */
export const MAPBOX_SOURCE = 'mapbox';

export function configTiles(config: MapsConfigDto | null): TileChoice | null {
  if (config?.provider === 'openfreemap') return { kind: 'openfreemap' };
  // An empty token counts as none and ends in null.
  if (config?.provider === 'mapbox' && config.mapboxToken) {
    return { kind: 'mapbox', token: config.mapboxToken };
  }
  return null;
}

// The same choice is the same text, whichever answer of the cloud it came from.
export const tilesKey = (tiles: TileChoice) =>
  tiles.kind === 'mapbox' ? `mapbox:${tiles.token}` : 'openfreemap';

/**
 * Only the prefix is cut, so a colon inside a token survives. Any text without it means
 * OpenFreeMap.
 */
export const tilesFromKey = (key: string): TileChoice =>
  key.startsWith('mapbox:') ? { kind: 'mapbox', token: key.slice('mapbox:'.length) } : FALLBACK_TILES;

export function mapboxTileUrl(token: string, theme: Theme): string {
  const style = theme === 'dark' ? 'dark-v11' : 'streets-v12';
  // The braces are left for the map to fill in; only the token is encoded.
  return `https://api.mapbox.com/styles/v1/mapbox/${style}/tiles/512/{z}/{x}/{y}?access_token=${encodeURIComponent(token)}`;
}

export const mapboxStyleFor = (token: string, theme: Theme): StyleSpecification => ({
  version: 8,
  sources: {
    [MAPBOX_SOURCE]: {
      type: 'raster',
      tiles: [mapboxTileUrl(token, theme)],
      tileSize: 512,
      attribution: '© Mapbox © OpenStreetMap',
    },
  },
  layers: [{ id: MAPBOX_SOURCE, type: 'raster', source: MAPBOX_SOURCE }],
});

/**
 * The theme matters here only for Mapbox; OpenFreeMap's layers are recoloured after loading, by
 * applyOpenFreeMapTheme.
 */
export const tileStyle = (tiles: TileChoice, theme: Theme): string | StyleSpecification =>
  tiles.kind === 'mapbox' ? mapboxStyleFor(tiles.token, theme) : OPENFREEMAP_STYLE_URL;
