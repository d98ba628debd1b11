import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import {
  mapProviderSchema,
  mapProvidersSchema,
  mapsLimitsSchema,
  mapsUsageDtoSchema,
  mapsUsageKindSchema,
} from '@shared/records/maps/map-providers';
import * as z from 'zod';
import { signupProfileSchema } from './sign-up';

// What the operator of the cloud sees of its restaurants.

const count = integer.min(0);
const amountUsd = z.number().min(0);

export const adminRestaurantRowSchema = z.object({
  id: z.string(),
  name: z.string(),
  phone: z.string().nullable(),
  // The first owner's user name.
  ownerLogin: z.string().nullable(),
  // Null without an owner.
  ownerEmailVerified: z.boolean().nullable(),
  createdAt: z.string(),
  lastOrderAt: z.string().nullable(),
  ordersToday: count,
  // Google's map services only.
  mapsToday: count,
});

export const adminRestaurantListSchema = z.object({ restaurants: z.array(adminRestaurantRowSchema) });

export const adminRestaurantKeyStateSchema = z.object({
  source: z.enum(['own', 'shared']),
  // "····" and the last four characters of an own key.
  tail: z.string().nullable(),
});

export const adminRestaurantKeysSchema = z.object({
  googleMapsApiKey: adminRestaurantKeyStateSchema,
  mapboxAccessToken: adminRestaurantKeyStateSchema,
});

const ownKey = trimmedText(0, 400);

export const adminRestaurantKeysInputSchema = z
  .object({ googleMapsApiKey: ownKey, mapboxAccessToken: ownKey })
  .partial()
  .refine(hasChanges, NOTHING_TO_UPDATE);

export const adminRestaurantDetailSchema = adminRestaurantRowSchema.extend({
  address: z.string().nullable(),
  mapsUsage: mapsUsageDtoSchema,
  mapsLimits: mapsLimitsSchema,
  hasOwnMapsKey: z.boolean(),
  mapProviders: mapProvidersSchema,
  mapboxConfigured: z.boolean(),
  ownKeys: adminRestaurantKeysSchema,
  // Null for a restaurant that was opened by hand.
  signupProfile: signupProfileSchema.nullable(),
});

const usageOfKind = z.object({
  kind: mapsUsageKindSchema,
  today: count,
  // Not sent, because the day's limit was reached.
  blockedToday: count,
  month: count,
  usdPer1000: amountUsd,
});

// The figures beside `providers` are Google's, for those who know no other provider.
export const adminMapsUsageSchema = z.object({
  day: z.string(),
  freePerMonth: count,
  restaurants: count,
  kinds: z.array(usageOfKind),
  estimatedUsd: amountUsd,
  providers: z
    .array(
      z.object({
        provider: mapProviderSchema,
        kinds: z.array(usageOfKind.extend({ freePerMonth: count })),
        monthTotal: count,
        estimatedUsd: amountUsd,
      }),
    )
    .default(() => []),
});

// Lets a restaurant's phone ring for a try; without a number the cloud makes one up.
export const adminTestCallInputSchema = z.object({ phone: trimmedText(10, 32).optional() });
