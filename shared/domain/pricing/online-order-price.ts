/*
 * Computes the full price of an online order: items, discounts, delivery, wallet credit and what
 * the order earns. The percentage off all products comes first and gives the basket, on which the
 * minimums and the free delivery threshold are measured. First-order discount, gift and wallet
 * then follow in that order, each limited to what the one before left over. The delivery fee is
 * worked out beside this chain and added at the end, so no discount in the chain pays for it.
 */
import { assertKurus } from '@shared/domain/money/kurus';
import { computeLineTotalKurus } from '@shared/domain/money/order-totals';
import type { OnlineDiscountLine, OnlineDiscounts } from './online-pricing';

export type OnlineLine = { baseUnitKurus: number; modifierDeltasKurus: readonly number[]; qty: number };

export type WinbackGift = {
  kind: 'percent' | 'amount' | 'freeDelivery';
  /**
   * Which of the two values counts depends on the kind, and free delivery uses neither.
   */
  percent: number;
  amountKurus: number;
  minBasketKurus: number;
};

export type OnlineOrder = {
  lines: readonly OnlineLine[];
  fulfilment: 'DELIVERY' | 'PICKUP';
  deliveryFeeKurus: number;
  /**
   * Null means that no basket is large enough to make delivery free.
   */
  freeDeliveryAboveKurus: number | null;
  minBasketKurus: number;
  discounts: OnlineDiscounts;
  firstOrderEligible: boolean;
  storeCredit: { balanceKurus: number; use: boolean };
  // One that the customer hasn't used yet.
  winbackGift?: WinbackGift | null;
};

// What remains of a kuruş stays with the restaurant.
const percentOf = (kurus: number, percent: number) => Math.floor((kurus * percent) / 100);

/**
 * The lower bound is applied last, so even a negative limit gives 0. With a limit of 300, 630
 * becomes 300.
 */
const between0And = (mostKurus: number, kurus: number) => Math.max(0, Math.min(kurus, mostKurus));

/**
 * Keeps two sums, with and without the options, because the percentage can be set to either.
 */
export function sumLines(lines: readonly OnlineLine[]) {
  let itemsTotal = 0;
  let baseTotal = 0;
  for (const { baseUnitKurus, modifierDeltasKurus, qty } of lines) {
    itemsTotal += computeLineTotalKurus({ unitPriceKurus: baseUnitKurus, modifierDeltasKurus, qty });
    baseTotal += baseUnitKurus * qty;
  }
  return { itemsTotal, baseTotal };
}

function percentDiscount({ discounts }: OnlineOrder, { itemsTotal, baseTotal }: ReturnType<typeof sumLines>) {
  const discountedKurus = discounts.applyToOptions ? itemsTotal : baseTotal;
  // Options with a negative price can push the items below the base prices. The limit keeps a
  // percentage of the base from exceeding what the items cost.
  return between0And(itemsTotal, percentOf(discountedKurus, discounts.allProductsPercent));
}

function deliveryFee(order: OnlineOrder, basketKurus: number, gift: WinbackGift | null) {
  const above = order.freeDeliveryAboveKurus;
  // A pickup has a list fee of 0. Everything below depends on a fee above 0, so a pickup is never
  // called free and reports no shortfall.
  const listKurus = order.fulfilment === 'DELIVERY' ? order.deliveryFeeKurus : 0;
  const hasFee = listKurus > 0;
  const freeByGift = hasFee && gift?.kind === 'freeDelivery';
  // Reaching the threshold exactly is enough. The gift is tested separately so that the caller can
  // tell which of the two made delivery free.
  const free = freeByGift || (hasFee && above !== null && basketKurus >= above);
  return {
    listKurus,
    chargedKurus: free ? 0 : listKurus,
    free,
    freeByGift,
    shortfallKurus: hasFee && above !== null && !free ? above - basketKurus : null,
  };
}

function firstOrderDiscount(
  { discounts: { firstOrder }, firstOrderEligible }: OnlineOrder,
  basketKurus: number,
) {
  // All three conditions must hold, and a basket equal to the minimum qualifies.
  const applies = firstOrder.enabled && firstOrderEligible && basketKurus >= firstOrder.minBasketKurus;
  return applies ? Math.min(firstOrder.amountKurus, basketKurus) : 0;
}

// A percentage is taken of the basket, but no gift gives more than what is left to pay.
function giftDiscount(gift: WinbackGift | null, basketKurus: number, leftKurus: number) {
  if (gift?.kind === 'percent') return between0And(leftKurus, percentOf(basketKurus, gift.percent));
  if (gift?.kind === 'amount') return between0And(leftKurus, gift.amountKurus);
  // A free delivery gift lowers the fee, not the items, so it counts as no discount here. The same
  // 0 is returned when there is no gift.
  return 0;
}

/**
 * The lines stand in the order in which the discounts were taken off.
 */
