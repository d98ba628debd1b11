/*
 * Checks the platform price and what is left of it after the platform's cut, for a product of
 * 10,000 kuruş at the till. Further cases cover a cut of 100 % or more and one that is not a
 * number.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  computePlatformPrice,
  DEFAULT_PLATFORM_PRICING_RULE,
  platformPricingRuleInputSchema,
  platformPricingRuleSchema,
} from './platform-pricing';

const rule = (change: Partial<typeof DEFAULT_PLATFORM_PRICING_RULE>) => ({
  ...DEFAULT_PLATFORM_PRICING_RULE,
  ...change,
});
/**
 * The tax raises the commission alone: 20 × 1.2 + 2 = 26.
 */
const cutOf26Percent = { commissionPct: 20, commissionVatPct: 20, paymentFeePct: 2 };

// With a cut of 26 %, 10,000 / 0.74 is 13,513.51, which rounds up to 13,514, or to 13,550 in steps
// of 50; of that, 74 % is 10,027.
test.each([
  { change: {}, platformKurus: 10_000, netKurus: 10_000 },
  { change: { rounding: 'five' }, platformKurus: 10_000, netKurus: 10_000 },
  { change: { ...cutOf26Percent }, platformKurus: 13_514, netKurus: 10_000 },
  { change: { ...cutOf26Percent, rounding: 'half' }, platformKurus: 13_550, netKurus: 10_027 },
  { change: { ...cutOf26Percent, rounding: 'one' }, platformKurus: 13_600, netKurus: 10_064 },
  { change: { ...cutOf26Percent, rounding: 'five' }, platformKurus: 14_000, netKurus: 10_360 },
  { change: { commissionPct: 25, rounding: 'one' }, platformKurus: 13_400, netKurus: 10_050 },
  // Computes to 15,000.000000000002.
  { change: { extraPct: 5, commissionPct: 30, rounding: 'one' }, platformKurus: 15_000, netKurus: 10_500 },
  { change: { extraPct: 10, fixedKurus: 500 }, platformKurus: 11_550, netKurus: 11_550 },
] as const)('₺100,00 at the till with $change', ({ change, ...price }) => {
  expect(computePlatformPrice(10_000, rule(change))).toEqual(price);
});

test('a platform that keeps everything leaves no price to compute', () => {
  // 80 × 1.2 + 5 is 101 %, though each field is within its own limit. So the plain schema accepts
  // the rule, and the input schema, which looks at the sum, does not.
  const greedy = rule({ commissionPct: 80, commissionVatPct: 20, paymentFeePct: 5 });

  expect(platformPricingRuleSchema.safeParse(greedy).success).toBe(true);
  expect(listIssues(platformPricingRuleInputSchema.safeParse(greedy).error!)).toMatchObject([
    { path: 'commissionPct' },
  ]);
  expect(() => computePlatformPrice(10_000, greedy)).toThrow(RangeError);
  // NaN fails both comparisons of the cut, so it is refused as well instead of ending up in a
  // price.
  expect(() => computePlatformPrice(10_000, rule({ commissionPct: Number.NaN }))).toThrow(RangeError);
});
