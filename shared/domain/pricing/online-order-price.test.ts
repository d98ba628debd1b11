/*
 * Prices small online orders and checks the amounts, the order in which discounts are taken and
 * the limits on each. Nearly every case starts from one plain basket of 700 kuruş with a delivery
 * fee of 150 and changes a single rule, so the expected numbers can be worked out by hand. The
 * last cases check which discount lines are valid and what they print on a receipt.
 */
import { describe, expect, test } from 'vitest';
import { type OnlineOrder, priceOnlineOrder, type WinbackGift } from './online-order-price';
import {
  defaultOnlineDiscounts,
  onlineDiscountLineSchema,
  onlineDiscountReceiptLabelTr,
} from './online-pricing';

/**
 * The product costs 600 and its option 100. They are kept apart because the percentage may apply
 * to the product alone.
 */
const plain: OnlineOrder = {
  lines: [{ baseUnitKurus: 600, modifierDeltasKurus: [100], qty: 1 }],
  fulfilment: 'DELIVERY',
  deliveryFeeKurus: 150,
  freeDeliveryAboveKurus: null,
  minBasketKurus: 0,
  discounts: defaultOnlineDiscounts(),
  firstOrderEligible: true,
  storeCredit: { balanceKurus: 0, use: true },
};

/**
 * The threshold of 800 lies above the basket on purpose, so the fee is still charged and the
 * missing amount is reported.
 */
const withEverything: OnlineOrder = {
  ...plain,
  freeDeliveryAboveKurus: 800,
  discounts: {
    allProductsPercent: 10,
    applyToOptions: false,
    firstOrder: { enabled: true, amountKurus: 100, minBasketKurus: 0 },
    storeCredit: { enabled: true, earnPercent: 5, maxBalanceKurus: 50_000, minBasketKurus: 0 },
  },
  storeCredit: { balanceKurus: 200, use: true },
};

const gift = (change: Partial<WinbackGift>): WinbackGift => ({
  kind: 'amount',
  percent: 0,
  amountKurus: 0,
  minBasketKurus: 0,
  ...change,
});

// 10% of the product's 600 is 60, which leaves a basket of 640, 160 short of free delivery. The
// first order takes 100 and the wallet 200, leaving 340, and 5% of that earns 17. To pay: 700 +
// 150 - 360 = 490.
test('a first order with every promotion at once', () => {
  expect(priceOnlineOrder(withEverything)).toEqual({
    itemsTotalKurus: 700,
    percentDiscountKurus: 60,
    basketKurus: 640,
    deliveryFeeListKurus: 150,
    deliveryFeeKurus: 150,
    freeDelivery: false,
    freeDeliveryAboveKurus: 800,
    freeDeliveryShortfallKurus: 160,
    minBasketKurus: 0,
    meetsMinimum: true,
    shortfallKurus: 0,
    firstOrderDiscountKurus: 100,
    winbackGiftDiscountKurus: 0,
    winbackGiftFreeDelivery: false,
    creditUsableKurus: 200,
    creditSpentKurus: 200,
    discountLines: [
      { kind: 'ALL_PRODUCTS', amountKurus: 60, percent: 10 },
      { kind: 'FIRST_ORDER', amountKurus: 100, percent: null },
      { kind: 'STORE_CREDIT', amountKurus: 200, percent: null },
    ],
    discountKurus: 360,
    grandTotalKurus: 490,
    earnKurus: 17,
  });
});

test('the percentage can lower the options too', () => {
  // With options included the 10% is taken of 700 and not of 600, so the discount rises from 60 to
  // 70.
  const discounts = { ...withEverything.discounts, applyToOptions: true };
  expect(priceOnlineOrder({ ...withEverything, discounts })).toMatchObject({
    percentDiscountKurus: 70,
    basketKurus: 630,
  });
});

describe('delivery', () => {
  // The basket is 700, so a threshold of 700 is just reached and one of 701 is missed by 1. The
  // shortfall is null, not 0, once delivery is free or when there is no threshold at all.
  test.each([
    {
      name: 'is free from the threshold on',
      change: { freeDeliveryAboveKurus: 700 },
      fee: 0,
      shortfall: null,
    },
    { name: 'costs its fee below it', change: { freeDeliveryAboveKurus: 701 }, fee: 150, shortfall: 1 },
    {
      name: 'is free as a gift',
      change: { winbackGift: gift({ kind: 'freeDelivery' }) },
      fee: 0,
      shortfall: null,
    },
    {
      name: 'is no gift below its minimum',
      change: { winbackGift: gift({ kind: 'freeDelivery', minBasketKurus: 701 }) },
      fee: 150,
      shortfall: null,
    },
  ])('$name', ({ change, fee, shortfall }) => {
    expect(priceOnlineOrder({ ...plain, ...change })).toMatchObject({
      deliveryFeeListKurus: 150,
      deliveryFeeKurus: fee,
      freeDelivery: fee === 0,
      freeDeliveryShortfallKurus: shortfall,
      grandTotalKurus: 700 + fee,
    });
  });

  test.each([
    { name: 'picked up', change: { fulfilment: 'PICKUP' as const } },
    { name: 'without a fee', change: { deliveryFeeKurus: 0 } },
  ])('an order $name has nothing to give away', ({ change }) => {
    // Both the threshold and the gift would make delivery free here, yet neither may claim to,
    // since there is no fee to waive.
    const order = {
      ...plain,
      freeDeliveryAboveKurus: 100,
      winbackGift: gift({ kind: 'freeDelivery' }),
      ...change,
    };
    expect(priceOnlineOrder(order)).toMatchObject({
      deliveryFeeListKurus: 0,
      freeDelivery: false,
      winbackGiftFreeDelivery: false,
      freeDeliveryShortfallKurus: null,
      grandTotalKurus: 700,
    });
  });
});

