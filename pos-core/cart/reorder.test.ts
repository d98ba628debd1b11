/*
 * Checks how the items of a stored order become cart lines again, either at today's menu or as
 * they were agreed. A small menu and a maker of order items feed one helper that runs the mapping
 * with a fixed id. The menu's prices differ from the stored ones, so a result shows which side a
 * price came from. Orders being changed are also passed on to the items that get sent, where
 * options are charged at the menu's price.
 */
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { linePerUnitKurus } from './cart-line';
import { toToldItems } from './order-items';
import { mapOrderToCartLines } from './reorder';

/**
 * Each group takes one option at most, and "bitti" is the option that is off the menu. The 700
 * differs from the 400 in stored orders, so the two can't be mistaken for each other.
 */
const group = (id: string, minSelect: number, options: string[]) => ({
  id,
  minSelect,
  maxSelect: 1,
  modifiers: options.map((option) => ({
    id: option,
    name: `${option} (yeni)`,
    priceDeltaKurus: 700,
    active: option !== 'bitti',
  })),
});

/**
 * "ince" stands in both groups of the pide, and the lookup takes the first group that has it. So
 * "kaşar" and "ince" together fill one place in each group; counted under "ekstra", both would
 * exceed its maximum of one and leave "hamur" without its required choice. The künefe has no
 * price, so a lookup of its menu price falls back to the stored one.
 */
const menu = {
  categories: [
    {
      active: true,
      products: [
        { id: 'ayran', name: 'Ayran', priceKurus: 1_800, active: true, variants: [], modifierGroups: [] },
        {
          id: 'pide',
          name: 'Kır Pidesi',
          priceKurus: 20_000,
          active: true,
          variants: [
            { id: 'büyük', name: 'Büyük', priceKurus: 26_000, active: true },
            { id: 'mini', name: 'Mini', priceKurus: 15_000, active: false },
          ],
          modifierGroups: [group('hamur', 1, ['ince', 'bitti']), group('ekstra', 0, ['kaşar', 'ince'])],
        },
      ],
    },
    { active: false, products: [{ id: 'künefe', active: true, modifierGroups: [] }] },
  ] as unknown as MenuSnapshotCategory[],
};

// Each option has cost 400 so far.
const item = (productName: string, stored: Partial<OrderItemDto> = {}, options: (string | null)[] = []) =>
  ({
    productName,
    productId: productName,
    variantId: null,
    unitPriceKurus: 1_500,
    qty: 2,
    note: null,
    ...stored,
    modifiers: options.map((modifierId) => ({ modifierId, modifierName: modifierId, priceDeltaKurus: 400 })),
  }) as OrderItemDto;

const reorder = (items: OrderItemDto[], keepPrices = false) =>
  mapOrderToCartLines(menu, { items }, { makeId: () => 'new', keepPrices });

test('an earlier order comes back with the names and prices of today', () => {
  const stored = { variantId: 'büyük', variantName: 'Büyük boy', qty: 3, note: 'az pişmiş' };
  // Names and prices are the menu's, 26,000 for the variant and 700 for each option; only quantity
  // and note come from the order. The note has no portion mark, so no price override appears.
  expect(reorder([item('pide', stored, ['kaşar', 'ince'])])).toEqual({
    lines: [
      {
        id: 'new',
        productId: 'pide',
        productName: 'Kır Pidesi',
        variantId: 'büyük',
        variantName: 'Büyük',
        unitPriceKurus: 26_000,
        modifiers: [
          { modifierId: 'kaşar', name: 'kaşar (yeni)', priceDeltaKurus: 700 },
          { modifierId: 'ince', name: 'ince (yeni)', priceDeltaKurus: 700 },
        ],
        qty: 3,
        note: 'az pişmiş',
      },
    ],
    skipped: [],
  });
});

test('one and a half portions cost as much today, one-off lines as much as then', () => {
  const note = '1,5 porsiyon, acısız';
  const { lines } = reorder([
    item('ayran', { note }),
    item('ayran', { note: '2 porsiyonluk bardakta' }),
    item('Pasta', { productId: null, note }),
  ]);
  // The first ayran is 1,800 × 1.5 = 2,700. In the second, "porsiyonluk" is no mark, so it costs
  // 1,800. The one-off line has no product and keeps its 1,500, although its note carries the
  // mark.
  expect(lines.map(linePerUnitKurus)).toEqual([2_700, 1_800, 1_500]);
});

