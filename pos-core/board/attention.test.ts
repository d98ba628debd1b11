/*
 * Checks which orders somebody has to look at: those marked already, and platform orders with a
 * dish that has no product.
 */
import { expect, test } from 'vitest';
import { anOrder } from '../../tests/fixtures/order';
import { needsAttention } from './attention';

/**
 * The fixture's own dishes, cut off from the menu.
 */
const unmatched = anOrder().items.map((item) => ({ ...item, productId: null }));

// The second and third cases share these items; only the platform makes the difference.
test.each([
  { name: 'a platform’s order', order: { platform: 'GETIR' }, expected: false },
  {
    name: 'one with a dish that is not on the menu',
    order: { platform: 'GETIR', items: unmatched },
    expected: true,
  },
  { name: 'our own with a dish that staff typed', order: { items: unmatched }, expected: false },
  { name: 'one that the cloud has marked', order: { needsAttention: true }, expected: true },
] as const)('$name needs attention: $expected', ({ order, expected }) => {
  expect(needsAttention(anOrder(order as object))).toBe(expected);
});
