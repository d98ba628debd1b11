/*
 * Checks how recipe costs are rounded, how margins are worked out and which recipe lines a portion
 * size uses.
 */
import { expect, test } from 'vitest';
import { lineCostKurus, marginOf, recipeCostKurus, recipeLinesFor } from './recipe-cost';

test('a portion is rounded once, not line by line', () => {
  // One line costs 33.3 and rounds to 33. Three together make 99.9 and round to 100, where adding
  // rounded lines would give 99.
  const third = { quantityMilli: 333, unitCostKurus: 100 };

  expect(lineCostKurus(third.quantityMilli, third.unitCostKurus)).toBe(33);
  expect(recipeCostKurus([third, third, third])).toBe(100);
  expect(recipeCostKurus([])).toBe(0);
});

// 333 of 1000 is 33.3 percent; a price of 0 has no percentage, as it would divide by zero.
test.each([
  { price: 1000, cost: 667, margin: { marginKurus: 333, marginPct: 33.3 } },
  { price: 1000, cost: 1500, margin: { marginKurus: -500, marginPct: -50 } },
  { price: 0, cost: 200, margin: { marginKurus: -200, marginPct: null } },
])('sold at $price and made for $cost kuruş', ({ price, cost, margin }) => {
  expect(marginOf(price, cost)).toEqual(margin);
});

test('a portion size has its own recipe or the base recipe, never both', () => {
  const flour = { variantId: null, item: 'flour' };
  const moreFlour = { variantId: 'large', item: 'flour' };
  const lines = [flour, moreFlour];

  expect(recipeLinesFor(lines, 'large')).toEqual([moreFlour]);
  expect(recipeLinesFor(lines, 'small')).toEqual([flour]);
  expect(recipeLinesFor(lines, null)).toEqual([flour]);
});
