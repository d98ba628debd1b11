/*
 * Checks the cart from adding a line to sending the order. The reducer is run on small carts to
 * see what each action changes and when it leaves the cart alone. The same lines then go through
 * the totals and into the items of an order.
 */
import { expect, test } from 'vitest';
import { type CartAction, createCartReducer } from './cart';
import type { CartLine, CartLineDraft } from './cart-line';
import { cartTotals } from './cart-totals';
import { toOrderItems } from './order-items';

const ayran: CartLineDraft = {
  productId: 'ayran',
  productName: 'Ayran',
  variantId: null,
  variantName: null,
  unitPriceKurus: 4_000,
  modifiers: [],
};

/**
 * One unit costs 18,000 + 0 - 1,500 = 16,500 kuruş, as an option can also lower the price.
 */
const durum: CartLine = {
  id: 'line-durum',
  productId: 'durum',
  productName: 'Dürüm',
  variantId: 'durum-buyuk',
  variantName: 'Büyük',
  unitPriceKurus: 18_000,
  modifiers: [
    { modifierId: 'acili', name: 'Acılı', priceDeltaKurus: 0 },
    { modifierId: 'lavassiz', name: 'Lavaşsız', priceDeltaKurus: -1_500 },
  ],
  qty: 2,
  note: '',
};

/**
 * Each call starts a reducer with its own count, so the ids of new lines are known in advance and
 * do not depend on other tests.
 */
const counting = () => {
  let made = 0;
  return createCartReducer(() => `line-${++made}`);
};

test('a product added twice makes two lines', () => {
  const reduce = counting();
  const once = reduce([], { type: 'add', draft: ayran });
  const twice = reduce(once, { type: 'add', draft: { ...ayran, note: 'soğuk' }, qty: 3 });
  expect(twice).toEqual([
    { ...ayran, id: 'line-1', qty: 1, note: '' },
    { ...ayran, id: 'line-2', qty: 3, note: 'soğuk' },
  ]);
});

// The quantity of a new line is held between 1 and 999.
test.each([
  [0, 1],
  [-2, 1],
  [1500, 999],
])('%i units added are %i', (qty, added) => {
  expect(counting()([], { type: 'add', draft: ayran, qty })[0]?.qty).toBe(added);
});

/**
 * A price set by hand is rounded to whole kuruş and cannot fall below 0. The note keeps its
 * leading blank here; it is trimmed only when the order is sent.
 */
const changes: { action: CartAction; line: Partial<CartLine> }[] = [
  { action: { type: 'increment', id: durum.id }, line: { qty: 3 } },
  { action: { type: 'decrement', id: durum.id }, line: { qty: 1 } },
  { action: { type: 'setNote', id: durum.id, note: ' bol soğan' }, line: { note: ' bol soğan' } },
  { action: { type: 'setPrice', id: durum.id, unitPriceKurus: 1234.5 }, line: { priceOverrideKurus: 1235 } },
  { action: { type: 'setPrice', id: durum.id, unitPriceKurus: -200 }, line: { priceOverrideKurus: 0 } },
];

test.each(changes)('$action.type changes only its line to $line', ({ action, line }) => {
  // The other line is equal but for its id and stands first, so a change that went by position or
  // by product would show.
  const other = { ...durum, id: 'other' };
  expect(counting()([other, durum], action)).toEqual([other, { ...durum, ...line }]);
});

const unchanged: { name: string; line?: Partial<CartLine>; action: CartAction }[] = [
  { name: 'more than 999', line: { qty: 999 }, action: { type: 'increment', id: durum.id } },
  { name: 'less than one', line: { qty: 1 }, action: { type: 'decrement', id: durum.id } },
  { name: 'the same note', action: { type: 'setNote', id: durum.id, note: '' } },
  { name: 'a line that is gone', action: { type: 'remove', id: 'gone' } },
];

// The comparison is by identity: an action without effect has to return the same array, not an
// equal copy.
test.each(unchanged)('$name leaves the cart itself as it is', ({ line, action }) => {
  const cart = [{ ...durum, ...line }];
  expect(counting()(cart, action)).toBe(cart);
});

test('options add to the price set by hand, and a discount cannot exceed the bill', () => {
  const repriced = { ...durum, priceOverrideKurus: 10_000 };
  // Two units make 33,000; with 2,000 for delivery, 500 off and a surcharge of 1,000 the bill is
  // 35,500.
  expect(cartTotals([durum], 2_000, 500, 1_000)).toEqual({
    itemsTotalKurus: 33_000,
    grandTotalKurus: 35_500,
  });
  // The price by hand replaces only the base: (10,000 - 1,500) * 2 = 17,000. A discount of one
  // kuruş more than that throws.
  expect(cartTotals([repriced], 0, 0)).toEqual({ itemsTotalKurus: 17_000, grandTotalKurus: 17_000 });
  expect(() => cartTotals([repriced], 0, 17_001)).toThrow(RangeError);
});

test('an order sends ids and leaves the prices to the menu, unless staff set one', () => {
  const menuLine = {
    productId: 'durum',
    variantId: 'durum-buyuk',
    qty: 2,
    modifiers: [{ modifierId: 'acili' }, { modifierId: 'lavassiz' }],
  };
  // Without a product id the menu cannot supply a name or a price, so a one-off line sends both
  // itself.
  const oneOff = { ...ayran, productId: null, productName: 'Tabak', id: 'x', qty: 1, note: ' kırık ' };
  // A price by hand that equals the menu's 18,000 is left out, but 0 is a real price and is sent.
  // Notes are trimmed, and a blank one is dropped.
  expect(
    toOrderItems([
      durum,
      { ...durum, priceOverrideKurus: 18_000 },
      { ...durum, priceOverrideKurus: 0 },
      oneOff,
      { ...oneOff, priceOverrideKurus: 0, note: ' ' },
    ]),
  ).toEqual([
    menuLine,
    menuLine,
    { ...menuLine, unitPriceKurus: 0 },
    { name: 'Tabak', unitPriceKurus: 4_000, qty: 1, note: 'kırık', modifiers: [] },
    { name: 'Tabak', unitPriceKurus: 0, qty: 1, modifiers: [] },
  ]);
});
