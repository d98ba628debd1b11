/*
 * Runs typed orders through the real input schema and then through checkOrder against the menu
 * fixture, comparing the verdict. The accepted cases look at names, prices and totals, the refused
 * ones at the error key. The cases reuse the lines of the typed-order fixture and bend one thing
 * at a time, in the order or in the menu, so that the expected key can be put down to that change.
 */
import { createOrderInputSchema } from '@shared/domain/orders/create-order';
import { expect, test } from 'vitest';
import { aMenu } from '../../../tests/fixtures/menu';
import { anOrder } from '../../../tests/fixtures/order';
import { typedOrder } from '../../../tests/fixtures/typed-order';
import { checkOrder } from './order-check';

/**
 * The position matters: the first line is sold from categories[0] of the menu fixture and the
 * second from categories[1], and the cases below change the menu by those indexes.
 */
const [durum, kunefe] = typedOrder().items;
const [spicy, pepper] = durum!.modifiers!;
/**
 * An order's id has the form of an id, yet no product in the menu carries it.
 */
const unknown = anOrder().id;

function check(changes: object, changeMenu: (menu: ReturnType<typeof aMenu>) => void = () => {}) {
  const menu = aMenu();
  changeMenu(menu);
  // parse throws on input that the schema refuses, so an errorKey seen by a test comes from
  // checkOrder and not from the schema.
  const input = createOrderInputSchema.parse({ ...typedOrder(changes), clientGeneratedId: unknown });
  return checkOrder(input, menu);
}

test('an order is priced from the menu, each line with its portion and its options', () => {
  const { items, itemsTotalKurus, grandTotalKurus } = anOrder();
  // newId() gives lines and options other ids on each run, so the ids are taken out before
  // comparing.
  const withoutIds = items.map(({ id, modifiers, ...line }) => ({
    ...line,
    modifiers: modifiers.map(({ id, ...modifier }) => modifier),
  }));
  expect(check({})).toMatchObject({
    ok: true,
    totals: { itemsTotalKurus, grandTotalKurus },
    items: withoutIds,
  });
});

// In the first case the typed 15 000 replaces the menu's price for 2 portions: 30 000, and 1 000
// more for the options makes 31 000.
test.each([
  {
    name: 'a line may have its own price, to which options still add',
    line: { ...durum, unitPriceKurus: 15_000 },
    expected: { productName: 'Adana Dürüm', unitPriceKurus: 15_000, lineTotalKurus: 31_000 },
  },
  {
    name: 'without a portion the product has its own price',
    line: { productId: durum!.productId, qty: 1 },
    expected: { variantName: null, lineTotalKurus: 16_000 },
  },
  {
    name: 'what no menu has is sold under the name and the price that were typed',
    line: { name: 'Doğum günü pastası', unitPriceKurus: 90_000, qty: 1 },
    expected: { productId: null, productName: 'Doğum günü pastası', lineTotalKurus: 90_000 },
  },
])('$name', ({ line, expected }) => {
  expect(check({ items: [line] })).toMatchObject({ ok: true, items: [expected] });
});

test.each<{ name: string; order: object; menu?: (menu: ReturnType<typeof aMenu>) => void; errorKey: string }>(
  [
    {
      name: 'of a table',
      order: { channel: 'TABLE', tableId: unknown },
      errorKey: 'orders.invalid_channel',
    },
    {
      name: 'to deliver to nowhere',
      order: { customer: undefined, customerId: unknown },
      errorKey: 'orders.address_required',
    },
    {
      name: 'with a product that left the menu',
      order: { items: [kunefe, { productId: unknown, qty: 1 }] },
      errorKey: 'orders.invalid_item',
    },
    {
      name: 'with a portion of another product',
      order: { items: [{ ...kunefe, variantId: durum!.variantId }] },
      errorKey: 'orders.invalid_item',
    },
    {
      name: 'with an option of another product',
      order: { items: [{ ...kunefe, modifiers: [spicy] }] },
      errorKey: 'orders.invalid_item',
    },
    {
      name: 'from a closed part of the menu',
      order: { items: [kunefe] },
      // The product itself stays active here: its closed category is enough to refuse it.
      menu: (menu) => {
        menu.categories[1]!.active = false;
      },
      errorKey: 'orders.item_unavailable',
    },
    {
      name: 'with an option that is used up',
      order: { items: [durum] },
      // This option is one of those on the dürüm line. Activity is looked at before the group is
      // counted, hence item_unavailable and not modifier_rule.
      menu: (menu) => {
        menu.categories[0]!.products[0]!.modifierGroups[0]!.modifiers[1]!.active = false;
      },
      errorKey: 'orders.item_unavailable',
    },
    {
      name: 'with too many options',
      order: { items: [{ ...durum, modifiers: [spicy, pepper] }] },
      // Two options chosen from a group that now allows one: 2 <= 1 fails.
      menu: (menu) => {
        menu.categories[0]!.products[0]!.modifierGroups[0]!.maxSelect = 1;
      },
      errorKey: 'orders.modifier_rule',
    },
    {
      name: 'without an option that must be chosen',
      order: { items: [{ ...durum, modifiers: [] }] },
      // 0 >= 1 fails, although there is no chosen option to look at.
      menu: (menu) => {
        menu.categories[0]!.products[0]!.modifierGroups[0]!.minSelect = 1;
      },
      errorKey: 'orders.modifier_rule',
    },
    {
      name: 'with a discount above its total',
      order: { items: [kunefe], discountKurus: 25_001 },
      errorKey: 'orders.invalid_totals',
    },
  ],
)('an order $name is refused', ({ order, menu, errorKey }) => {
  expect(check(order, menu)).toEqual({ ok: false, errorKey });
});
