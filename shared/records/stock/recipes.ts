/*
 * Zod schemas that check the recipe sent for a product and shape the recipe and cost rows sent
 * back. Incoming lines go through the stricter input schema and then, as a whole list, through the
 * duplicate check. The reply schemas take ids and names as plain strings and reuse one cost row
 * for a single recipe and for the cost list.
 */
import { integer } from '@shared/fields/values';
import * as z from 'zod';
import { STOCK_MAX_MILLI, stockUnitSchema } from './stock-quantity';

// What one sold portion takes from stock. Lines without a variant are the product's base recipe.

const id = z.string().min(1, { abort: true });

export const recipeLineInputSchema = z.object({
  variantId: id.nullable(),
  stockItemId: id,
  quantityMilli: integer.min(1, { abort: true }).max(STOCK_MAX_MILLI, { abort: true }),
});
export type RecipeLineInput = z.infer<typeof recipeLineInputSchema>;

/**
 * Base lines and the lines of every variant count together towards this limit.
 */
export const RECIPE_LINES_MAX = 60;

/**
 * The pair is turned into text because a Set compares arrays by identity. JSON keeps null apart
 * from a variant called "null": [null,"flour"] and ["null","flour"] stay two keys.
 */
const eachItemOnce = ({ lines }: { lines: RecipeLineInput[] }) =>
  new Set(lines.map(({ variantId, stockItemId }) => JSON.stringify([variantId, stockItemId]))).size ===
  lines.length;

/**
 * An aborting issue inside the list skips this refinement, so an oversized list is reported
 * without a duplicate message as well.
 */
export const recipeInputSchema = z
  .object({ lines: z.array(recipeLineInputSchema).max(RECIPE_LINES_MAX, { abort: true }) })
  .refine(eachItemOnce, { error: 'stock.recipe_duplicate', path: ['lines'] });
export type RecipeInput = z.infer<typeof recipeInputSchema>;

export const recipeLineDtoSchema = z.object({
  variantId: z.string().nullable(),
  stockItemId: z.string(),
  stockItemName: z.string(),
  unit: stockUnitSchema,
  quantityMilli: integer,
  unitCostKurus: integer,
  costKurus: integer,
  // An archived item is no longer deducted and costs nothing.
  archived: z.boolean(),
});

export const productCostRowSchema = z.object({
  productId: z.string(),
  productName: z.string(),
  categoryName: z.string(),
  variantId: z.string().nullable(),
  variantName: z.string().nullable(),
  priceKurus: integer,
  costKurus: integer,
  marginKurus: integer,
  marginPct: z.number().nullable(),
  hasRecipe: z.boolean(),
});
export type ProductCostRow = z.infer<typeof productCostRowSchema>;

export const recipeDtoSchema = z.object({
  productId: z.string(),
  productName: z.string(),
  variants: z.array(z.object({ id: z.string(), name: z.string(), priceKurus: integer })),
  lines: z.array(recipeLineDtoSchema),
  costs: z.array(productCostRowSchema),
});
export type RecipeDto = z.infer<typeof recipeDtoSchema>;

export const productCostListDtoSchema = z.object({ rows: z.array(productCostRowSchema) });
export type ProductCostListDto = z.infer<typeof productCostListDtoSchema>;
