import type { MapPoint } from '@shared/domain/delivery/distance';
import { fromText } from '@shared/fields/query';
import { trimmedText } from '@shared/fields/texts';
import { integer, latitude, longitude, uuid } from '@shared/fields/values';
import * as z from 'zod';

const text = z.string().nullable();
const position = { lat: z.number(), lng: z.number() };
const mapPoint = z.object(position) satisfies z.ZodType<MapPoint>;

// What a screen needs to draw a map. The token and the key are meant for browsers.
export const mapsConfigDtoSchema = z.object({
  configured: z.boolean(),
  provider: z.enum(['google', 'mapbox', 'openfreemap']).default('google'),
  mapboxToken: text.default(null),
  clientKey: text,
  shop: mapPoint.nullable(),
  shopCity: text.default(null),
  shopDistrict: text.default(null),
});
export type MapsConfigDto = z.infer<typeof mapsConfigDtoSchema>;

export const mapsAutocompleteQuerySchema = z.object({
  q: trimmedText(2, 200),
  // One for each visit to the address field: suggestions are billed by the session.
  session: trimmedText(8, 64).optional(),
  kind: z.enum(['address', 'neighbourhood']).default('address'),
});

export const mapsSuggestionDtoSchema = z.object({
  placeId: z.string(),
  mainText: z.string(),
  secondaryText: z.string(),
  fullText: z.string(),
});
export type MapsSuggestionDto = z.infer<typeof mapsSuggestionDtoSchema>;

// The city is the province.
const address = {
  fullText: z.string(),
  city: text,
  district: text,
  neighbourhood: text.default(null),
  ...position,
};

export const mapsPlaceDtoSchema = z.object({ placeId: z.string(), ...address });
export type MapsPlaceDto = z.infer<typeof mapsPlaceDtoSchema>;

export const mapsReverseQuerySchema = z.object({ lat: fromText(latitude), lng: fromText(longitude) });

export const mapsReverseDtoSchema = z.object(address);

export const mapsRouteInputSchema = z
  .object({
    lat: latitude.optional(),
    lng: longitude.optional(),
    address: trimmedText(3, 300).optional(),
    // An order's route was measured once and is not paid for again.
    orderId: uuid.optional(),
  })
  .refine(
    ({ lat, lng, address, orderId }) => (lat !== undefined && lng !== undefined) || address || orderId,
    'lat/lng, address or orderId required',
  );
export type MapsRouteInput = z.infer<typeof mapsRouteInputSchema>;

export const mapsRouteDtoSchema = z.object({
  distanceMeters: integer.min(0),
  durationMinutes: integer.min(0),
  polyline: text.default(null),
  // Where a typed address turned out to be.
  to: mapPoint.nullable().default(null),
});
export type MapsRouteDto = z.infer<typeof mapsRouteDtoSchema>;
