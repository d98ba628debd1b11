/*
 * Turns the pricing of an online order into messages, each a translation key with its values, and
 * leaves the translating to the caller. One part decides whether the discount lines fit the order,
 * another puts them in reading order, and a third lists the facts behind the price. Money and
 * distances are formatted here already, so the texts merely insert them.
 */
import type { TextKey } from '@core/translate';
import { formatMoney } from '@screens/base/format';
import { formatDistanceTr } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  explainsPrice,
  type OnlineDiscountLine,
  type OrderPricingDto,
} from '@shared/domain/pricing/online-pricing';

// How the price of an online order came about, in the words that staff read to a customer who asks.
export type Message = readonly [key: TextKey, values?: Record<string, string | number>];

const PROMO = 'home.detail.promo';

/**
 * The order's current discount and delivery fee are compared with the pricing. Null tells the
 * caller to show the plain discount instead.
 */
export const displayDiscountLines = (
  order: Pick<OrderDto, 'discountKurus' | 'deliveryFeeKurus'>,
  pricing: OrderPricingDto | null,
): readonly OnlineDiscountLine[] | null =>
  pricing && explainsPrice(pricing, order) ? pricing.discountLines : null;

/**
 * The switch has no default on purpose of the types: with strict null checks, a new kind without a
 * case fails to compile because the function could end without a message. A missing percent is
 * shown as 0.
 */
export function lineMsg({ kind, amountKurus, percent }: OnlineDiscountLine): Message {
  const amount = formatMoney(amountKurus);
  switch (kind) {
    case 'ALL_PRODUCTS':
      return [`${PROMO}.allProducts`, { percent: percent ?? 0, amount }];
    case 'FIRST_ORDER':
      return [`${PROMO}.firstOrder`, { amount }];
    case 'STORE_CREDIT':
      return [`${PROMO}.credit`, { amount }];
    case 'WINBACK_GIFT':
      return [`${PROMO}.winbackGift`, { amount }];
  }
}

// What everybody gets comes first, then the free delivery, then what this customer has earned.
export function promoPartMsgs(
  lines: readonly OnlineDiscountLine[],
  { freeDelivery, deliveryFeeListKurus }: OrderPricingDto,
): Message[] {
  const isForAll = ({ kind }: OnlineDiscountLine) => kind === 'ALL_PRODUCTS';
  // Free delivery is worth telling only where the list price has a fee to waive.
  const isFeeFree = freeDelivery && deliveryFeeListKurus > 0;
  // Filtering twice keeps the given order within both groups: credit, all products, gift becomes
  // all products, free delivery, credit, gift.
  return [
    ...lines.filter(isForAll).map(lineMsg),
    ...(isFeeFree ? [[`${PROMO}.feeFree`] as const] : []),
    ...lines.filter((line) => !isForAll(line)).map(lineMsg),
  ];
}

export function pricingFactMsgs(pricing: OrderPricingDto): Message[] {
  const { distanceMeters, distanceEstimated, tierUpToMeters, minBasketKurus } = pricing;
  // Distance and tier are tested against null, so 0 metres would still be told. A minimum basket
  // of 0 means nothing to tell and is left out.
  const facts: Message[] = [];
  if (distanceMeters !== null) {
    const road = distanceEstimated ? 'roadEstimated' : 'road';
    facts.push([`${PROMO}.${road}`, { distance: formatDistanceTr(distanceMeters) }]);
  }
  if (tierUpToMeters !== null) {
    facts.push([`${PROMO}.tier`, { distance: formatDistanceTr(tierUpToMeters) }]);
  }
  if (minBasketKurus > 0) facts.push([`${PROMO}.minBasket`, { amount: formatMoney(minBasketKurus) }]);
  return [...facts, ...earnedCreditMsgs(pricing)];
}

// Credit is planned with the order and booked when it is delivered.
function earnedCreditMsgs({ creditEarnedKurus, creditEarnKurus }: OrderPricingDto): Message[] {
  // A booked 0 must stand, which is why this is ?? and not ||. With 2250 planned and 0 booked the
  // result is 0 and no message; with null booked it is the planned 2250.
  const kurus = creditEarnedKurus ?? creditEarnKurus;
  const earned = creditEarnedKurus === null ? 'earnPlanned' : 'earned';
  return kurus > 0 ? [[`${PROMO}.${earned}`, { amount: formatMoney(kurus) }]] : [];
}
