/*
 * Describes a whole menu as one nested document, from the restaurant down to the single option.
 * The schemas stand from the inside out, because each level embeds the one declared before it. The
 * types are inferred from them, so a changed field changes the check and the type together. Names
 * have no length limit here, unlike in the input schemas.
 */
import { instant, integer, uuid } from '@shared/fields/values';
import { receiptSectionsStoredSchema } from '@shared/records/settings-blocks/receipt-sections';
import * as z from 'zod';

export const menuSnapshotModifierSchema = z.object({
  id: uuid,
  name: z.string(),
  priceDeltaKurus: integer,
  sortOrder: integer,
  active: z.boolean(),
});
export type MenuSnapshotModifier = z.infer<typeof menuSnapshotModifierSchema>;

/**
 * A group has no active flag of its own; only the options in it can be switched off.
 */
export const menuSnapshotModifierGroupSchema = z.object({
  id: uuid,
  name: z.string(),
  minSelect: integer,
  maxSelect: integer,
  sortOrder: integer,
  modifiers: z.array(menuSnapshotModifierSchema),
});
export type MenuSnapshotModifierGroup = z.infer<typeof menuSnapshotModifierGroupSchema>;

export const menuSnapshotVariantSchema = z.object({
  id: uuid,
  name: z.string(),
  priceKurus: integer,
  sortOrder: integer,
  active: z.boolean(),
});
export type MenuSnapshotVariant = z.infer<typeof menuSnapshotVariantSchema>;

/**
 * The default comes before the transform, so a missing, null, empty or blank imageUrl ends up as
 * null, and any other text is trimmed. Whether it is a valid address is not checked here.
 */
export const menuSnapshotProductSchema = z.object({
  id: uuid,
  name: z.string(),
  priceKurus: integer,
  // An empty text is no picture either.
  imageUrl: z
    .string()
    .nullable()
    .default(null)
    .transform((url) => url?.trim() || null),
  sortOrder: integer,
  active: z.boolean(),
  // Switched off by the cloud because its stock ran out, not by hand.
  stockOut: z.boolean().default(false),
  variants: z.array(menuSnapshotVariantSchema),
  modifierGroups: z.array(menuSnapshotModifierGroupSchema),
});
export type MenuSnapshotProduct = z.infer<typeof menuSnapshotProductSchema>;

/**
 * Rows that are switched off pass as well, so a reader has to look at active on each level that
 * has it.
 */
export const menuSnapshotCategorySchema = z.object({
  id: uuid,
  name: z.string(),
  sortOrder: integer,
  active: z.boolean(),
  products: z.array(menuSnapshotProductSchema),
});
export type MenuSnapshotCategory = z.infer<typeof menuSnapshotCategorySchema>;

// The optional fields are missing from menus that a device stored before they existed.
export const menuSnapshotSchema = z.object({
  restaurant: z.object({
    id: uuid,
    name: z.string(),
    receiptHeader: z.string(),
    receiptFooter: z.string(),
    defaultDeliveryFeeKurus: integer.min(0),
    phone: z.string().nullable().optional(),
    address: z.string().nullable().optional(),
    receiptSections: receiptSectionsStoredSchema.optional(),
  }),
  categories: z.array(menuSnapshotCategorySchema),
  fetchedAt: instant,
});
/**
 * The type after parsing: imageUrl and stockOut are present on each product, while phone, address
 * and receiptSections may still be undefined.
 */
export type MenuSnapshot = z.infer<typeof menuSnapshotSchema>;
