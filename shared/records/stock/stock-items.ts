/*
 * Zod schemas for stock items, the bookings that change their quantity, and the movement history
 * read back. Shared number rules feed the input schemas, so a purchase, a waste and a count keep
 * the same upper limit. Input quantities carry no sign; in a movement row the sign tells whether
 * stock rose or fell. A create fills missing numbers with defaults, while a patch keeps just the
 * keys it was sent.
 */
import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { fromText } from '@shared/fields/query';
import { trimmedText } from '@shared/fields/texts';
import { integer, isoDate } from '@shared/fields/values';
import * as z from 'zod';
import { STOCK_MAX_MILLI, stockUnitSchema } from './stock-quantity';

export const stockItemDtoSchema = z.object({
  id: z.string(),
  name: z.string(),
  unit: stockUnitSchema,
  // Below 0 when more was sold than was booked in.
  quantityMilli: integer,
  // 0 is no warning level.
  minQuantityMilli: integer.min(0),
  // What one whole unit cost at the last purchase.
  unitCostKurus: integer.min(0),
  active: z.boolean(),
  isLow: z.boolean(),
  valueKurus: integer.min(0),
  updatedAt: z.string(),
});
export type StockItemDto = z.infer<typeof stockItemDtoSchema>;

/**
 * For amounts that move stock: a purchase or waste of 0 is refused.
 */
const quantityMilli = integer.min(1).max(STOCK_MAX_MILLI);
/**
 * For levels, where 0 has a meaning: an empty shelf in a count, or no warning level.
 */
const quantityOrNoneMilli = integer.min(0).max(STOCK_MAX_MILLI);
const unitCostKurus = integer.min(0).max(100_000_000);
const note = trimmedText(0, 200).optional();

/**
 * No defaults belong here, because the patch schema spreads these fields too. A default would
 * survive partial() and reset the warning level or cost on an unrelated change.
 */
const itemFields = {
  name: trimmedText(1, 80),
  unit: stockUnitSchema,
  minQuantityMilli: quantityOrNoneMilli,
  unitCostKurus,
};

/**
 * The keys after the spread replace those of the same name, which adds the defaults for new items.
 */
export const stockItemInputSchema = z.object({
  ...itemFields,
  minQuantityMilli: quantityOrNoneMilli.default(0),
  unitCostKurus: unitCostKurus.default(0),
});
export type StockItemInput = z.infer<typeof stockItemInputSchema>;

export const stockItemPatchInputSchema = z
  .object({ ...itemFields, active: z.boolean() })
  .partial()
  .refine(hasChanges, NOTHING_TO_UPDATE);

export const stockPurchaseInputSchema = z.object({ quantityMilli, unitCostKurus, note });

export const stockWasteInputSchema = z.object({ quantityMilli, note });

/**
 * The counted amount is the absolute stock on hand, not a difference.
 */
export const stockCountInputSchema = z.object({ actualMilli: quantityOrNoneMilli, note });

export const STOCK_MOVEMENT_KINDS = ['PURCHASE', 'SALE', 'WASTE', 'COUNT', 'REVERSE'] as const;
export type StockMovementKind = (typeof STOCK_MOVEMENT_KINDS)[number];
export const stockMovementKindSchema = z.enum(STOCK_MOVEMENT_KINDS);

export const stockMovementDtoSchema = z.object({
  id: z.string(),
  stockItemId: z.string(),
  stockItemName: z.string(),
  unit: stockUnitSchema,
  kind: stockMovementKindSchema,
  // Below 0 when stock went down.
  quantityMilli: integer,
  unitCostKurus: integer.nullable(),
  orderId: z.string().nullable(),
  dailyNumber: integer.nullable(),
  note: z.string().nullable(),
  actorName: z.string().nullable(),
  createdAt: z.string(),
});
export type StockMovementDto = z.infer<typeof stockMovementDtoSchema>;

export const stockMovementQuerySchema = z.object({
  itemId: z.string().min(1).optional(),
  kind: stockMovementKindSchema.optional(),
  from: isoDate.optional(),
  to: isoDate.optional(),
  page: fromText(integer.min(0).max(10_000)).default(0),
});

export const stockMovementPageDtoSchema = z.object({
  movements: z.array(stockMovementDtoSchema),
  hasMore: z.boolean(),
});
export type StockMovementPageDto = z.infer<typeof stockMovementPageDtoSchema>;
