import { PLATFORMS } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

// What a platform sells is tied to the restaurant's menu, for each storefront on its own.

const storefront = { platform: z.enum(PLATFORMS), platformAccountId: uuid };
const externalId = trimmedText(1, 128);
const externalName = trimmedText(1, 200);

export const productMappingInputSchema = z.object({
  ...storefront,
  externalProductId: externalId,
  externalName,
  productId: uuid,
  variantId: uuid.optional(),
});

export const modifierMappingInputSchema = z.object({
  ...storefront,
  externalModifierId: externalId,
  externalName,
  modifierId: uuid,
});

export const productMappingDtoSchema = z.object({
  id: uuid,
  ...storefront,
  externalProductId: z.string(),
  externalName: z.string(),
  productId: uuid,
  variantId: uuid.nullable(),
});

export const modifierMappingDtoSchema = z.object({
  id: uuid,
  ...storefront,
  externalModifierId: z.string(),
  externalName: z.string(),
  modifierId: uuid,
});

// Came in with orders, and the menu knows nothing of it yet.
export const unmappedItemDtoSchema = z.object({
  ...storefront,
  brand: z.string(),
  kind: z.enum(['product', 'modifier']),
  // An item without an id can't be mapped.
  externalId: z.string().nullable(),
  externalName: z.string(),
  // Orders in which it was seen.
  count: integer.min(1),
  lastSeenAt: instant,
});
export type UnmappedItemDto = z.infer<typeof unmappedItemDtoSchema>;