export function buildDiscountLines(amounts: {
  allProductsPercent: number;
  percentDiscountKurus: number;
  firstOrderDiscountKurus: number;
  giftDiscountKurus: number;
  giftPercent: number | null;
  creditSpentKurus: number;
}): OnlineDiscountLine[] {
  const lines: OnlineDiscountLine[] = [
    { kind: 'ALL_PRODUCTS', amountKurus: amounts.percentDiscountKurus, percent: amounts.allProductsPercent },
    { kind: 'FIRST_ORDER', amountKurus: amounts.firstOrderDiscountKurus, percent: null },
    { kind: 'WINBACK_GIFT', amountKurus: amounts.giftDiscountKurus, percent: amounts.giftPercent },
    { kind: 'STORE_CREDIT', amountKurus: amounts.creditSpentKurus, percent: null },
  ];
  // A discount that gave nothing gets no line. A free delivery gift therefore leaves none either
  // and shows only in the fee.
  return lines.filter(({ amountKurus }) => amountKurus > 0);
}

// Every minimum is measured on the basket: the items less the percentage off all products.
export function priceOnlineOrder(order: OnlineOrder) {
  const { discounts, storeCredit, minBasketKurus } = order;
  // These checks run before anything is computed and pass the field's name along for the error.
  // They also cover values that may go unused, such as the fee of a pickup.
  assertKurus(order.deliveryFeeKurus, 'deliveryFeeKurus');
  assertKurus(minBasketKurus, 'minBasketKurus');
  assertKurus(storeCredit.balanceKurus, 'storeCredit.balanceKurus');

  const totals = sumLines(order.lines);
  const percentDiscountKurus = percentDiscount(order, totals);
  const basketKurus = totals.itemsTotal - percentDiscountKurus;

  // A gift whose minimum isn't reached becomes null here, so neither the fee nor the discount
  // below has to check the minimum again.
  const gift =
    order.winbackGift && basketKurus >= order.winbackGift.minBasketKurus ? order.winbackGift : null;
  const fee = deliveryFee(order, basketKurus, gift);

  const firstOrderDiscountKurus = firstOrderDiscount(order, basketKurus);
  const afterFirstKurus = basketKurus - firstOrderDiscountKurus;
  // The percentage needs the basket before the first-order discount, the limit what is left after
  // it, so both are passed.
  const giftDiscountKurus = giftDiscount(gift, basketKurus, afterFirstKurus);
  const afterGiftKurus = afterFirstKurus - giftDiscountKurus;

  // One minimum decides both whether credit can be spent and whether the order earns any.
  const walletOpen = basketKurus >= discounts.storeCredit.minBasketKurus;
  const creditUsableKurus = walletOpen ? between0And(afterGiftKurus, storeCredit.balanceKurus) : 0;
  const creditSpentKurus = storeCredit.use ? creditUsableKurus : 0;
  // Only earning asks whether store credit is enabled, so a balance from earlier can still be
  // spent after it is switched off.
  const earns = walletOpen && discounts.storeCredit.enabled;

  // Each part was limited to what the earlier ones left, so the sum doesn't exceed the items total
  // and the charged delivery fee is still due in full.
  const discountKurus = percentDiscountKurus + firstOrderDiscountKurus + giftDiscountKurus + creditSpentKurus;
  return {
    itemsTotalKurus: totals.itemsTotal,
    percentDiscountKurus,
    basketKurus,
    deliveryFeeListKurus: fee.listKurus,
    deliveryFeeKurus: fee.chargedKurus,
    freeDelivery: fee.free,
    freeDeliveryAboveKurus: order.freeDeliveryAboveKurus,
    freeDeliveryShortfallKurus: fee.shortfallKurus,
    minBasketKurus,
    meetsMinimum: basketKurus >= minBasketKurus,
    shortfallKurus: Math.max(0, minBasketKurus - basketKurus),
    firstOrderDiscountKurus,
    winbackGiftDiscountKurus: giftDiscountKurus,
    winbackGiftFreeDelivery: fee.freeByGift,
    creditUsableKurus,
    creditSpentKurus,
    discountLines: buildDiscountLines({
      allProductsPercent: discounts.allProductsPercent,
      percentDiscountKurus,
      firstOrderDiscountKurus,
      giftDiscountKurus,
      giftPercent: gift?.kind === 'percent' ? gift.percent : null,
      creditSpentKurus,
    }),
    discountKurus,
    grandTotalKurus: totals.itemsTotal + fee.chargedKurus - discountKurus,
    earnKurus: earns ? percentOf(afterGiftKurus - creditSpentKurus, discounts.storeCredit.earnPercent) : 0,
  };
}
/**
 * Derived from the return value, so a field added there reaches every user of the type.
 */
export type OnlineOrderPrice = ReturnType<typeof priceOnlineOrder>;
