/*
 * Checks both directions between thousandths and Turkish number text: formatting for display,
 * parsing what was typed, and the round trip through an input field. The tables pin the meaning of
 * point and comma, which changes with the presence of a comma.
 */
import { expect, test } from 'vitest';
import { formatStockQuantity, parseStockQuantityText, stockQuantityToText } from './stock-quantity';

test.each([
  { quantityMilli: 1500, unit: 'kg', text: '1,500 kg' },
  { quantityMilli: -500, unit: 'lt', text: '-0,500 lt' },
  { quantityMilli: 3000, unit: 'adet', text: '3 adet' },
  { quantityMilli: 0, unit: 'adet', text: '0 adet' },
  { quantityMilli: 50, unit: 'ml', text: '0,05 ml' },
  { quantityMilli: 1_234_567, unit: 'g', text: '1.234,567 g' },
  { quantityMilli: 1_000_000_000, unit: 'g', text: '1.000.000 g' },
] as const)('$quantityMilli thousandths in $unit read $text', ({ quantityMilli, unit, text }) => {
  expect(formatStockQuantity(quantityMilli, unit)).toBe(text);
});

// "1.500" has no comma, so its point is a decimal one. "1.000.000" then has two decimal points and
// gives null. Sixteen nines are well formed, but times 1000 they pass the safe integer range.
test.each([
  { typed: '1,5', quantityMilli: 1500 },
  { typed: '1.5', quantityMilli: 1500 },
  { typed: '1.500', quantityMilli: 1500 },
  { typed: ' 1.234,5 ', quantityMilli: 1_234_500 },
  { typed: '1 234,5', quantityMilli: 1_234_500 },
  { typed: '0,250', quantityMilli: 250 },
  { typed: '0', quantityMilli: 0 },
  { typed: '', quantityMilli: null },
  { typed: '1,2345', quantityMilli: null },
  { typed: '-1', quantityMilli: null },
  { typed: ',5', quantityMilli: null },
  { typed: '5,', quantityMilli: null },
  { typed: '1,2,3', quantityMilli: null },
  { typed: '1.000.000', quantityMilli: null },
  { typed: '9'.repeat(16), quantityMilli: null },
])('"$typed" is $quantityMilli thousandths', ({ typed, quantityMilli }) => {
  expect(parseStockQuantityText(typed)).toBe(quantityMilli);
});

// The field text must drop the grouping points: 1,000,000,000 thousandths as "1.000.000" would be
// refused by the parser, while "1000000" is read back.
test('a quantity put into an input field is read back as the same', () => {
  expect(stockQuantityToText(1_234_500)).toBe('1234,5');
  for (const quantityMilli of [0, 5, 1000, 1_234_567, 1_000_000_000]) {
    expect(parseStockQuantityText(stockQuantityToText(quantityMilli))).toBe(quantityMilli);
  }
});
