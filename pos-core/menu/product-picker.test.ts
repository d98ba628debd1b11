/*
 * Follows a product through the picker: whether it opens at all, toggling options, checking the
 * limits, the price shown and the draft for the cart. One fixture serves all tests, with its
 * variants and groups deliberately out of order by number. Expected lists therefore show whether
 * an order comes from the sorting or from the picking.
 */
import type { MenuSnapshotProduct } from '@shared/domain/menu/menu-snapshot';
import { expect, test } from 'vitest';
import { toggleModifierSelection } from './modifier-selection';
import {
  buildPickerDraft,
  defaultVariantId,
  pickerIsValid,
  pickerUnitPriceKurus,
  pickerViolations,
  productNeedsOptions,
} from './product-picker';

const variant = (id: string, priceKurus: number, sortOrder: number, active = true) => ({
  id,
  name: id,
  priceKurus,
  sortOrder,
  active,
});
const option = (id: string, priceDeltaKurus: number) => ({
  id,
  name: id,
  priceDeltaKurus,
  sortOrder: 1,
  active: true,
});

/**
 * "mini" has the lowest number but is inactive, so "orta" is the default variant. "Hamur" needs
 * exactly one option and sorts before "Ekstra", which needs none and allows two.
 */
const pide: MenuSnapshotProduct = {
  id: 'pide',
  name: 'Pide',
  priceKurus: 20_000,
  imageUrl: null,
  sortOrder: 1,
  active: true,
  stockOut: false,
  variants: [variant('büyük', 26_000, 2), variant('orta', 22_000, 1), variant('mini', 15_000, 0, false)],
  modifierGroups: [
    {
      id: 'ekstra',
      name: 'Ekstra',
      minSelect: 0,
      maxSelect: 2,
      sortOrder: 2,
      modifiers: [option('kaşar', 3_000), option('yumurta', 2_000), option('sucuk', 4_000)],
    },
    {
      id: 'hamur',
      name: 'Hamur',
      minSelect: 1,
      maxSelect: 1,
      sortOrder: 1,
      modifiers: [option('ince', 0), option('kalın', 500)],
    },
  ],
};
const plainPide = { ...pide, variants: [], modifierGroups: [] };
const nothing = new Map<string, string[]>();

test('a product with variants or options opens the picker', () => {
  expect(productNeedsOptions(pide)).toBe(true);
  expect(productNeedsOptions({ ...plainPide, modifierGroups: pide.modifierGroups })).toBe(true);
  // Only "mini" is left after the slice, and an inactive variant is no reason to open the picker.
  expect(productNeedsOptions({ ...plainPide, variants: pide.variants.slice(2) })).toBe(false);
  expect(defaultVariantId(pide)).toBe('orta');
});

test('picking again takes an option off, and a single choice is replaced', () => {
  const thin = toggleModifierSelection(nothing, 'hamur', 'ince', true);
  const thick = toggleModifierSelection(thin, 'hamur', 'kalın', true);
  const withEgg = toggleModifierSelection(thick, 'ekstra', 'yumurta', false);
  const withBoth = toggleModifierSelection(withEgg, 'ekstra', 'kaşar', false);
  // Replacing "ince" keeps the group's place in the map, and options within a group stay in the
  // order of picking, not of their names or prices.
  expect([...withBoth]).toEqual([
    ['hamur', ['kalın']],
    ['ekstra', ['yumurta', 'kaşar']],
  ]);
  expect(toggleModifierSelection(withBoth, 'ekstra', 'yumurta', false).get('ekstra')).toEqual(['kaşar']);
  // Later toggles must not reach into an earlier selection.
  expect(thin.get('hamur')).toEqual(['ince']);
});

// With nothing picked, only "hamur" is reported, since "ekstra" has a minimum of 0. When both are
// exceeded, "hamur" comes first by its sort number.
test.each([
  { selected: {}, violations: [{ groupId: 'hamur', kind: 'under', required: 1 }] },
  { selected: { hamur: ['ince'] }, violations: [] },
  { selected: { hamur: ['ince', 'ince'] }, violations: [{ groupId: 'hamur', kind: 'duplicate' }] },
  {
    selected: { hamur: ['ince', 'kalın'], ekstra: ['kaşar', 'yumurta', 'sucuk'] },
    violations: [
      { groupId: 'hamur', kind: 'over', allowed: 1 },
      { groupId: 'ekstra', kind: 'over', allowed: 2 },
    ],
  },
])('$selected: $violations', ({ selected, violations }) => {
  const picked = new Map<string, string[]>(Object.entries(selected));
  expect(pickerViolations(pide, picked)).toEqual(violations);
  expect(pickerIsValid(pide, 'orta', picked)).toBe(violations.length === 0);
  // Without a variant the choice is invalid even where the options are in order, as this product
  // has active variants.
  expect(pickerIsValid(pide, null, picked)).toBe(false);
});

test('the price is that of the variant with its options', () => {
  const selected = new Map([
    ['ekstra', ['yumurta', 'kaşar']],
    ['hamur', ['kalın']],
  ]);
  // 26,000 for the variant plus 2,000, 3,000 and 500 for its options makes 31,500.
  expect(pickerUnitPriceKurus(pide, 'büyük', selected)).toBe(31_500);
  expect(pickerUnitPriceKurus(pide, null, selected)).toBeNull();
  expect(pickerUnitPriceKurus(pide, 'mini', selected)).toBeNull();
  expect(pickerUnitPriceKurus(plainPide, null, nothing)).toBe(20_000);

  // The draft's unit price stays at 26,000, because the options carry their own amounts beside it.
  // "kalın" leads although its group was entered last: groups follow their sort number, and
  // options within one the order of picking.
  expect(buildPickerDraft(pide, { variantId: 'büyük', selected, note: ' iyi pişmiş ' })).toEqual({
    productId: 'pide',
    productName: 'Pide',
    variantId: 'büyük',
    variantName: 'büyük',
    unitPriceKurus: 26_000,
    modifiers: [
      { modifierId: 'kalın', name: 'kalın', priceDeltaKurus: 500 },
      { modifierId: 'yumurta', name: 'yumurta', priceDeltaKurus: 2_000 },
      { modifierId: 'kaşar', name: 'kaşar', priceDeltaKurus: 3_000 },
    ],
    note: 'iyi pişmiş',
  });
});
