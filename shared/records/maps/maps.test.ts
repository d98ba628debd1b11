/*
 * Checks what the map schemas fill in, accept and refuse. Stored settings and an older server's
 * answer are parsed to see the defaults appear, while choices and route requests are judged by
 * their issues, which `issuesOf` reduces to an empty list when the value is valid.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import type * as z from 'zod';
import { mapProviderChoiceInputSchema, mapProvidersSchema, mapsLimitsSchema } from './map-providers';
import { mapsConfigDtoSchema, mapsReverseQuerySchema, mapsRouteInputSchema } from './map-search';

const issuesOf = (schema: z.ZodType, value: unknown) => {
  const { error } = schema.safeParse(value);
  return error ? listIssues(error) : [];
};

/**
 * Written out rather than imported, so changing a default limit in the schemas fails these tests
 * until the numbers here follow.
 */
const mapbox = { autocomplete: 320, place: 16, geocode: 3200, route: 3200, mapLoad: 210 };
const google = { autocomplete: 320, place: 320, geocode: 320, route: 320, mapLoad: 320 };

// Defaults work at two levels: a missing or null `mapbox` gets the whole set, while a partial one
// is filled field by field, so `place` becomes 100,000 and the other four stay. A stored 0
// survives, because a default replaces only undefined. 100,000 is the highest limit allowed.
test.each([
  { name: 'nothing stored', stored: {}, read: { ...google, usdTry: 42, mapbox } },
  { name: 'no limits for Mapbox', stored: { mapbox: null }, read: { ...google, usdTry: 42, mapbox } },
  {
    name: 'some limits',
    stored: { route: 0, usdTry: 44.5, mapbox: { place: 100_000 } },
    read: { ...google, route: 0, usdTry: 44.5, mapbox: { ...mapbox, place: 100_000 } },
  },
])('daily limits with $name', ({ stored, read }) => {
  expect(mapsLimitsSchema.parse(stored)).toEqual(read);
});

test('OpenFreeMap draws maps and finds no addresses', () => {
  expect(mapProvidersSchema.safeParse({ map: 'openfreemap' }).success).toBe(true);
  expect(mapProvidersSchema.safeParse({ search: 'openfreemap' }).success).toBe(false);
  expect(issuesOf(mapProviderChoiceInputSchema, { capability: 'search', provider: 'openfreemap' })).toEqual([
    { path: 'provider', message: 'openfreemap is a map-tiles choice only' },
  ]);
});

test('an older cloud that knows only Google still tells how to draw the map', () => {
  // `clientKey` has no default, so even an older answer must carry it, if only as null.
  const config = { configured: true, clientKey: null, shop: { lat: 38.67, lng: 39.22 } };

  expect(mapsConfigDtoSchema.parse(config)).toEqual({
    ...config,
    provider: 'google',
    mapboxToken: null,
    shopCity: null,
    shopDistrict: null,
  });
});

const noDestination = [{ path: '', message: 'lat/lng, address or orderId required' }];

// 0 is falsy, so the schema must compare coordinates with undefined; a plain truth test would
// refuse the equator. Latitude alone does not count as a destination.
test.each([
  { name: 'a position on the equator', route: { lat: 0, lng: 0 }, issues: [] },
  { name: 'an address', route: { address: 'Çınar Sok. 4' }, issues: [] },
  { name: 'half a position', route: { lat: 38.67 }, issues: noDestination },
  { name: 'nowhere', route: {}, issues: noDestination },
])('a route to $name', ({ route, issues }) => {
  expect(issuesOf(mapsRouteInputSchema, route)).toEqual(issues);
});

test('a position in a query is a pair of texts', () => {
  expect(mapsReverseQuerySchema.parse({ lat: '38.67', lng: '39.22' })).toEqual({ lat: 38.67, lng: 39.22 });
  // JavaScript's `Number('')` is 0, a valid latitude, so an empty text has to be refused and not
  // converted.
  expect(mapsReverseQuerySchema.safeParse({ lat: '', lng: '39.22' }).success).toBe(false);
});