// `price` is what one unit costs the customer, `unitPriceKurus` what is sent for the dish alone.
// The pide was agreed at 1,500 + 2 × 400 = 2,300; its options now cost 2 × 700, which leaves 900
// for the dish. For the künefe, the option without an id goes into the dish's price, 1,500 + 400 =
// 1,900, and the other keeps its 400 because the menu has no price for it.
test.each([
  { name: 'a dish that costs more by now', line: item('ayran'), price: 1_500, unitPriceKurus: 1_500 },
  {
    name: 'a dish whose options cost more by now',
    line: item('pide', { variantId: 'büyük' }, ['kaşar', 'ince']),
    price: 2_300,
    unitPriceKurus: 900,
  },
  {
    name: 'a dish that the menu has lost, as its option',
    line: item('künefe', {}, ['dondurma', null]),
    price: 2_300,
    unitPriceKurus: 1_900,
  },
])('an order being changed keeps what was agreed: $name', ({ line, price, unitPriceKurus }) => {
  const { lines, skipped } = reorder([line], true);
  expect([lines.map(linePerUnitKurus), skipped]).toEqual([[price], []]);
  expect(toToldItems(lines, menu)).toMatchObject([{ productId: line.productId, qty: 2, unitPriceKurus }]);
});

/**
 * It has commas of its own, so the name must be cut at the last comma that fits, not at the first.
 * "Pasta, " and this text make 114 characters; ", Soğansız" would bring them to 124, past the
 * limit of 120.
 */
const LONG = `${'Ev yapımı domates soslu, '.repeat(4)}kaşarlı`;
test.each([
  {
    name: 'a one-off line needs no menu',
    options: [],
    keeps: { productName: 'Pasta', unitPriceKurus: 1_500, note: 'az pişmiş' },
  },
  {
    name: "a platform's dish that nobody has matched keeps its options and their price",
    options: ['Acılı', 'Soğansız'],
    keeps: { productName: 'Pasta, Acılı, Soğansız', unitPriceKurus: 2_300, note: 'az pişmiş' },
  },
  {
    name: 'options for which its name has no room go into its note',
    options: [LONG, 'Soğansız', 'Acılı'],
    keeps: { productName: `Pasta, ${LONG}`, unitPriceKurus: 2_700, note: 'az pişmiş, Soğansız, Acılı' },
  },
  {
    name: 'so does the end of a very long name',
    dish: `${'a'.repeat(120)}bc`,
    options: ['Acılı'],
    keeps: { productName: 'a'.repeat(120), unitPriceKurus: 1_900, note: 'az pişmiş, bc, Acılı' },
  },
  {
    name: 'what a note has no room for either is marked as cut off, and the order can be sent',
    options: [LONG, 'b'.repeat(600)],
    keeps: {
      productName: `Pasta, ${LONG}`,
      unitPriceKurus: 2_300,
      note: `az pişmiş, ${'b'.repeat(488)}…`,
    },
  },
])('$name', ({ dish = 'Pasta', options, keeps }) => {
  const line = item(dish, { productId: null, note: 'az pişmiş' }, options);
  // Lines without a product are built the same way in both modes, so one expectation has to hold
  // for both.
  for (const keepPrices of [false, true]) {
    const { lines } = reorder([line], keepPrices);
    expect(lines).toMatchObject([{ productId: null, modifiers: [], ...keeps }]);
  }
});

// One failing part drops the whole line: the pide with "ince" and an unmatched option isn't
// offered without that option. The pide without a variant fails because an active one exists and
// none was chosen.
test.each([
  { name: 'a product that is gone', line: item('lahmacun') },
  { name: 'a category off the menu', line: item('künefe') },
  { name: 'a variant off the menu', line: item('pide', { variantId: 'mini' }, ['ince']) },
  { name: 'a portion that is now required', line: item('pide', {}, ['ince']) },
  { name: 'an option off the menu', line: item('pide', { variantId: 'büyük' }, ['bitti']) },
  { name: 'an option that nobody matched', line: item('pide', { variantId: 'büyük' }, ['ince', null]) },
  { name: 'a choice that is now required', line: item('pide', { variantId: 'büyük' }) },
])('$name is skipped by name', ({ line }) => {
  // The name comes from the stored item, since the menu may have no product to take it from.
  expect(reorder([line])).toEqual({ lines: [], skipped: [line.productName] });
});
