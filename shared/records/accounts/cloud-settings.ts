/*
 * Describes the cloud's settings in three forms: as stored, as a patch and as an answer. The first
 * two share their field checks, but the patch adds ways to remove a value and to change a key pool
 * one key at a time. The answer replaces the secrets by their source and tail, while message
 * rates, e-mail and tokenx settings go back in full.
 */
import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

// What the operator sets for the whole cloud. Secrets only travel towards it; answers show their last characters.

export const PLATFORM_SECRET_KEYS = [
  'googleMapsApiKey',
  'googleMapsClientKey',
  'mapboxAccessToken',
  'metaAppSecret',
  'metaWebhookVerifyToken',
  'resendApiKey',
  'tokenxClientSecret',
] as const;
export type PlatformSecretKey = (typeof PLATFORM_SECRET_KEYS)[number];

// An empty text clears a stored value.
const clearable = <Field extends z.ZodType>(field: Field) => z.union([z.literal(''), field]);

/**
 * The minimum of 0 lets the empty text through, so most secrets can be cleared without
 * `clearable`.
 */
const secretText = trimmedText(0, 400);

// Restaurants are spread over a pool of keys.
export const PLATFORM_EXTRA_KEYS_MAX = 5;
/**
 * An empty key is refused, as it would take up a place in the pool. Keys leave by their index
 * instead.
 */
const extraKey = trimmedText(1, 400);
/**
 * Counts from 0, so with 5 places the last index is 4.
 */
const poolIndex = integer.min(0).max(PLATFORM_EXTRA_KEYS_MAX - 1);

export const googleMapsExtraKeySchema = z.object({
  apiKey: extraKey,
  clientKey: extraKey.nullable().optional(),
});

/**
 * Spread into both the stored form and the patch, so a pool has the same limit in either.
 */
const pools = {
  mapboxExtraTokens: z.array(extraKey).max(PLATFORM_EXTRA_KEYS_MAX),
  googleMapsExtraKeys: z.array(googleMapsExtraKeySchema).max(PLATFORM_EXTRA_KEYS_MAX),
};

// US dollars for one WhatsApp message.
const rate = z.number().min(0).max(10);

export const whatsappRatesSchema = z
  .object({ marketing: rate, utility: rate, authentication: rate, service: rate })
  .partial();

/**
 * A number has no empty text, so null removes a rate. 0 stays a rate of its own.
 */
const removableRate = rate.nullable();

export const whatsappRatesPatchSchema = z
  .object({
    marketing: removableRate,
    utility: removableRate,
    authentication: removableRate,
    service: removableRate,
  })
  .partial();

// "Name <address>" or the address alone.
const from = trimmedText(0, 160);
/**
 * The empty text passes the trimming but fails as an e-mail address, which is why the patch has to
 * wrap this field.
 */
const notifyTo = trimmedText(0, 160).pipe(z.email());

export const emailSettingsSchema = z.object({ from, notifyTo }).partial();

/**
 * `from` needs no wrapping: its minimum of 0 already accepts the empty text.
 */
export const emailSettingsPatchSchema = z.object({ from, notifyTo: clearable(notifyTo) }).partial();

const clientId = trimmedText(1, 200);
/**
 * Trimmed before the check, so spaces around a pasted address do no harm. Plain http is refused.
 */
const httpsAddress = trimmedText(0, 300).pipe(z.url({ protocol: /^https$/ }));

export const tokenxSettingsSchema = z
  .object({
    clientId,
    authUrl: httpsAddress,
    basketUrl: httpsAddress,
    clientSettingsUrl: httpsAddress,
  })
  .partial();

export const tokenxSettingsPatchSchema = z
  .object({
    clientId: clearable(clientId),
    authUrl: clearable(httpsAddress),
    basketUrl: clearable(httpsAddress),
    clientSettingsUrl: clearable(httpsAddress),
  })
  .partial();

/**
 * `satisfies` makes the compiler ask for an entry for each name in PLATFORM_SECRET_KEYS and refuse
 * any other.
 */
const secrets = {
  googleMapsApiKey: secretText,
  googleMapsClientKey: secretText,
  mapboxAccessToken: secretText,
  metaAppSecret: secretText,
  metaWebhookVerifyToken: secretText,
  resendApiKey: secretText,
  tokenxClientSecret: secretText,
} satisfies Record<PlatformSecretKey, typeof secretText>;

/**
 * `partial` reaches the top level alone; the nested groups are made partial where they are
 * defined.
 */
export const platformSecretsSchema = z
  .object({
    ...secrets,
    ...pools,
    whatsappRates: whatsappRatesSchema,
    email: emailSettingsSchema,
    tokenx: tokenxSettingsSchema,
  })
  .partial();

/**
 * `metaWebhookVerifyToken` must stay below the spread, since the later key wins: a new token needs
 * 16 characters, while '' still clears it. An empty patch gets past `partial`, and the last step
 * refuses it.
 */
export const platformSecretsPatchSchema = z
  .object({
    ...secrets,
    metaWebhookVerifyToken: clearable(trimmedText(16, 400)),
    // A pool is replaced whole, or changed by one key.
    ...pools,
    addMapboxExtraToken: extraKey,
    removeMapboxExtraToken: poolIndex,
    addGoogleMapsExtraKey: googleMapsExtraKeySchema,
    removeGoogleMapsExtraKey: poolIndex,
    whatsappRates: whatsappRatesPatchSchema,
    email: emailSettingsPatchSchema,
    tokenx: tokenxSettingsPatchSchema,
  })
  .partial()
  .refine(hasChanges, NOTHING_TO_UPDATE);

/**
 * There is no field for the secret itself, just for where it comes from and how it ends.
 */
export const platformSecretStateSchema = z.object({
  key: z.enum(PLATFORM_SECRET_KEYS),
  // "env" is the cloud's own environment, which serves what the operator has not entered.
  source: z.enum(['db', 'env', 'none']),
  tail: z.string().nullable(),
});

export const platformExtraKeysDtoSchema = z.object({
  mapbox: z.array(z.object({ tail: z.string() })),
  google: z.array(z.object({ tail: z.string(), clientTail: z.string().nullable() })),
});

export const platformSecretsDtoSchema = z.object({
  secrets: z.array(platformSecretStateSchema),
  extras: platformExtraKeysDtoSchema,
  whatsappRates: whatsappRatesSchema,
  email: emailSettingsSchema,
  tokenx: tokenxSettingsSchema,
});
