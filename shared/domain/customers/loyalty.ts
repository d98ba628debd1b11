/*
 * Defines the rules of a restaurant's stamp card, the cards and summary shown for it, and the test
 * for a loyal customer. The default settings feed the schema, so parsing an empty object gives a
 * complete card that is switched off. A card may be saved incomplete while it is off; switching it
 * on demands a reward and, in `ITEMS` mode, products. Loyalty is judged by order count and recency
 * alone, apart from stamps.
 */
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

// A stamp for every order, or for every unit of the chosen products.
export const LOYALTY_MODES = ['ORDER', 'ITEMS'] as const;
export type LoyaltyMode = (typeof LOYALTY_MODES)[number];

/**
 * These choices all lie inside the wider ranges that the settings schema accepts, so a stored
 * value need not be one of them.
 */
export const LOYAL_MIN_ORDER_CHOICES = [3, 5, 10, 15, 20, 30, 50] as const;
export const LOYAL_WITHIN_DAY_CHOICES = [30, 60, 90, 180, 365] as const;

const productId = z.string().min(1);

/**
 * `type` selects the shape, so a discount can't pass without an amount. Its amount runs from 100
 * to 1,000,000 kuruş, which is 1 to 10,000 lira.
 */
export const loyaltyRewardSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal('PRODUCT'), productId, productName: z.string().min(1).max(120) }),
  z.object({ type: z.literal('DISCOUNT'), amountKurus: integer.min(100).max(1_000_000) }),
]);
export type LoyaltyReward = z.infer<typeof loyaltyRewardSchema>;

/**
 * The casts widen the types: without them `mode` would be any string, and `reward` could only ever
 * be null.
 */
export const defaultLoyaltySettings = {
  enabled: false,
  mode: 'ORDER' as LoyaltyMode,
  stampsForReward: 10,
  minOrderKurus: 0,
  productIds: [] as string[],
  reward: null as LoyaltyReward | null,
  loyalMinOrders: 5,
  loyalWithinDays: 60,
};

/**
 * Each field falls back on its own, so settings stored before a field existed still read. The two
 * rules look at the object after the defaults are in, which is why `reward` is compared with null
 * and not with undefined.
 */
export const loyaltySettingsSchema = z
  .object({
    enabled: z.boolean().default(defaultLoyaltySettings.enabled),
    mode: z.enum(LOYALTY_MODES).default(defaultLoyaltySettings.mode),
    stampsForReward: integer.min(2).max(50).default(defaultLoyaltySettings.stampsForReward),
    minOrderKurus: integer.min(0).max(10_000_000).default(defaultLoyaltySettings.minOrderKurus),
    productIds: z
      .array(productId)
      .max(200)
      .default(() => []),
    reward: loyaltyRewardSchema.nullable().default(defaultLoyaltySettings.reward),
    // A loyal customer has at least so many closed orders, the last one within so many days.
    loyalMinOrders: integer.min(2).max(500).default(defaultLoyaltySettings.loyalMinOrders),
    loyalWithinDays: integer.min(7).max(365).default(defaultLoyaltySettings.loyalWithinDays),
  })
  .refine(({ enabled, reward }) => !enabled || reward !== null, {
    error: 'loyalty.no_reward',
    path: ['reward'],
  })
  .refine(({ enabled, mode, productIds }) => !enabled || mode !== 'ITEMS' || productIds.length > 0, {
    error: 'loyalty.no_products',
    path: ['productIds'],
  });
export type LoyaltySettings = z.infer<typeof loyaltySettingsSchema>;

export const LOYALTY_HISTORY_KINDS = ['EARN', 'REDEEM', 'ADJUST', 'REVERSE'] as const;

/**
 * Shared by a customer's card and an order's card, so a field added here becomes required in both.
 * The numbers have no lower limit of their own here.
 */
const stampCard = {
  enabled: z.boolean(),
  stamps: integer,
  needed: integer,
  rewardsReady: integer,
  progress: integer,
  reward: loyaltyRewardSchema.nullable(),
  rewardValueKurus: integer,
};

export const loyaltyCardDtoSchema = z.object({
  ...stampCard,
  history: z.array(
    z.object({
      id: z.string(),
      kind: z.enum(LOYALTY_HISTORY_KINDS),
      stamps: integer,
      orderId: z.string().nullable(),
      dailyNumber: integer.nullable(),
      createdAt: z.string(),
    }),
  ),
});

export const orderLoyaltyDtoSchema = z.object({
  ...stampCard,
  customerId: z.string().nullable(),
  customerName: z.string().nullable(),
  redeemedKurus: integer.nullable(),
  orderStamps: integer,
});
export type OrderLoyaltyDto = z.infer<typeof orderLoyaltyDtoSchema>;

export const loyaltyAttachInputSchema = z.object({
  phone: trimmedText(10, 20),
  name: trimmedText(0, 80).nullable().optional(),
});

/**
 * Negative stamps take away and positive ones add, up to 50 either way. Zero lies within that
 * range, so it needs its own refusal.
 */
export const loyaltyAdjustInputSchema = z.object({
  stamps: integer
    .min(-50)
    .max(50)
    .refine((stamps) => stamps !== 0, 'loyalty.zero_adjust'),
});

export const loyaltySummaryDtoSchema = z.object({
  members: integer,
  rewardsReady: integer,
  stampsThisMonth: integer,
  rewardsThisMonth: integer,
});
export type LoyaltySummaryDto = z.infer<typeof loyaltySummaryDtoSchema>;

/**
 * The order count includes its limit and the days exclude theirs: with 5 orders and 60 days, a
 * fifth order 59 days ago is enough, one 60 days ago is not. `daysSince` is null when no last
 * order is known, and that is never loyal.
 */
export const isLoyalCustomer = (
  customer: { orderCount: number; daysSince: number | null },
  rule: Pick<LoyaltySettings, 'loyalMinOrders' | 'loyalWithinDays'>,
) =>
  customer.orderCount >= rule.loyalMinOrders &&
  customer.daysSince !== null &&
  customer.daysSince < rule.loyalWithinDays;
