/*
 * Builds receipts from the order fixture and one fixed pricing record, and checks what they say
 * about payment, delivery, line prices and promotions. Each case changes a few fields of the order
 * through receiptOf, and the pricing stays as it was. That lets the last test set an edited order
 * against promotions that no longer fit it.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { anOrder } from '../../../tests/fixtures/order';
import { orderReceipt } from './order-receipt';

/**
 * The two discount lines come to 4000 + 1000 = 5000, and the listed delivery fee is 3000. The
 * tests of promotions below rely on these sums.
 */
const receiptOf = (changes: Partial<OrderDto>, freeDelivery = true) =>
  orderReceipt(
    anOrder(changes),
    { cols: 48, codepage: 13 },
    { headerLines: [] },
    {
      orderId: anOrder().id,
      discountLines: [
        { kind: 'ALL_PRODUCTS', amountKurus: 4000, percent: 10 },
        { kind: 'STORE_CREDIT', amountKurus: 1000, percent: null },
      ],
      deliveryFeeListKurus: 3000,
      freeDelivery,
      distanceMeters: null,
      distanceEstimated: false,
      tierUpToMeters: null,
      minBasketKurus: 0,
      creditSpentKurus: 1000,
      creditEarnKurus: 0,
      creditEarnedKurus: null,
    },
  );

// An amount of 0 and no amount are different results: a paid delivery has 0 to collect, while a
// pickup has no such amount at all.
test.each<{ name: string; order: Partial<OrderDto>; expected: object }>([
  {
    name: 'our courier collects at the door and scans the order',
    order: { paymentMethod: 'CASH' },
    expected: {
      amountToCollectKurus: 70_000,
      fulfilmentLabel: 'Paket Servis',
      paymentMethodLabel: 'Nakit',
      qrData: `dazazedere://o/${anOrder().id}`,
    },
  },
  {
    name: "the platform's courier has nothing to scan, and nothing to collect for a paid order",
    order: { channel: 'GETIR', deliveredByPlatform: true, paymentMethod: 'ONLINE_PLATFORM' },
    expected: { amountToCollectKurus: 0, fulfilmentLabel: 'Getir Kuryesi', qrData: undefined },
  },
  {
    name: 'whoever picks up pays at the counter',
    order: { fulfilmentType: 'PICKUP', paymentMethod: 'MEAL_CARD', mealCardBrand: 'MULTINET' },
    expected: {
      amountToCollectKurus: undefined,
      qrData: undefined,
      paymentMethodLabel: 'Yemek Kartı · Multinet',
    },
  },
  {
    name: "the restaurant's own payment method has its own name",
    order: { paymentMethod: 'OTHER', paymentLabel: 'Havale' },
    expected: { paymentMethodLabel: 'Havale' },
  },
  {
    name: 'which may say that the courier collects',
    order: { paymentMethod: 'OTHER', paymentLabel: 'Kapıda QR' },
    expected: { amountToCollectKurus: 70_000 },
  },
  {
    name: 'an unnamed one has not',
    order: { paymentMethod: 'OTHER' },
    expected: { paymentMethodLabel: 'Diğer' },
  },
])('$name', ({ order, expected }) => {
  const receipt = receiptOf(order);
  // Laying the expected fields over the receipt itself compares those fields alone. toEqual treats
  // a missing key and an undefined one alike, so `undefined` here means that the receipt doesn't
  // have the value.
  expect(receipt).toEqual({ ...receipt, ...expected });
});

test('the price of one is that with its options, so that a line adds up', () => {
  const [adana] = receiptOf({}).items;
  // 2 × 19 000 = 38 000. The order's own unit price is without options, so printing that one would
  // not add up to the line total.
  expect(adana).toMatchObject({ qty: 2, unitPriceKurus: 19_000, lineTotalKurus: 38_000 });
});

test('promotions are named while they explain what the customer pays', () => {
  const asOrdered: Partial<OrderDto> = { channel: 'WHATSAPP', deliveryFeeKurus: 0 };
  const promotions = {
    freeDelivery: true,
    discountLines: [
      { label: 'İndirim %10', amountKurus: 4000 },
      { label: 'Cüzdan', amountKurus: 1000 },
    ],
  };
  expect(receiptOf(asOrdered)).toMatchObject(promotions);

  // Each change alone makes the names disappear: a discount of 6000 is not the 5000 that the lines
  // explain, a fee of 1000 is no free delivery, and a phone order shows no promotions.
  const edited = [{ discountKurus: 6000 }, { deliveryFeeKurus: 1000 }, { channel: 'PHONE' as const }];
  for (const change of edited) expect(receiptOf({ ...asOrdered, ...change }).discountLines).toBeUndefined();
  // Here the customer pays the listed fee of 3000 in full, so the receipt must not call the
  // delivery free.
  expect(receiptOf({ ...asOrdered, deliveryFeeKurus: 3000 }, false).freeDelivery).toBe(false);
});