describe('discounts never give more than there is to pay', () => {
  // The minimum equals the basket of 700, which is enough. After these 400 there are 300 left for
  // the gift and the wallet.
  const firstOrder = { enabled: true, amountKurus: 400, minBasketKurus: 700 };
  const discounts = { ...plain.discounts, firstOrder };

  // 30% is taken of the whole 700, giving 210, and the wallet pays the last 90. 90% would be 630
  // and is cut to 300, as is the gift of 1,000. The wallet then has nothing to pay, and its line
  // disappears.
  test.each([
    { winbackGift: gift({ kind: 'percent', percent: 30 }), balance: 500, amounts: [400, 210, 90] },
    { winbackGift: gift({ kind: 'percent', percent: 90 }), balance: 500, amounts: [400, 300] },
    { winbackGift: gift({ amountKurus: 1_000 }), balance: 500, amounts: [400, 300] },
    { winbackGift: null, balance: 50, amounts: [400, 50] },
  ])('gift $winbackGift.kind, $balance in the wallet', ({ winbackGift, balance, amounts }) => {
    const price = priceOnlineOrder({
      ...plain,
      discounts,
      winbackGift,
      storeCredit: { balanceKurus: balance, use: true },
    });

    expect(price.discountLines.map(({ amountKurus }) => amountKurus)).toEqual(amounts);
    // Discounts can use up the items but not the delivery fee, so at least 150 remains to be paid.
    expect(price.grandTotalKurus).toBe(700 + 150 - amounts.reduce((sum, amount) => sum + amount));
  });
});

// The usable amount is reported either way, so that a screen can show it before the customer
// decides. Spending depends on the balance and the basket, not on whether the wallet still earns.
test('a wallet that is not used is only shown, one that no longer earns can be spent', () => {
  const balanceKurus = 200;

  expect(priceOnlineOrder({ ...plain, storeCredit: { balanceKurus, use: false } })).toMatchObject({
    creditUsableKurus: 200,
    creditSpentKurus: 0,
    discountLines: [],
  });
  expect(priceOnlineOrder({ ...plain, storeCredit: { balanceKurus, use: true } })).toMatchObject({
    creditSpentKurus: 200,
    earnKurus: 0,
  });
});

test('a basket tells what it lacks to the minimum', () => {
  expect(priceOnlineOrder({ ...plain, minBasketKurus: 700 })).toMatchObject({
    meetsMinimum: true,
    shortfallKurus: 0,
  });
  expect(priceOnlineOrder({ ...plain, minBasketKurus: 900 })).toMatchObject({
    meetsMinimum: false,
    shortfallKurus: 200,
  });
});

test('a fraction of a kuruş is named', () => {
  // The balance is checked although it isn't going to be spent, and the message has to begin with
  // the field's name.
  const storeCredit = { balanceKurus: 0.5, use: false };
  expect(() => priceOnlineOrder({ ...plain, storeCredit })).toThrow(/^storeCredit\.balanceKurus/);
});

test.each([
  { kind: 'ALL_PRODUCTS', percent: 10, label: 'İndirim %10' },
  { kind: 'ALL_PRODUCTS', percent: null, label: null },
  { kind: 'FIRST_ORDER', percent: null, label: 'İlk Sipariş İnd.' },
  { kind: 'FIRST_ORDER', percent: 10, label: null },
  { kind: 'WINBACK_GIFT', percent: 10, label: 'Dönüş Hediyesi' },
  { kind: 'WINBACK_GIFT', percent: null, label: 'Dönüş Hediyesi' },
])('a discount line $kind with percent $percent prints as $label', ({ label, ...line }) => {
  // A line that the schema refuses has no data, and the table writes that as a null label.
  const { data } = onlineDiscountLineSchema.safeParse({ ...line, amountKurus: 100 });
  expect(data ? onlineDiscountReceiptLabelTr(data) : null).toBe(label);
});
