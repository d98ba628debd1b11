/*
 * Adds up a line and a whole order in whole kuruş. computeOrderTotals checks the order's own
 * amounts, then lets computeLineTotalKurus check and price each line, and throws rather than
 * return a negative grand total. A single line may still come out negative.
 */
import { assertKurus } from './kurus';

export type LineAmounts = {
  unitPriceKurus: number;
  qty: number;
  // What each chosen option adds to or takes off one unit.
  modifierDeltasKurus: readonly number[];
};

export type OrderAmounts = {
  items: readonly LineAmounts[];
  deliveryFeeKurus: number;
  discountKurus: number;
  surchargeKurus?: number | null;
};

export type OrderTotals = { itemsTotalKurus: number; grandTotalKurus: number };

/**
 * Options change the price of one unit before it is multiplied: 9500 with an option of 500, taken
 * twice, is 20000.
 */
export function computeLineTotalKurus({ unitPriceKurus, qty, modifierDeltasKurus }: LineAmounts): number {
  assertKurus(unitPriceKurus, 'unitPriceKurus');
  if (!Number.isSafeInteger(qty)) throw new TypeError(`qty must be a safe integer, got: ${qty}`);
  let unitKurus = unitPriceKurus;
  for (const deltaKurus of modifierDeltasKurus) {
    assertKurus(deltaKurus, 'modifierDeltaKurus');
    unitKurus += deltaKurus;
  }
  // None of something with a negative price is 0, not −0.
  return unitKurus * qty || 0;
}

export function computeOrderTotals(order: OrderAmounts): OrderTotals {
  const { deliveryFeeKurus, discountKurus } = order;
  const surchargeKurus = order.surchargeKurus ?? 0;
  // These checks come before the sum, as a NaN would slip past the comparison with 0 below. Their
  // order decides which faulty amount is named.
  assertKurus(deliveryFeeKurus, 'deliveryFeeKurus');
  assertKurus(discountKurus, 'discountKurus');
  assertKurus(surchargeKurus, 'surchargeKurus');

  // An order without lines has an items total of 0.
  const itemsTotalKurus = order.items.reduce((sum, line) => sum + computeLineTotalKurus(line), 0);
  const grandTotalKurus = itemsTotalKurus + deliveryFeeKurus - discountKurus + surchargeKurus;
  if (grandTotalKurus < 0) {
    throw new RangeError(
      `grand total must not be negative, got: ${grandTotalKurus} (itemsTotal=${itemsTotalKurus}, ` +
        `deliveryFee=${deliveryFeeKurus}, discount=${discountKurus}, surcharge=${surchargeKurus})`,
    );
  }
  return { itemsTotalKurus, grandTotalKurus };
}
