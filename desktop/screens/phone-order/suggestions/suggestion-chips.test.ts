/*
 * Checks which suggestions become chips and whether a chip carries a ready line or just a name.
 * The cases share one menu fixture and build their suggestions with `usually`, which changes a
 * plain suggestion for the first product.
 */
import type { CustomerSuggestion } from '@shared/domain/customers/suggestions';
import type { MenuSnapshotProduct as Product } from '@shared/domain/menu/menu-snapshot';
import { expect, test } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { suggestionChips } from './suggestion-chips';

const menu = aMenu();
/**
 * Takes the first two products across the categories, so these tests depend on their order in the
 * fixture.
 */
const [wrap, kunefe] = menu.categories.flatMap(({ products }) => products) as [Product, Product];
const [spicy, pepper] = wrap.modifierGroups[0]!.modifiers.map(({ id }) => id) as [string, string];

/**
 * The old product name in here appears in no expected label: chips take their names from the menu.
 */
const usually = (changes: Partial<CustomerSuggestion>): CustomerSuggestion => ({
  productId: wrap.id,
  productName: 'eski ad',
  variantId: null,
  modifierIds: [],
  orderCount: 3,
  ...changes,
});

// The first case passes the options as pepper, then spicy, the reverse of the menu, and expects
// the detail in the order of the suggestion. The last three expect a null draft with the product's
// name still offered.
test.each([
  {
    name: 'with its variant and options, at the price of today',
    suggestion: usually({ variantId: wrap.variants[0]!.id, modifierIds: [pepper, spicy] }),
    chip: {
      label: 'Adana Dürüm (Büyük)',
      detail: 'Ekstra közlenmiş biber, Acılı',
      draft: { unitPriceKurus: 18_500, modifiers: [{ priceDeltaKurus: 500 }, { priceDeltaKurus: 0 }] },
    },
  },
  {
    name: 'plainly, where nothing has to be chosen',
    suggestion: usually({ productId: kunefe.id }),
    chip: { label: 'Künefe', detail: '', draft: { productId: kunefe.id, unitPriceKurus: 22_000 } },
  },
  {
    name: 'by name only, when options have to be chosen again',
    suggestion: usually({}),
    chip: { label: 'Adana Dürüm', detail: '', draft: null },
  },
  {
    name: 'by name only, when a portion has to be chosen by now',
    suggestion: usually({ modifierIds: [pepper] }),
    chip: { label: 'Adana Dürüm', detail: '', draft: null },
  },
  {
    name: 'by name only, when its variant is gone',
    suggestion: usually({ variantId: 'gone' }),
    chip: { label: 'Adana Dürüm', detail: '', draft: null },
  },
])('a usual pick is offered $name', ({ suggestion, chip }) => {
  // `toMatchObject` compares just the fields listed in the case, but the array must hold exactly
  // one chip.
  expect(suggestionChips(menu, [suggestion])).toMatchObject([chip]);
});

test('what the menu no longer sells is not offered', () => {
  // A copy, so the menu shared with the other tests stays as it was.
  const closed = {
    ...menu,
    categories: menu.categories.map((category) => ({ ...category, active: category.name !== 'Tatlı' })),
  };
  expect(
    suggestionChips(closed, [usually({ productId: kunefe.id }), usually({ productId: 'gone' })]),
  ).toEqual([]);
  expect(suggestionChips(null, [usually({})])).toEqual([]);
});
