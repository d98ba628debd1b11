/*
 * Checks which config leads to which tiles, that a choice survives the way through its key, and
 * that a token stays one parameter of the tile address.
 */
import { expect, test } from 'vitest';
import { UNCONFIGURED } from './maps-config';
import { configTiles, mapboxTileUrl, tilesFromKey, tilesKey } from './tiles';

test.each([
  { config: null, tiles: null },
  { config: { provider: 'google', clientKey: 'k' }, tiles: null },
  { config: { provider: 'openfreemap' }, tiles: { kind: 'openfreemap' } },
  { config: { provider: 'mapbox', mapboxToken: '' }, tiles: null },
  { config: { provider: 'mapbox', mapboxToken: 'pk.1' }, tiles: { kind: 'mapbox', token: 'pk.1' } },
] as const)('whose tiles: $config', ({ config, tiles }) => {
  // Null passes through as it is; other rows are laid over an unconfigured answer.
  const chosen = configTiles(config && { ...UNCONFIGURED, ...config });
  expect(chosen).toEqual(tiles);
  if (chosen) expect(tilesFromKey(tilesKey(chosen))).toEqual(chosen);
});

test('a token can not add to the address of a tile', () => {
  const { pathname, searchParams } = new URL(mapboxTileUrl('pk.1&style=x', 'dark'));
  // Parsing a URL percent-encodes the braces, so they are decoded before comparing.
  expect(decodeURI(pathname)).toBe('/styles/v1/mapbox/dark-v11/tiles/512/{z}/{x}/{y}');
  expect([...searchParams]).toEqual([['access_token', 'pk.1&style=x']]);
});
