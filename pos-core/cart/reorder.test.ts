import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import type { OrderItemDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { toEditedItems, toOrderItems } from './order-items';
import { mapOrderToCartLines } from './reorder';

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
    { active: false, products: [{ id: 'künefe', active: true }] },
  ] as unknown as MenuSnapshotCategory[],
};

const item = (productName: string, stored: Partial<OrderItemDto> = {}, options: (string | null)[] = []) =>
  ({
    productName,
    productId: productName,
    variantId: null,
    unitPriceKurus: 1_500,
    qty: 2,
    note: null,
    ...stored,
    modifiers: options.map((modifierId) => ({ modifierId })),
  }) as OrderItemDto;

const reorder = (items: OrderItemDto[], keepPrices = false) =>
  mapOrderToCartLines(menu, { items }, { makeId: () => 'new', keepPrices });

test('an earlier order comes back with the names and prices of today', () => {
  const stored = { variantId: 'büyük', variantName: 'Büyük boy', qty: 3, note: 'az pişmiş' };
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

test.each([1_500, 1_800])(
  'an edit keeps a price of %i, also when the menu changes before it is saved',
  (paid) => {
    const ayran = item('ayran', { unitPriceKurus: paid });
    expect(toOrderItems(reorder([ayran]).lines)).toEqual([{ productId: 'ayran', qty: 2, modifiers: [] }]);

    const { lines } = reorder([ayran], true);
    expect(lines).toMatchObject([{ unitPriceKurus: 1_800, priceOverrideKurus: paid }]);
    const added = { ...lines[0]!, id: 'added', priceOverrideKurus: null };
    expect(toEditedItems([...lines, added])).toEqual([
      { productId: 'ayran', qty: 2, unitPriceKurus: paid, modifiers: [] },
      { productId: 'ayran', qty: 2, modifiers: [] },
    ]);
  },
);

test('a one-off line needs no menu', () => {
  const { lines } = reorder([item('Doğum günü pastası', { productId: null })]);
  expect(lines).toMatchObject([
    { productId: null, productName: 'Doğum günü pastası', unitPriceKurus: 1_500 },
  ]);
});

test.each([
  { name: 'a product that is gone', line: item('lahmacun') },
  { name: 'a category off the menu', line: item('künefe') },
  { name: 'a variant off the menu', line: item('pide', { variantId: 'mini' }, ['ince']) },
  { name: 'an option off the menu', line: item('pide', {}, ['bitti']) },
  { name: 'an option that nobody matched', line: item('pide', {}, ['ince', null]) },
  { name: 'a choice that is now required', line: item('pide') },
])('$name is skipped by name', ({ line }) => {
  expect(reorder([line])).toEqual({ lines: [], skipped: [line.productName] });
});
