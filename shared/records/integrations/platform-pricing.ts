import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { integer } from '@shared/fields/values';
import * as z from 'zod';

// At which price must a product stand on a platform, so that the restaurant keeps what a sale at the till brings?

// Platforms that take prices; for the others this is a calculator.
export const PRICE_PUSH_PLATFORMS: readonly Platform[] = ['GETIR', 'TRENDYOL'];

export const PRICE_ROUNDINGS = ['none', 'half', 'one', 'five'] as const;
export type PriceRounding = (typeof PRICE_ROUNDINGS)[number];

export const PRICE_ROUNDING_STEP_KURUS: Readonly<Record<PriceRounding, number>> = {
  none: 1,
  half: 50,
  one: 100,
  five: 500,
};

const abort = true;
const percentBelow100 = z.number().min(0, { abort }).lt(100, { abort });

export const platformPricingRuleSchema = z.object({
  // Prices are sent to the platform.
  enabled: z.boolean(),
  commissionPct: percentBelow100,
  // Added to the commission, not to the payment fee.
  commissionVatPct: z.number().min(0, { abort }).max(100, { abort }),
  paymentFeePct: percentBelow100,
  // What platform orders cost the restaurant besides, such as packaging.
  extraPct: z.number().min(0).max(1000),
  fixedKurus: integer.min(0).max(10_000_000),
  rounding: z.enum(PRICE_ROUNDINGS),
  // Getir takes prices only through a chain menu.
  chainMenuId: trimmedText(0, 100).optional(),
});
export type PlatformPricingRule = z.infer<typeof platformPricingRuleSchema>;

export const DEFAULT_PLATFORM_PRICING_RULE: Readonly<PlatformPricingRule> = {
  enabled: false,
  commissionPct: 0,
  commissionVatPct: 0,
  paymentFeePct: 0,
  extraPct: 0,
  fixedKurus: 0,
  rounding: 'none',
};

type PlatformCut = Pick<PlatformPricingRule, 'commissionPct' | 'commissionVatPct' | 'paymentFeePct'>;

// The share of a sale that the platform keeps; 0.26 is 26 %.
export const platformCutRatio = ({ commissionPct, commissionVatPct, paymentFeePct }: PlatformCut) =>
  (commissionPct * (1 + commissionVatPct / 100) + paymentFeePct) / 100;

export const platformPricingRuleInputSchema = platformPricingRuleSchema.refine(
  (rule) => platformCutRatio(rule) < 1,
  { path: ['commissionPct'] },
);

// In steps: a price that computes to a hair above a step must not climb to the next one.
const EPSILON = 0.000001;

export function computePlatformPrice(menuKurus: number, rule: PlatformPricingRule) {
  const cut = platformCutRatio(rule);
  if (!(cut >= 0 && cut < 1)) {
    throw new RangeError('platform-pricing: commission + fees must be ≥ 0 and < 100%');
  }
  const exactKurus = ((menuKurus + rule.fixedKurus) * (1 + rule.extraPct / 100)) / (1 - cut);
  const step = PRICE_ROUNDING_STEP_KURUS[rule.rounding];
  // A free product costs 0, not −0.
  const platformKurus = Math.ceil(exactKurus / step - EPSILON) * step || 0;
  return { platformKurus, netKurus: Math.round(platformKurus * (1 - cut)) };
}

export const platformPricingProductSchema = z.object({
  externalProductId: z.string(),
  name: z.string(),
  menuKurus: integer,
});
export type PlatformPricingProduct = z.infer<typeof platformPricingProductSchema>;

export const platformPricingViewSchema = z.object({
  rule: platformPricingRuleSchema,
  // False: the rule is only what the cloud fills in.
  saved: z.boolean(),
  pricePush: z.boolean(),
  products: z.array(platformPricingProductSchema),
});
export type PlatformPricingView = z.infer<typeof platformPricingViewSchema>;

export const PRICE_PUSH_ITEM_STATUSES = ['SENT', 'QUEUED', 'UNCHANGED', 'FAILED'] as const;

export const platformPricePushItemSchema = z.object({
  externalProductId: z.string(),
  name: z.string(),
  platformKurus: integer,
  status: z.enum(PRICE_PUSH_ITEM_STATUSES),
  reason: z.string().optional(),
});
export type PlatformPricePushItem = z.infer<typeof platformPricePushItemSchema>;

export const platformPricePushResultSchema = z.object({
  items: z.array(platformPricePushItemSchema),
  batchRequestId: z.string().optional(),
});
export type PlatformPricePushResult = z.infer<typeof platformPricePushResultSchema>;
