/*
 * Checks how shares are rounded and which lists of target branches a menu copy accepts.
 */
import { expect, test } from 'vitest';
import { fulfilmentSharePct } from './branches';
import { menuCopyInputSchema } from './menu-copy';

test.each([
  { count: 1, total: 3, percent: 33.3 },
  { count: 2, total: 3, percent: 66.7 },
  { count: 5, total: 0, percent: 0 },
])('$count of $total orders are $percent percent', ({ count, total, percent }) => {
  expect(fulfilmentSharePct(count, total)).toBe(percent);
});

test('a menu is copied whole, to each branch once', () => {
  const messages = (targetRestaurantIds: string[]) =>
    menuCopyInputSchema
      .safeParse({ targetRestaurantIds, copyPrices: true })
      .error?.issues.map(({ message }) => message);

  // Left out, `categoryIds` becomes an empty list, which stands for the whole menu.
  expect(menuCopyInputSchema.parse({ targetRestaurantIds: ['kadikoy'], copyPrices: false })).toEqual({
    targetRestaurantIds: ['kadikoy'],
    categoryIds: [],
    copyPrices: false,
  });
  // Ids are trimmed before they are compared, so the padded one is a duplicate.
  expect(messages(['kadikoy', ' kadikoy '])).toEqual(['Duplicate target']);
  expect(messages([])).toHaveLength(1);
  // One more than the 20 allowed.
  expect(messages(Array.from({ length: 21 }, (_, index) => `branch-${index}`))).toHaveLength(1);
});
