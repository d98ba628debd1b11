/*
 * Describes a storefront's account as it is read, created and changed. Creation and change share
 * one set of fields: creation adds the platform and two defaults, while the patch makes the fields
 * optional. Credentials can go in with both inputs, but the account that is read tells just
 * whether there are any.
 */
import { PLATFORMS } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, uuid } from '@shared/fields/values';
import * as z from 'zod';

// An account is one storefront, or brand, of the restaurant on one platform.

export const BRAND_LABEL_MAX = 60;
export const brandLabelSchema = trimmedText(1, BRAND_LABEL_MAX);

export const EXTERNAL_RESTAURANT_ID_MAX = 128;
export const externalRestaurantIdSchema = trimmedText(1, EXTERNAL_RESTAURANT_ID_MAX);

export const platformAccountDtoSchema = z.object({
  id: uuid,
  platform: z.enum(PLATFORMS),
  label: brandLabelSchema,
  active: z.boolean(),
  // New orders are accepted without staff.
  autoAccept: z.boolean(),
  externalRestaurantId: z.string().nullable(),
  hasCredentials: z.boolean(),
  lastSyncAt: instant.nullable(),
  lastErrorAt: instant.nullable(),
  lastError: z.string().nullable(),
});
export type PlatformAccountDto = z.infer<typeof platformAccountDtoSchema>;

/**
 * No defaults belong here: the patch is built from these fields too, and would then fill in what
 * the caller left out.
 */
const fields = {
  label: brandLabelSchema,
  externalRestaurantId: externalRestaurantIdSchema,
  // The cloud checks them against what the platform needs.
  credentials: z.record(z.string(), z.string()).optional(),
  active: z.boolean(),
  autoAccept: z.boolean(),
};

/**
 * active and autoAccept must follow the spread, since the later key wins.
 */
export const platformAccountInputSchema = z.object({
  platform: z.enum(PLATFORMS),
  ...fields,
  active: fields.active.default(true),
  autoAccept: fields.autoAccept.default(false),
});
export type PlatformAccountInput = z.infer<typeof platformAccountInputSchema>;

/**
 * An empty patch passes. The platform is not among the fields, so it is stripped from a patch that
 * carries it.
 */
export const platformAccountPatchSchema = z.object(fields).partial();
export type PlatformAccountPatch = z.infer<typeof platformAccountPatchSchema>;
