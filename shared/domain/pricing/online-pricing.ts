/*
 * Holds the rules for discounts on online orders and the record of how one order's price was
 * formed. The settings limit what a restaurant may grant; a discount line says how many kuruş one
 * kind took off, and the pricing record carries such lines beside the delivery fee and the store
 * credit. Two functions read these: one compares the record with the order's own totals, the other
 * words a line for the receipt.
 */
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { DELIVERY_AMOUNT_MAX_KURUS, deliveryAmountSchema } from './delivery-fees';

export const DISCOUNT_PERCENT_MAX = 90;
export const CREDIT_EARN_PERCENT_MAX = 50;
/**
 * The ceiling cannot go below 1 lira; to grant no credit, `enabled` is switched off instead.
 */
export const CREDIT_CEILING_MIN_KURUS = 100;

// The promotions of the restaurant's own ordering page.
export const onlineDiscountsSchema = z.object({
  allProductsPercent: integer.min(0).max(DISCOUNT_PERCENT_MAX),
  // Whether the percentage also lowers what options cost.
  applyToOptions: z.boolean(),
  firstOrder: z.object({
    enabled: z.boolean(),
    amountKurus: integer.min(0).max(1_000_000),
    minBasketKurus: deliveryAmountSchema,
  }),
  // Switched off, customers earn nothing more but can still spend what they have.
  storeCredit: z.object({
    enabled: z.boolean(),
    earnPercent: integer.min(0).max(CREDIT_EARN_PERCENT_MAX),
    maxBalanceKurus: integer.min(CREDIT_CEILING_MIN_KURUS).max(DELIVERY_AMOUNT_MAX_KURUS),
    minBasketKurus: deliveryAmountSchema,
  }),
});
export type OnlineDiscounts = z.infer<typeof onlineDiscountsSchema>;

/**
 * Builds new nested objects on each call, so one caller can change its settings without touching
 * another's.
 */
export const defaultOnlineDiscounts = (): OnlineDiscounts => ({
  allProductsPercent: 0,
  applyToOptions: false,
  firstOrder: { enabled: false, amountKurus: 5_000, minBasketKurus: 0 },
  storeCredit: { enabled: false, earnPercent: 5, maxBalanceKurus: 50_000, minBasketKurus: 0 },
});

/**
 * A single shared object, for reading. Readonly covers the top level only, so code that edits
 * settings takes its own from defaultOnlineDiscounts().
 */
export const DEFAULT_ONLINE_DISCOUNTS: Readonly<OnlineDiscounts> = defaultOnlineDiscounts();

export const ONLINE_DISCOUNT_KINDS = ['ALL_PRODUCTS', 'FIRST_ORDER', 'STORE_CREDIT', 'WINBACK_GIFT'] as const;
export type OnlineDiscountKind = (typeof ONLINE_DISCOUNT_KINDS)[number];

/**
 * Both sides of the check must agree: ALL_PRODUCTS with 10 passes, ALL_PRODUCTS with null fails,
 * and so does FIRST_ORDER with 10. A WINBACK_GIFT passes either way. A discount that comes to 0
 * kuruş cannot be a line.
 */
export const onlineDiscountLineSchema = z
  .object({
    kind: z.enum(ONLINE_DISCOUNT_KINDS),
    amountKurus: integer.min(1),
    percent: integer.min(1).max(DISCOUNT_PERCENT_MAX).nullable(),
  })
  .refine(
    ({ kind, percent }) => kind === 'WINBACK_GIFT' || (kind === 'ALL_PRODUCTS') === (percent !== null),
    { error: 'percent belongs to ALL_PRODUCTS (or a percent gift) only', path: ['percent'] },
  );
export type OnlineDiscountLine = z.infer<typeof onlineDiscountLineSchema>;

// How the price of an online order came about, as the cloud keeps it.
export const orderPricingDtoSchema = z.object({
  orderId: uuid,
  discountLines: z.array(onlineDiscountLineSchema),
  deliveryFeeListKurus: integer,
  freeDelivery: z.boolean(),
  distanceMeters: integer.nullable(),
  distanceEstimated: z.boolean(),
  tierUpToMeters: integer.nullable(),
  minBasketKurus: integer,
  creditSpentKurus: integer,
  creditEarnKurus: integer,
  // Null until the order has really earned it.
  creditEarnedKurus: integer.nullable(),
});
export type OrderPricingDto = z.infer<typeof orderPricingDtoSchema>;

// No longer once the order was edited.
export function explainsPrice(
  { discountLines, freeDelivery, deliveryFeeListKurus }: OrderPricingDto,
  { discountKurus, deliveryFeeKurus }: { discountKurus: number; deliveryFeeKurus: number },
): boolean {
  // Without lines the sum is 0, which explains an order only if its discount is 0 too.
  const explainedKurus = discountLines.reduce((sum, { amountKurus }) => sum + amountKurus, 0);
  // The record keeps the list fee even when delivery was free, so a fee of 3000 with freeDelivery
  // is compared as 0.
  const feeKurus = freeDelivery ? 0 : deliveryFeeListKurus;
  return explainedKurus === discountKurus && feeKurus === deliveryFeeKurus;
}

export const orderCreditSpentDtoSchema = z.object({ creditSpentKurus: integer });

const RECEIPT_LABELS_TR: Readonly<Record<OnlineDiscountKind, string>> = {
  ALL_PRODUCTS: 'İndirim %',
  FIRST_ORDER: 'İlk Sipariş İnd.',
  STORE_CREDIT: 'Cüzdan',
  WINBACK_GIFT: 'Dönüş Hediyesi',
};

/**
 * 10 percent on ALL_PRODUCTS reads "İndirim %10"; a gift shows its label only, even if it has a
 * percentage.
 */
export const onlineDiscountReceiptLabelTr = ({ kind, percent }: OnlineDiscountLine) =>
  kind === 'ALL_PRODUCTS' ? RECEIPT_LABELS_TR[kind] + (percent ?? '') : RECEIPT_LABELS_TR[kind];
