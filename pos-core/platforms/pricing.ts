/*
 * Turns typed pricing fields into a checked rule, and the rule into a price list. Text becomes a
 * number first, the shared schema then accepts or refuses the whole rule, and each product gets
 * its platform price with what is left of it.
 */
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import {
  computePlatformPrice,
  type PlatformPricingProduct,
  type PlatformPricingRule,
  type PriceRounding,
  platformCutRatio,
  platformPricingRuleInputSchema,
} from '@shared/records/integrations/platform-pricing';

export const PCT_FIELDS = ['commissionPct', 'commissionVatPct', 'paymentFeePct', 'extraPct'] as const;

export const ROUNDING_LABEL: Readonly<Record<PriceRounding, string>> = {
  none: '—',
  half: '0,50 ₺',
  one: '1 ₺',
  five: '5 ₺',
};

// An empty field counts as 0; what is no decimal number gives none.
export function parseNum(text: string): number {
  // Only the first comma becomes a point, so "1,2,3" fails the pattern below.
  const typed = text.trim().replace(',', '.');
  if (!typed) return 0;
  // Number alone would also take "1e3", "0x10" and "Infinity".
  return /^[+-]?(?:\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : Number.NaN;
}

// Null: it can't be calculated with.
export function enteredRule(
  { chainMenuId, ...rule }: PlatformPricingRule,
  platform: Platform,
): PlatformPricingRule | null {
  // Falsy for another platform or a blank id; spreading that adds no key at all.
  const chain = platform === 'GETIR' && chainMenuId?.trim();
  return (
    platformPricingRuleInputSchema.safeParse({ ...rule, ...(chain && { chainMenuId: chain }) }).data ?? null
  );
}

/**
 * Amounts are in kuruş. A positive difference is what the platform sale leaves above the menu
 * price: 10,032 against 10,000 gives 32.
 */
export type PricingRow = PlatformPricingProduct & {
  platformKurus: number;
  netKurus: number;
  diffKurus: number;
};

// Null: the platform would keep everything.
export function pricingRows(
  products: readonly PlatformPricingProduct[],
  rule: PlatformPricingRule,
): PricingRow[] | null {
  if (platformCutRatio(rule) >= 1) return null;
  return products.map((product) => {
    const price = computePlatformPrice(product.menuKurus, rule);
    return { ...product, ...price, diffKurus: price.netKurus - product.menuKurus };
  });
}
