/*
 * Checks the ordering schemas from the guest's order to its status and the link that invites to
 * it. One valid delivery order serves as the base; cases spread it and change a single field, so a
 * refusal can be traced to that change. The remaining tests parse small values of their own and
 * look at defaults and refusals.
 */
import { listIssues } from '@shared/fields/issues';
import { describe, expect, test } from 'vitest';
import { publicOrderItemInputSchema, publicSubmitOrderInputSchema } from './online-order';
import { publicOrderStatusDtoSchema } from './online-page';
import { orderLinkCreateInputSchema } from './order-links';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';

/**
 * Valid, but untidy: the name has outer spaces and a tab, and the floor is blank. Cases that
 * expect one issue rely on everything else here passing.
 */
const order = {
  submissionId: id,
  fulfilmentType: 'DELIVERY',
  customerName: ' Ayşe\tYılmaz ',
  address: { kind: 'new', ref: 'pl_8f2k1m9q', building: '12', floor: ' ' },
  items: [{ productId: id, qty: 2 }],
  paymentKey: 'CASH',
  expectedGrandTotalKurus: 25_000,
  noticeVersion: '2026-01',
};

describe("a guest's order", () => {
  test('reaches the restaurant cleaned', () => {
    // The tab becomes a plain space, the blank floor becomes null, and the item gains an empty
    // modifier list.
    expect(publicSubmitOrderInputSchema.parse(order)).toEqual({
      ...order,
      customerName: 'Ayşe Yılmaz',
      address: { ...order.address, floor: null },
      items: [{ productId: id, qty: 2, modifierIds: [] }],
    });
  });

  // The name is three characters long as sent, but two are zero-width spaces, so it must fall
  // below the minimum of two. A field the schema does not know is reported on the whole order,
  // hence the empty path.
  test.each([
    { name: 'to no address', change: { address: undefined }, path: 'address' },
    { name: 'from nobody', change: { customerName: 'A\u200b\u200b' }, path: 'customerName' },
    { name: 'of nothing', change: { items: [] }, path: 'items' },
    { name: 'with a price of its own', change: { discountKurus: 10_000 }, path: '' },
  ])('$name is refused', ({ change, path }) => {
    const { error } = publicSubmitOrderInputSchema.safeParse({ ...order, ...change });
    expect(listIssues(error!).map((issue) => issue.path)).toEqual([path]);
  });

  test('that is picked up needs no address', () => {
    // Setting `address` to undefined overrides the one from the spread, which would otherwise
    // remain.
    const pickup = { ...order, fulfilmentType: 'PICKUP', address: undefined };
    expect(publicSubmitOrderInputSchema.safeParse(pickup).success).toBe(true);
  });

  test('names each option once', () => {
    const { error } = publicOrderItemInputSchema.safeParse({ productId: id, qty: 1, modifierIds: [id, id] });
    expect(listIssues(error!)).toEqual([{ path: 'modifierIds', message: 'duplicate modifier' }]);
  });
});

test('the status of an order reads without what only newer servers send', () => {
  const status = {
    orderId: id,
    dailyNumber: 42,
    status: 'PREPARING',
    fulfilmentType: 'DELIVERY',
    grandTotalKurus: 25_000,
    paymentText: 'Nakit',
    placedAt: '2026-12-22T17:30:00.000Z',
    etaMinutes: null,
    courierFirstName: null,
  };

  // `status` lacks the five fields listed after the spread, so their values can come only from the
  // schema's defaults.
  expect(publicOrderStatusDtoSchema.parse(status)).toMatchObject({
    ...status,
    courierLocation: null,
    mapProvider: 'google',
    courierHasOtherPackage: false,
    estimateMinutes: null,
    deliveredAt: null,
  });
});

test('a link is sent over WhatsApp only when asked for', () => {
  expect(orderLinkCreateInputSchema.parse({ phone: '+905320000000' }).sendViaWhatsApp).toBe(false);
  // This number has no plus sign and just nine digits.
  expect(orderLinkCreateInputSchema.safeParse({ phone: '053200000' }).success).toBe(false);
});
