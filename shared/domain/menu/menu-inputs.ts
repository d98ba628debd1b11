/*
 * Checks and completes what is sent to create or change categories, products, portions, option
 * groups and options. Each kind has one record of fields, and two schemas are built from it: an
 * input schema that fills in defaults, and a patch schema in which every field may be missing. The
 * patch is made from the bare fields, because a default in it would put a value into a change that
 * never named it.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const MENU_NAME_MAX = 120;
export const PRODUCT_NAME_MAX = 200;

const shortName = trimmedText(1, MENU_NAME_MAX);
const priceKurus = integer.min(0);
const sortOrder = integer.min(0);
const active = z.boolean();

// New rows stand first and are on sale; a change carries only what it changes.
const newRow = { sortOrder: sortOrder.default(0), active: active.default(true) };

const categoryFields = { name: shortName, sortOrder, active };
/**
 * newRow is spread last, so that its versions with defaults replace the bare sortOrder and active.
 * The other way round the defaults would be lost and both fields required.
 */
export const menuCategoryInputSchema = z.object({ ...categoryFields, ...newRow });
export const menuCategoryPatchSchema = z.object(categoryFields).partial();
export type MenuCategoryInput = z.infer<typeof menuCategoryInputSchema>;

// Guests see the picture too, so its address must work outside this restaurant.
const imageUrl = z.url().max(2048).nullable();

const productFields = {
  categoryId: uuid,
  name: trimmedText(1, PRODUCT_NAME_MAX),
  priceKurus,
  imageUrl,
  sortOrder,
  active,
};
/**
 * Only categoryId, name and priceKurus must be sent; the rest becomes imageUrl null, sortOrder 0
 * and active true.
 */
export const productInputSchema = z.object({
  ...productFields,
  imageUrl: imageUrl.default(null),
  ...newRow,
});
export const productPatchSchema = z.object(productFields).partial();
export type ProductInput = z.infer<typeof productInputSchema>;

// The price of a portion replaces the product's price.
const variantFields = { name: shortName, priceKurus, sortOrder, active };
export const productVariantInputSchema = z.object({ ...variantFields, ...newRow });
export const productVariantPatchSchema = z.object(variantFields).partial();
export type ProductVariantInput = z.infer<typeof productVariantInputSchema>;

/**
 * With abort, a limit below its minimum ends the check before the two limits are compared:
 * minSelect 1 with maxSelect 0 gives one issue, not two.
 */
const groupFields = {
  name: shortName,
  minSelect: integer.min(0, { abort: true }),
  maxSelect: integer.min(1, { abort: true }),
};

/**
 * A change with a single limit passes, as there is nothing here to compare it with.
 */
const limitsAgree = ({ minSelect, maxSelect }: { minSelect?: number; maxSelect?: number }) =>
  minSelect === undefined || maxSelect === undefined || maxSelect >= minSelect;
const limitsDisagree = { error: 'maxSelect must be >= minSelect', path: ['maxSelect'] };

/**
 * Defaults are filled in before the comparison, so minSelect 2 on its own meets a maxSelect of 1
 * and is refused.
 */
export const modifierGroupInputSchema = z
  .object({
    ...groupFields,
    minSelect: groupFields.minSelect.default(0),
    maxSelect: groupFields.maxSelect.default(1),
  })
  .refine(limitsAgree, limitsDisagree);
export const modifierGroupPatchSchema = z.object(groupFields).partial().refine(limitsAgree, limitsDisagree);
export type ModifierGroupInput = z.infer<typeof modifierGroupInputSchema>;

export const MODIFIER_MIN_DELTA_KURUS = -100_000;

const modifierFields = {
  name: shortName,
  priceDeltaKurus: integer.min(MODIFIER_MIN_DELTA_KURUS),
  sortOrder,
  active,
};
export const modifierInputSchema = z.object({ ...modifierFields, ...newRow });
export const modifierPatchSchema = z.object(modifierFields).partial();
export type ModifierInput = z.infer<typeof modifierInputSchema>;
