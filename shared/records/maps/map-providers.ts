import { integer } from '@shared/fields/values';
import * as z from 'zod';

// The cloud holds the map services' keys and counts every call that costs money.

export const MAP_PROVIDERS = ['google', 'mapbox'] as const;
export const mapProviderSchema = z.enum(MAP_PROVIDERS);

export const MAP_CAPABILITIES = ['search', 'routing', 'map'] as const;
export const mapCapabilitySchema = z.enum(MAP_CAPABILITIES);

export const MAP_PROVIDER_CHOICES = [...MAP_PROVIDERS, 'auto'] as const;
export const mapProviderChoiceSchema = z.enum(MAP_PROVIDER_CHOICES);

// OpenFreeMap draws maps and does nothing else.
export const MAP_TILES_CHOICES = [...MAP_PROVIDER_CHOICES, 'openfreemap'] as const;
export const mapTilesChoiceSchema = z.enum(MAP_TILES_CHOICES);

export const mapProvidersSchema = z.object({
  // Suggestions, places and the address of a pin.
  search: mapProviderChoiceSchema.default('google'),
  // Routes, durations and the couriers' tours.
  routing: mapProviderChoiceSchema.default('google'),
  map: mapTilesChoiceSchema.default('google'),
});
export type MapProviders = z.infer<typeof mapProvidersSchema>;

export const defaultMapProviders: Readonly<MapProviders> = {
  search: 'google',
  routing: 'google',
  map: 'google',
};

// Only the operator of the cloud chooses providers.
export const mapProviderChoiceInputSchema = z
  .object({ capability: mapCapabilitySchema, provider: mapTilesChoiceSchema })
  .refine(({ capability, provider }) => provider !== 'openfreemap' || capability === 'map', {
    error: 'openfreemap is a map-tiles choice only',
    path: ['provider'],
  });

export const MAPS_USAGE_KINDS = ['autocomplete', 'place', 'geocode', 'route', 'mapLoad'] as const;
export type MapsUsageKind = (typeof MAPS_USAGE_KINDS)[number];
export const mapsUsageKindSchema = z.enum(MAPS_USAGE_KINDS);

export const MAPS_DEFAULT_DAILY_LIMIT = 320;
export const MAPS_DAILY_LIMIT_MAX = 100_000;
// Lira for a dollar, in the estimate of the month's bill.
export const MAPS_DEFAULT_USD_TRY = 42;

export const MAPBOX_DEFAULT_DAILY_LIMITS: Readonly<Record<MapsUsageKind, number>> = {
  autocomplete: 320,
  place: 16,
  geocode: 3200,
  route: 3200,
  mapLoad: 210,
};

export const dailyLimitSchema = integer.min(0).max(MAPS_DAILY_LIMIT_MAX);

export const mapboxLimitsSchema = z.object({
  autocomplete: dailyLimitSchema.default(MAPBOX_DEFAULT_DAILY_LIMITS.autocomplete),
  place: dailyLimitSchema.default(MAPBOX_DEFAULT_DAILY_LIMITS.place),
  geocode: dailyLimitSchema.default(MAPBOX_DEFAULT_DAILY_LIMITS.geocode),
  route: dailyLimitSchema.default(MAPBOX_DEFAULT_DAILY_LIMITS.route),
  mapLoad: dailyLimitSchema.default(MAPBOX_DEFAULT_DAILY_LIMITS.mapLoad),
});

const googleLimit = dailyLimitSchema.default(MAPS_DEFAULT_DAILY_LIMIT);

export const mapsLimitsSchema = z.object({
  autocomplete: googleLimit,
  place: googleLimit,
  geocode: googleLimit,
  route: googleLimit,
  mapLoad: googleLimit,
  usdTry: z.number().min(1).max(1000).default(MAPS_DEFAULT_USD_TRY),
  mapbox: mapboxLimitsSchema.nullish().transform((limits) => limits ?? { ...MAPBOX_DEFAULT_DAILY_LIMITS }),
});
export type MapsLimits = z.infer<typeof mapsLimitsSchema>;

export const defaultMapsLimits = (): MapsLimits => mapsLimitsSchema.parse({});

const count = integer.min(0);
const amount = z.number().min(0);

export const mapsUsageKindDtoSchema = z.object({
  kind: mapsUsageKindSchema,
  today: count,
  // Not sent, because the day's limit was reached.
  blockedToday: count,
  // 0 is off.
  dailyLimit: count,
  month: count,
  usdPer1000: amount,
  freePerMonth: count.optional(),
});

export const mapsProviderUsageSchema = z.object({
  provider: mapProviderSchema,
  // Empty in a total over all restaurants.
  capabilities: z.array(mapCapabilitySchema),
  kinds: z.array(mapsUsageKindDtoSchema),
  monthTotal: count,
  estimatedUsd: amount,
  estimatedTry: amount,
});

// The figures beside `providers` are Google's, for those who know no other provider.
export const mapsUsageDtoSchema = z.object({
  day: z.string(),
  freePerMonth: count,
  kinds: z.array(mapsUsageKindDtoSchema),
  estimatedUsd: amount,
  usdTry: amount,
  estimatedTry: amount,
  providers: z.array(mapsProviderUsageSchema).default(() => []),
});

export const mapsUsageCheckDtoSchema = z.object({ allowed: z.boolean(), today: count, dailyLimit: count });
