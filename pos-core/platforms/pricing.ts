import type { Platform } from '@shared/domain/vocabulary/enumerations';
import {
  computePlatformPrice,
  type PlatformPricingProduct,
  type PlatformPricingRule,
  type PriceRounding,
  platformCutRatio,
  platformPricingRuleInputSchema,
} from '@shared/records/integrations/platform-pricing';
import { kurusToText, readLiraField } from '../money/lira-text';

export const PCT_FIELDS = ['commissionPct', 'commissionVatPct', 'paymentFeePct', 'extraPct'] as const;
type PctField = (typeof PCT_FIELDS)[number];

export const ROUNDING_LABEL: Readonly<Record<PriceRounding, string>> = {
  none: '—',
  half: '0,50 ₺',
  one: '1 ₺',
  five: '5 ₺',
};

type Switches = Pick<PlatformPricingRule, 'enabled' | 'rounding'>;

// The rule as staff type it.
export type PricingDraft = Switches & Record<PctField | 'fixed' | 'chainMenuId', string>;

const decimalText = (value: number) => String(value).replace('.', ',');

export const pricingDraft = (rule: PlatformPricingRule): PricingDraft => ({
  enabled: rule.enabled,
  rounding: rule.rounding,
  commissionPct: decimalText(rule.commissionPct),
  commissionVatPct: decimalText(rule.commissionVatPct),
  paymentFeePct: decimalText(rule.paymentFeePct),
  extraPct: decimalText(rule.extraPct),
  fixed: kurusToText(rule.fixedKurus),
  chainMenuId: rule.chainMenuId ?? '',
});

// An empty field counts as 0; what is no decimal number gives none.
export function parseNum(text: string): number {
  const typed = text.trim().replace(',', '.');
  if (!typed) return 0;
  return /^[+-]?(?:\d+\.?\d*|\.\d+)$/.test(typed) ? Number(typed) : Number.NaN;
}

// An amount, as everywhere: "1.250" may as well be 1,25.
const parseFixedKurus = (text: string) => (text.trim() ? (readLiraField(text, false) ?? Number.NaN) : 0);

export const isUnreadable = (field: PctField | 'fixed', text: string) =>
  Number.isNaN(field === 'fixed' ? parseFixedKurus(text) : parseNum(text));

// Null: it can't be calculated with.
export function enteredRule(
  { enabled, rounding, ...texts }: PricingDraft,
  platform: Platform,
): PlatformPricingRule | null {
  const chainMenuId = platform === 'GETIR' ? texts.chainMenuId.trim() : '';
  const parsed = platformPricingRuleInputSchema.safeParse({
    enabled,
    rounding,
    commissionPct: parseNum(texts.commissionPct),
    commissionVatPct: parseNum(texts.commissionVatPct),
    paymentFeePct: parseNum(texts.paymentFeePct),
    extraPct: parseNum(texts.extraPct),
    fixedKurus: parseFixedKurus(texts.fixed),
    ...(chainMenuId && { chainMenuId }),
  });
  return parsed.success ? parsed.data : null;
}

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
