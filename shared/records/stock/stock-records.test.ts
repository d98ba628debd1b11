/*
 * Runs sample input through the stock item, movement and recipe schemas and checks defaults,
 * limits and issue messages. Accepted input is compared after parsing, so trimming and filled-in
 * defaults show in the expected objects.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { recipeInputSchema } from './recipes';
import {
  stockCountInputSchema,
  stockItemInputSchema,
  stockItemPatchInputSchema,
  stockMovementQuerySchema,
  stockPurchaseInputSchema,
} from './stock-items';

test('a new stock item starts without warning level and cost; a change carries neither by itself', () => {
  expect(stockItemInputSchema.parse({ name: ' Un ', unit: 'kg' })).toEqual({
    name: 'Un',
    unit: 'kg',
    minQuantityMilli: 0,
    unitCostKurus: 0,
  });
  // The exact match proves that no default slips into a patch, where it would overwrite a stored
  // warning level or cost.
  expect(stockItemPatchInputSchema.parse({ active: true })).toEqual({ active: true });
  expect(stockItemPatchInputSchema.safeParse({}).error?.issues).toMatchObject([
    { message: 'Nothing to update' },
  ]);
});

test('nothing can be counted but not bought', () => {
  expect(stockCountInputSchema.safeParse({ actualMilli: 0 }).success).toBe(true);
  expect(stockPurchaseInputSchema.safeParse({ quantityMilli: 0, unitCostKurus: 100 }).success).toBe(false);
});

test('movements are read from the first page on', () => {
  expect(stockMovementQuerySchema.parse({ kind: 'WASTE' })).toEqual({ kind: 'WASTE', page: 0 });
  expect(stockMovementQuerySchema.parse({ page: '2' })).toEqual({ page: 2 });
  // The highest page is 10,000, so this is the first one refused.
  expect(stockMovementQuerySchema.safeParse({ page: '10001' }).success).toBe(false);
});

test('a recipe names each item once for each portion size', () => {
  // The item stays the same throughout, so the variant alone decides whether two lines clash.
  const line = (variantId: string | null) => ({ variantId, stockItemId: 'flour', quantityMilli: 250 });
  const issues = (lines: object[]) => {
    const { error } = recipeInputSchema.safeParse({ lines });
    return error ? listIssues(error) : [];
  };

  expect(issues([line(null), line('large')])).toEqual([]);
  expect(issues([line(null), line(null)])).toEqual([{ path: 'lines', message: 'stock.recipe_duplicate' }]);
  // The 61 variants differ, which leaves the length limit of 60 as the sole rule broken.
  expect(issues(Array.from({ length: 61 }, (_, index) => line(`size-${index}`)))).toHaveLength(1);
});
