/*
 * Checks what the order schema fills in, trims and refuses, always starting from one valid phone
 * order. Each case changes a part of that order and compares the complete list of issues, so a
 * rule that fires once too often fails the test as well as one that stays silent.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { newId } from '../ids/new-id';
import { createOrderInputSchema } from './create-order';

/**
 * The schema wants real UUIDs, and newId also keeps these four distinct.
 */
const [adana, large, extraOnion, ayse] = [newId(), newId(), newId(), newId()];

/**
 * The changes are spread last, so they can replace a field, such as items, as well as add one.
 */
const phoneOrder = (changes: object = {}) => ({
  clientGeneratedId: newId(),
  channel: 'PHONE',
  fulfilmentType: 'DELIVERY',
  items: [{ productId: adana, qty: 2 }],
  paymentMethod: 'CASH',
  ...changes,
});

/**
 * An accepted order gives an empty list, so that good and bad cases can share one comparison.
 */
const issuesOf = (order: object) => {
  const { error } = createOrderInputSchema.safeParse(order);
  return error ? listIssues(error) : [];
};

test('a phone order is completed and its texts are trimmed', () => {
  // The note has 1002 characters with its spaces and passes only because it is trimmed before it
  // is measured.
  const order = createOrderInputSchema.parse(
    phoneOrder({
      note: ` ${'z'.repeat(1000)} `,
      customer: {
        name: ' Ayşe ',
        phone: '0532 000 00 00',
        address: { fullText: 'Çınar Sok.', building: ' ' },
      },
    }),
  );

  expect(order).toMatchObject({ deliveryFeeKurus: 0, discountKurus: 0, surchargeKurus: 0 });
  // Compared as a whole, unlike the order around it, to show the empty list of modifiers that was
  // filled in.
  expect(order.items).toEqual([{ productId: adana, qty: 2, modifiers: [] }]);
  expect(order.note).toHaveLength(1000);
  expect(order.customer).toMatchObject({ name: 'Ayşe', address: { building: null } });
});

/**
 * A price of 0 is a price: the rule asks whether it is there, not whether it is more than nothing.
 */
const oneOff = { name: 'Özel pasta', qty: 1, unitPriceKurus: 0 };
const onion = { modifierId: extraOnion };

// A line with only a quantity breaks one rule, since the other two look at named lines alone. The
// one-off line with a variant and no price breaks both of those, and both are reported.
test.each([
  { name: 'a one-off line', line: oneOff, issues: [] },
  {
    name: 'a menu product with a name of its own',
    line: { ...oneOff, productId: adana },
    issues: [{ path: 'items.0.productId', message: 'Exactly one of productId or name' }],
  },
  {
    name: 'nothing but a quantity',
    line: { qty: 1 },
    issues: [{ path: 'items.0.productId', message: 'Exactly one of productId or name' }],
  },
  {
    name: 'a one-off line with a variant and without a price',
    line: { name: 'Özel pasta', qty: 1, variantId: large },
    issues: [
      { path: 'items.0.unitPriceKurus', message: 'A one-off line needs unitPriceKurus' },
      { path: 'items.0.name', message: 'A one-off line has no variant or modifiers' },
    ],
  },
  {
    name: 'an option chosen twice',
    line: { productId: adana, qty: 1, modifiers: [onion, onion] },
    issues: [{ path: 'items.0.modifiers', message: 'Modifier ids within one item must be unique' }],
  },
])('a line with $name', ({ line, issues }) => {
  expect(issuesOf(phoneOrder({ items: [line] }))).toEqual(issues);
});

/**
 * One message serves both directions: a table bill without a table, and a table on another
 * channel.
 */
const tableRule = 'tableId is required for TABLE orders and forbidden for every other channel';

// The issues are expected in the order in which the schema states its rules, so moving a rule
// there changes the last case.
test.each([
  { name: 'a table bill without its table', changes: { channel: 'TABLE' }, issues: [['tableId', tableRule]] },
  { name: 'a phone order at a table', changes: { tableId: newId() }, issues: [['tableId', tableRule]] },
  {
    name: 'an address without its customer',
    changes: { addressId: newId() },
    issues: [['addressId', 'addressId requires customerId']],
  },
  {
    name: 'two customers, and a table',
    changes: { customerId: ayse, customer: { name: 'Ayşe', phone: '0532 000 00 00' }, tableId: newId() },
    issues: [
      ['customer', 'Provide either customerId or an inline customer, not both'],
      ['tableId', tableRule],
    ],
  },
])('refused with every reason: $name', ({ changes, issues }) => {
  expect(issuesOf(phoneOrder(changes))).toEqual(issues.map(([path, message]) => ({ path, message })));
});
