/*
 * Checks when the discount lines may stand for an order's discount, in which order the parts come
 * and which facts are told. The expected values are the Turkish texts themselves, so the import
 * that starts the translations has to stay.
 */
import '@screens/i18n/start';
import type { OrderPricingDto } from '@shared/domain/pricing/online-pricing';
import i18next from 'i18next';
import { describe, expect, test } from 'vitest';
import { displayDiscountLines, type Message, pricingFactMsgs, promoPartMsgs } from './promotions';

/**
 * The three lines add up to 2000 + 5000 + 1500 = 8500 kurus, and the delivery is free although its
 * list fee is 3000. The cases below rely on these sums.
 */
const pricing = (changes: Partial<OrderPricingDto> = {}): OrderPricingDto => ({
  orderId: '019b3f60-5a00-7a10-8c00-000000000001',
  discountLines: [
    { kind: 'STORE_CREDIT', amountKurus: 2000, percent: null },
    { kind: 'ALL_PRODUCTS', amountKurus: 5000, percent: 10 },
    { kind: 'WINBACK_GIFT', amountKurus: 1500, percent: 15 },
  ],
  deliveryFeeListKurus: 3000,
  freeDelivery: true,
  distanceMeters: 1340,
  distanceEstimated: true,
  tierUpToMeters: 2000,
  minBasketKurus: 25_000,
  creditSpentKurus: 2000,
  creditEarnKurus: 2250,
  creditEarnedKurus: null,
  ...changes,
});

const said = (messages: readonly Message[]) => messages.map(([key, values]) => i18next.t(key, values));

// The sample fits an order with a discount of 8500 and no delivery fee. Changing either amount
// must give null instead of lines that no longer add up.
describe('the breakdown explains the discount', () => {
  test.each([
    { name: 'as it was ordered', discountKurus: 8500, deliveryFeeKurus: 0, explains: true },
    { name: 'not after another discount', discountKurus: 9000, deliveryFeeKurus: 0, explains: false },
    { name: 'not after another delivery fee', discountKurus: 8500, deliveryFeeKurus: 3000, explains: false },
  ])('$name', ({ explains, ...order }) => {
    expect(displayDiscountLines(order, pricing()) !== null).toBe(explains);
  });
});

// ALL_PRODUCTS is second in the sample but has to come out first. The other two keep their order
// after the free delivery.
test('what everybody gets stands first, then the free delivery', () => {
  const { discountLines } = pricing();
  expect(said(promoPartMsgs(discountLines, pricing()))).toEqual([
    'İndirim %10 −₺50,00',
    'Paket ücreti Ücretsiz',
    'Cüzdan −₺20,00',
    'Dönüş hediyesi −₺15,00',
  ]);
  // With a list fee of 0 nothing was waived, so free delivery isn't mentioned.
  expect(said(promoPartMsgs([], pricing({ deliveryFeeListKurus: 0 })))).toEqual([]);
});

// Credit that is booked wins over the planned 2250, even when it is booked as 0; the plan must not
// come back then.
test.each([
  { name: 'planned', changes: {}, credit: ['Teslimde cüzdana ₺22,50'] },
  { name: 'booked', changes: { creditEarnedKurus: 2000 }, credit: ['Cüzdana geçti ₺20,00'] },
  { name: 'booked as nothing', changes: { creditEarnedKurus: 0 }, credit: [] },
])('the facts of the price, with credit $name', ({ changes, credit }) => {
  expect(said(pricingFactMsgs(pricing(changes)))).toEqual([
    'Yol ~1,3 km (tahmini)',
    'kademe 2 km',
    'min. sepet ₺250,00',
    ...credit,
  ]);
});
