/*
 * Holds the menu schemas to their rules by parsing small literals and comparing the result or the
 * issues. The input and patch schemas are tried side by side, since they share fields but differ
 * in defaults. One test passes a value from the snapshot schema on to a patch, because the two
 * must agree on what "no picture" is.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  menuCategoryInputSchema,
  menuCategoryPatchSchema,
  modifierGroupInputSchema,
  modifierGroupPatchSchema,
  productInputSchema,
  productPatchSchema,
} from './menu-inputs';
import { menuSnapshotProductSchema, menuSnapshotSchema } from './menu-snapshot';

/**
 * One id serves for restaurant, category and product alike, as the schemas check its form and not
 * whether it is unique.
 */
const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';

test('a new row gets its defaults, a change carries only what it changes', () => {
  expect(menuCategoryInputSchema.parse({ name: ' Çorbalar ' })).toEqual({
    name: 'Çorbalar',
    sortOrder: 0,
    active: true,
  });
  // A default that slipped into the patch schema would show up here as an extra active: true.
  expect(menuCategoryPatchSchema.parse({ sortOrder: 3 })).toEqual({ sortOrder: 3 });
  expect(productPatchSchema.parse({ active: false })).toEqual({ active: false });
});

test('the picture of a product has an address that works everywhere', () => {
  const product = { categoryId: id, name: 'Mercimek', priceKurus: 9_500 };

  expect(productInputSchema.parse(product).imageUrl).toBeNull();
  expect(
    productInputSchema.safeParse({ ...product, imageUrl: 'https://cdn.example/mercimek.jpg' }).success,
  ).toBe(true);
  // A path without scheme and host is no URL by itself.
  expect(productInputSchema.safeParse({ ...product, imageUrl: '/media/mercimek.jpg' }).success).toBe(false);
});

test('an empty address is no picture, so that the dish can still be saved', () => {
  const dish = { id, name: 'Mercimek', priceKurus: 9_500, sortOrder: 0, active: true };
  const stored = { ...dish, imageUrl: '', variants: [], modifierGroups: [] };
  // The empty text becomes null on reading. Sent back as '', it would fail the URL check and block
  // the change of price.
  const { imageUrl } = menuSnapshotProductSchema.parse(stored);
  expect(productPatchSchema.safeParse({ priceKurus: 10_000, imageUrl }).success).toBe(true);
});

test('a group never asks for more options than it allows', () => {
  // maxSelect is not sent, yet the issue names it: its default of 1 is below 2.
  const refused = modifierGroupInputSchema.safeParse({ name: 'Soslar', minSelect: 2 });

  expect(listIssues(refused.error!)).toEqual([
    { path: 'maxSelect', message: 'maxSelect must be >= minSelect' },
  ]);
  expect(modifierGroupPatchSchema.safeParse({ minSelect: 2, maxSelect: 1 }).success).toBe(false);
  expect(modifierGroupPatchSchema.parse({ minSelect: 5 })).toEqual({ minSelect: 5 });
});

test('a menu that an older version stored still reads', () => {
  const soup = {
    id,
    name: 'Mercimek',
    priceKurus: 9_500,
    sortOrder: 0,
    active: true,
    variants: [],
    modifierGroups: [],
  };
  // Phone, address and receiptSections are left out here, as are imageUrl and stockOut in the
  // soup.
  const stored = {
    restaurant: {
      id,
      name: 'Deniz Lokantası',
      receiptHeader: '',
      receiptFooter: 'Afiyet olsun',
      defaultDeliveryFeeKurus: 3_000,
    },
    categories: [{ id, name: 'Çorbalar', sortOrder: 0, active: true, products: [soup] }],
    fetchedAt: '2026-12-22T08:00:00.000Z',
  };

  const menu = menuSnapshotSchema.parse(stored);

  // Optional fields get no invented value, whereas the product's missing ones are filled in.
  expect(menu.restaurant).toEqual(stored.restaurant);
  expect(menu.categories[0]?.products).toEqual([{ ...soup, imageUrl: null, stockOut: false }]);
});
