/*
 * Validates a request to copy a menu to other branches, and the preview that tells what the copy
 * would change. The input names targets and categories, and the preview answers with counts and
 * rows for each target. Kinds and statuses are constant lists from which both the types and the
 * row schema are built, so a new word is added in one place.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import { restaurantIdSchema } from './branches';

export const MENU_COPY_KINDS = ['category', 'product', 'variant', 'modifierGroup', 'modifier'] as const;
export type MenuCopyKind = (typeof MENU_COPY_KINDS)[number];

export const MENU_COPY_STATUSES = ['new', 'price_changed', 'unchanged'] as const;
export type MenuCopyStatus = (typeof MENU_COPY_STATUSES)[number];

export const MENU_COPY_MAX_TARGETS = 20;
export const MENU_COPY_MAX_CATEGORIES = 500;

// No categories means the whole menu. Without `copyPrices`, rows that the target already has keep their price.
export const menuCopyInputSchema = z.object({
  targetRestaurantIds: z
    .array(restaurantIdSchema)
    .min(1)
    .max(MENU_COPY_MAX_TARGETS)
    .refine((ids) => new Set(ids).size === ids.length, 'Duplicate target'),
  categoryIds: z
    .array(trimmedText(1, 64))
    .max(MENU_COPY_MAX_CATEGORIES)
    .default(() => []),
  copyPrices: z.boolean(),
});
/**
 * The type after parsing: `categoryIds` is always an array here, though a request may leave it
 * out.
 */
export type MenuCopyInput = z.infer<typeof menuCopyInputSchema>;

// The parent is the category of a product, the product of a portion, the group of an option.
export const menuCopyDiffRowSchema = z.object({
  kind: z.enum(MENU_COPY_KINDS),
  name: z.string(),
  parentName: z.string().nullable(),
  status: z.enum(MENU_COPY_STATUSES),
  fromKurus: integer.nullable(),
  toKurus: integer.nullable(),
});
export type MenuCopyDiffRow = z.infer<typeof menuCopyDiffRowSchema>;

/**
 * The keys follow the statuses except in spelling: the status `price_changed` is counted under
 * `priceChanged`, so a status can't serve as a key directly.
 */
export const menuCopyCountsSchema = z.object({
  new: integer.min(0),
  priceChanged: integer.min(0),
  unchanged: integer.min(0),
});
export type MenuCopyCounts = z.infer<typeof menuCopyCountsSchema>;

export const menuCopyTargetSchema = z.object({
  restaurantId: z.string(),
  name: z.string(),
  counts: menuCopyCountsSchema,
  rows: z.array(menuCopyDiffRowSchema),
});
export type MenuCopyTarget = z.infer<typeof menuCopyTargetSchema>;

export const menuCopyPreviewSchema = z.object({
  copyPrices: z.boolean(),
  targets: z.array(menuCopyTargetSchema),
});
export type MenuCopyPreview = z.infer<typeof menuCopyPreviewSchema>;
