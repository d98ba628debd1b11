/*
 * Parses fixture orders that were changed in one respect and looks at what the schema makes of
 * them. A complete order must survive unchanged, an order with older fields missing must be filled
 * with defaults, and a faulty one must be refused for that fault alone.
 */
import { expect, test } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import { orderDtoSchema } from './order';

/**
 * Takes keys out instead of setting them to null, because the schema treats the two differently: a
 * default fills a missing key but not a null.
 */
const without = (record: object, ...names: string[]) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name)));

test('an order comes through as it was sent, apart from fields nobody declared', () => {
  // The masked phone passes because the field is plain text, and the total of 1 because the schema
  // doesn't add up the items.
  const order = anOrder({ customerPhone: '0850 *** ** 67', grandTotalKurus: 1 });

  expect(orderDtoSchema.parse({ ...order, brandNew: true })).toEqual(order);
});

test('an order stored by an older version gets the fields of today', () => {
  const { items, ...order } = anOrder();
  const old = without(
    { ...order, items: items.map((item) => without(item, 'externalProductId')) },
    'surchargeKurus',
    'deliveredByPlatform',
    'addressBuilding',
    'tableCharges',
    'updatedAt',
  );

  const read = orderDtoSchema.parse(old);

  expect(read).toMatchObject({
    surchargeKurus: 0,
    deliveredByPlatform: false,
    addressBuilding: null,
    tableCharges: null,
    updatedAt: null,
  });
  expect(read.items[0]).toMatchObject({ externalProductId: null });
  // The kitchen stamps are optional without a default, so a missing one stays missing and doesn't
  // become null.
  expect(read).not.toHaveProperty('kitchenReadyAt');
  expect(read.items[0]).not.toHaveProperty('kitchenDoneAt');
});

test.each([
  { fault: 'a key is missing that may be null', order: without(anOrder(), 'courierId'), path: 'courierId' },
  { fault: 'a stamp is missing', order: without(anOrder(), 'paidAt'), path: 'paidAt' },
  {
    fault: 'a time has an offset',
    order: anOrder({ createdAt: '2026-12-22T19:30:00+03:00' }),
    path: 'createdAt',
  },
  { fault: 'the day does not exist', order: anOrder({ orderDate: '2026-02-30' }), path: 'orderDate' },
  {
    fault: 'null where only absence is filled',
    order: { ...anOrder(), surchargeKurus: null },
    path: 'surchargeKurus',
  },
  {
    fault: 'a line has no quantity',
    order: anOrder({
      items: anOrder()
        .items.map((item) => ({ ...item, qty: 0 }))
        .slice(0, 1),
    }),
    path: 'items.0.qty',
  },
])('an order is refused when $fault', ({ order, path }) => {
  const issues = orderDtoSchema.safeParse(order).error?.issues;
  // Comparing the whole list of paths also fails on a second, unexpected issue, and on an order
  // that is accepted, where there is no list.
  expect(issues?.map((issue) => issue.path.join('.'))).toEqual([path]);
});
