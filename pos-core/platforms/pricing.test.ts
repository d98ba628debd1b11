import { DEFAULT_PLATFORM_PRICING_RULE } from '@shared/records/integrations/platform-pricing';
import { expect, test } from 'vitest';
import { enteredRule, type PricingDraft, parseNum, pricingDraft, pricingRows } from './pricing';

const empty = pricingDraft(DEFAULT_PLATFORM_PRICING_RULE);
const typed = (texts: Partial<PricingDraft>, platform: 'GETIR' | 'TRENDYOL' = 'TRENDYOL') =>
  enteredRule({ ...empty, ...texts }, platform);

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

test.each<[string, Partial<PricingDraft>, number, number, number]>([
  ['to the kuruş', { commissionPct: '20', commissionVatPct: '20' }, 10_000, 13_158, 0],
  ['to a lira', { commissionPct: '20', commissionVatPct: '20', rounding: 'one' }, 10_000, 13_200, 32],
  ['to five lira', { commissionPct: '20', commissionVatPct: '20', rounding: 'five' }, 10_000, 13_500, 260],
  ['without a kuruş too much', { commissionPct: '25', commissionVatPct: '20' }, 700, 1000, 0],
  [
    'with every cost',
    {
      commissionPct: '30',
      commissionVatPct: '20',
      paymentFeePct: '2',
      extraPct: '5',
      fixed: '2,5',
      rounding: 'half',
    },
    10_000,
    17_400,
    788,
  ],
])('a price rounded %s leaves what the till brings', (_, texts, menuKurus, platformKurus, diffKurus) => {
  const rows = pricingRows([{ externalProductId: '1', name: 'Adana', menuKurus }], typed(texts)!);
  expect(rows).toMatchObject([{ platformKurus, diffKurus }]);
});

test.each<Partial<PricingDraft>>([
  { commissionPct: '80', commissionVatPct: '25' },
  { commissionPct: '50', commissionVatPct: '20', paymentFeePct: '40' },
  { commissionPct: '100' },
  { commissionVatPct: '101' },
  { fixed: '-1' },
  { fixed: '1.250' },
  { extraPct: 'çok' },
])('%o can’t be calculated with', (texts) => {
  expect(typed(texts)).toBeNull();
});

test('only Getir has a chain menu', () => {
  const chainMenuId = ' 64f1 ';
  expect(typed({ chainMenuId }, 'GETIR')).toMatchObject({ chainMenuId: '64f1' });
  expect(typed({ chainMenuId })).not.toHaveProperty('chainMenuId');
  expect(typed({ chainMenuId: '  ' }, 'GETIR')).not.toHaveProperty('chainMenuId');
  expect(typed({ chainMenuId: 'x'.repeat(101) }, 'GETIR')).toBeNull();
});

test('a stored rule is typed back as it was', () => {
  const rule = { ...DEFAULT_PLATFORM_PRICING_RULE, commissionPct: 12.5, fixedKurus: 250 };
  expect(pricingDraft(rule)).toMatchObject({ commissionPct: '12,5', fixed: '2,50' });
  expect(enteredRule(pricingDraft(rule), 'TRENDYOL')).toEqual(rule);
});
