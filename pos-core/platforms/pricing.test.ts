/*
 * Checks how typed numbers are read, which rules are refused, and what price a platform needs so
 * that the till still gets the menu price. Rules pass through the same entry check as in the form
 * before prices are calculated with them.
 */
import {
  DEFAULT_PLATFORM_PRICING_RULE,
  type PlatformPricingRule,
} from '@shared/records/integrations/platform-pricing';
import { expect, test } from 'vitest';
import { enteredRule, parseNum, pricingRows } from './pricing';

const typed = (rule: Partial<PlatformPricingRule>, platform: 'GETIR' | 'TRENDYOL' = 'TRENDYOL') =>
  enteredRule({ ...DEFAULT_PLATFORM_PRICING_RULE, ...rule }, platform);

test.each([
  ['12,5', 12.5],
  ['12.5', 12.5],
  ['  ', 0],
  ['1,2,3', Number.NaN],
  ['1e3', Number.NaN],
  ['0x10', Number.NaN],
  ['Infinity', Number.NaN],
])('"%s" is read as %d', (text, value) => {
  expect(parseNum(text)).toBe(value);
});

// VAT is charged on the commission: 20% with 20% VAT cuts 24%, and 10,000 / 0.76 gives 13,158.
// Steps round up: five lira makes it 13,500, which leaves 10,260. With every cost, (10,000 + 250)
// × 1.05 / 0.62 is about 17,359, raised to 17,400; 62% of that is 10,788.
test.each<[string, Partial<PlatformPricingRule>, number, number, number]>([
  ['to the kuruş', { commissionPct: 20, commissionVatPct: 20 }, 10_000, 13_158, 0],
  ['to a lira', { commissionPct: 20, commissionVatPct: 20, rounding: 'one' }, 10_000, 13_200, 32],
  ['to five lira', { commissionPct: 20, commissionVatPct: 20, rounding: 'five' }, 10_000, 13_500, 260],
  ['without a kuruş too much', { commissionPct: 25, commissionVatPct: 20 }, 700, 1000, 0],
  [
    'with every cost',
    {
      commissionPct: 30,
      commissionVatPct: 20,
      paymentFeePct: 2,
      extraPct: 5,
      fixedKurus: 250,
      rounding: 'half',
    },
    10_000,
    17_400,
    788,
  ],
])('a price rounded %s leaves what the till brings', (_, rule, menuKurus, platformKurus, diffKurus) => {
  const rows = pricingRows([{ externalProductId: '1', name: 'Adana', menuKurus }], typed(rule)!);
  expect(rows).toMatchObject([{ platformKurus, diffKurus }]);
});

// The limit holds for the sum too: 80 × 1.25 and 50 × 1.2 + 40 both reach 100%, though each field
// alone is below it.
test.each<Partial<PlatformPricingRule>>([
  { commissionPct: 80, commissionVatPct: 25 },
  { commissionPct: 50, commissionVatPct: 20, paymentFeePct: 40 },
  { commissionPct: 100 },
  { commissionVatPct: 101 },
  { fixedKurus: -100 },
])('%o can’t be calculated with', (rule) => {
  expect(typed(rule)).toBeNull();
});

test('only Getir has a chain menu', () => {
  const chainMenuId = ' 64f1 ';
  expect(typed({ chainMenuId }, 'GETIR')).toMatchObject({ chainMenuId: '64f1' });
  // The key itself must be absent, not just empty.
  expect(typed({ chainMenuId })).not.toHaveProperty('chainMenuId');
  expect(typed({ chainMenuId: '  ' }, 'GETIR')).not.toHaveProperty('chainMenuId');
  expect(typed({ chainMenuId: 'x'.repeat(101) }, 'GETIR')).toBeNull();
});
