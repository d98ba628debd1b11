/*
 * Edits the online discounts as a draft, checks them on the way back to a settings patch, and
 * prices a sample basket to show their effect. `DISCOUNTS_SPEC` joins `draftFromDiscounts` and
 * `discountsPatch`, which returns the first error it meets. The example takes its own path:
 * `examplePrice` hands fixed lines to the shared pricing, and `exampleRows` turns the result into
 * rows for display.
 */
import type { DraftSpec, PatchResult } from '@core/settings-draft';
import { type OnlineOrderPrice, priceOnlineOrder } from '@shared/domain/pricing/online-order-price';
import {
  CREDIT_CEILING_MIN_KURUS,
  CREDIT_EARN_PERCENT_MAX,
  DISCOUNT_PERCENT_MAX,
  type OnlineDiscounts,
} from '@shared/domain/pricing/online-pricing';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';

/**
 * Stands in the field while the saved rate is 0, so switching the discount on begins with a usable
 * rate.
 */
const OFFERED_PERCENT = 10;

/**
 * Comes to (18,000 + 2,000) × 2 = 40,000 kuruş.
 */
const SAMPLE = { baseUnitKurus: 18_000, modifierDeltasKurus: [2_000], qty: 2 };
const SAMPLE_CREDIT_KURUS = 2_000;

export type DiscountsDraft = {
  percentOn: boolean;
  // As typed; null is an empty field.
  percent: number | null;
  applyToOptions: boolean;
  firstOrder: OnlineDiscounts['firstOrder'];
  storeCredit: OnlineDiscounts['storeCredit'];
  /**
   * Kept beside `storeCredit.earnPercent`, which still holds the saved rate when this field is
   * empty or out of range.
   */
  earnPercent: number | null;
};

const isWithin = (value: number | null, min: number, max: number): value is number =>
  value !== null && value >= min && value <= max;

/**
 * A rate that is switched off can't be wrong, whatever its field holds.
 */
export const isPercentWrong = ({ percentOn, percent }: DiscountsDraft) =>
  percentOn && !isWithin(percent, 1, DISCOUNT_PERCENT_MAX);

export function draftFromDiscounts(discounts: OnlineDiscounts): DiscountsDraft {
  const { allProductsPercent, applyToOptions, firstOrder, storeCredit } = discounts;
  return {
    percentOn: allProductsPercent > 0,
    percent: allProductsPercent || OFFERED_PERCENT,
    applyToOptions,
    firstOrder,
    storeCredit,
    earnPercent: storeCredit.earnPercent,
  };
}

export function discountsPatch(draft: DiscountsDraft): PatchResult {
  const { percentOn, percent, applyToOptions, firstOrder, storeCredit, earnPercent } = draft;
  const refuse = (error: string): PatchResult => ({ ok: false, error: `whatsapp.admin.discounts.${error}` });
  if (isPercentWrong(draft)) return refuse('all.errRate');
  if (firstOrder.enabled && firstOrder.amountKurus === 0) return refuse('first.errAmount');
  // A wallet that is on must earn at least 1 percent; one that is off may have 0.
  const isEarnRead = isWithin(earnPercent, storeCredit.enabled ? 1 : 0, CREDIT_EARN_PERCENT_MAX);
  if (storeCredit.enabled && !isEarnRead) return refuse('credit.errRate');
  // Checked even when the wallet is off, because its ceiling is stored either way.
  if (storeCredit.maxBalanceKurus < CREDIT_CEILING_MIN_KURUS) return refuse('credit.errCeiling');
  // Off is stored as a rate of 0, so the typed rate is lost and the next draft offers 10 again.
  // With the wallet off, a typed 70 is dropped and a saved 5 stays.
  const discounts: OnlineDiscounts = {
    allProductsPercent: percentOn ? (percent ?? 0) : 0,
    applyToOptions,
    firstOrder,
    // What was typed into a wallet that is off doesn't count unless it could be used.
    storeCredit: { ...storeCredit, earnPercent: isEarnRead ? earnPercent : storeCredit.earnPercent },
  };
  return { ok: true, patch: { discounts } };
}

export const DISCOUNTS_SPEC: DraftSpec<DiscountsDraft> = {
  fromSettings: ({ discounts }) => draftFromDiscounts(discounts),
  toPatch: discountsPatch,
};

// What a customer's first order of a sample basket costs.
export function examplePrice(
  discounts: OnlineDiscounts,
  { defaultDeliveryFeeKurus, freeDeliveryAboveKurus }: RestaurantSettingsDto,
): OnlineOrderPrice {
  // No minimum basket, and the credit is there only if the wallet is on, so a wallet that is off
  // adds no credit to the example.
  return priceOnlineOrder({
    lines: [SAMPLE],
    fulfilment: 'DELIVERY',
    deliveryFeeKurus: defaultDeliveryFeeKurus,
    freeDeliveryAboveKurus,
    minBasketKurus: 0,
    discounts,
    firstOrderEligible: true,
    storeCredit: { balanceKurus: discounts.storeCredit.enabled ? SAMPLE_CREDIT_KURUS : 0, use: true },
  });
}

type ExampleRow = {
  key: 'subtotal' | 'percent' | 'fee' | 'first' | 'credit' | 'total' | 'earn';
  kurus: number;
  /**
   * The amount itself stays positive; this flag says that it lowers the total.
   */
  isTakenOff?: boolean;
  percent?: number;
  isFree?: boolean;
};

export function exampleRows(price: OnlineOrderPrice): ExampleRow[] {
  const percent = price.discountLines.find(({ kind }) => kind === 'ALL_PRODUCTS');
  const takenOff = (key: 'first' | 'credit', kurus: number): ExampleRow[] =>
    kurus > 0 ? [{ key, kurus, isTakenOff: true }] : [];
  // Rows follow the sum from subtotal to total. Discounts, credit and earnings of nothing are left
  // out, but the fee stays: when delivery is free it still carries the list fee, with `isFree`
  // set.
  return [
    { key: 'subtotal', kurus: price.itemsTotalKurus },
    ...(percent
      ? [
          {
            key: 'percent' as const,
            kurus: percent.amountKurus,
            isTakenOff: true,
            percent: percent.percent ?? 0,
          },
        ]
      : []),
    { key: 'fee', kurus: price.deliveryFeeListKurus, isFree: price.freeDelivery },
    ...takenOff('first', price.firstOrderDiscountKurus),
    ...takenOff('credit', price.creditSpentKurus),
    { key: 'total', kurus: price.grandTotalKurus },
    ...(price.earnKurus > 0 ? [{ key: 'earn' as const, kurus: price.earnKurus }] : []),
  ];
}
