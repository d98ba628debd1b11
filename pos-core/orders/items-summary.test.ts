/*
 * Checks where the summary of an order's items is cut.
 */
import type { OrderItemDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { summarizeItems } from './items-summary';

const items = [
  { qty: 2, productName: 'Ayran', variantName: null },
  { qty: 1, productName: 'Pide', variantName: 'Büyük' },
] as OrderItemDto[];

test.each([
  [26, '2× Ayran, 1× Pide (Büyük)'],
  [25, '2× Ayran, 1× Pide (Büyük)'],
  [24, '2× Ayran, 1× Pide (Büyü…'],
])('in %i characters: %s', (maxLength, summary) => {
  // The full text has 25 characters. A limit of 24 leaves 23 and the ellipsis.
  expect(summarizeItems({ items }, maxLength)).toBe(summary);
});
