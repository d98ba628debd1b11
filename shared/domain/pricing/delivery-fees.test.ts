/*
 * Checks the delivery fee quoted for phone orders, the rule that distance tiers must grow, and the
 * Turkish text of a tier's range.
 */
import { expect, test } from 'vitest';
import { deliveryTiersSchema, formatTierRangeTr, phoneDeliveryFeeQuote } from './delivery-fees';

/**
 * The second tier has no fee of its own, so a quote from it falls back to the flat 3,000 and says
 * so with tierHasFee false.
 */
const tiers = [
  { upToMeters: 1_500, minBasketKurus: 10_000, feeKurus: 2_000 },
  { upToMeters: 3_000, minBasketKurus: 15_000 },
];

// A tier includes its upper limit: 1,500 m is still the first tier, 1,501 m the second, and 3,001
// m lies beyond the last. Without a known distance the flat fee holds even in distance mode.
test.each([
  { mode: 'manual', distanceMeters: 900, quote: { kind: 'manual' } },
  { mode: 'flat', distanceMeters: 900, quote: { kind: 'flat', feeKurus: 3_000 } },
  { mode: 'distance', distanceMeters: null, quote: { kind: 'flat', feeKurus: 3_000 } },
  {
    mode: 'distance',
    distanceMeters: 1_500,
    quote: { kind: 'tier', feeKurus: 2_000, fromMeters: 0, upToMeters: 1_500, tierHasFee: true },
  },
  {
    mode: 'distance',
    distanceMeters: 1_501,
    quote: { kind: 'tier', feeKurus: 3_000, fromMeters: 1_500, upToMeters: 3_000, tierHasFee: false },
  },
  { mode: 'distance', distanceMeters: 3_001, quote: { kind: 'outOfRange' } },
] as const)('phone order, $mode, $distanceMeters m away: $quote', ({ mode, distanceMeters, quote }) => {
  expect(phoneDeliveryFeeQuote({ mode, tiers, flatFeeKurus: 3_000, distanceMeters })).toEqual(quote);
});

test('tiers grow outwards', () => {
  const [near, far] = tiers;

  expect(deliveryTiersSchema.safeParse([near, far]).success).toBe(true);
  // The rule is checked on the list as a whole, so the issue has an empty path and points at no
  // single tier.
  expect(deliveryTiersSchema.safeParse([far, near]).error?.issues).toMatchObject([
    { path: [], message: 'tiers must ascend' },
  ]);
  // Equal limits are refused too, as the second tier would cover no distance.
  expect(deliveryTiersSchema.safeParse([near, near]).success).toBe(false);
});

test('a tier is written in kilometres', () => {
  expect(formatTierRangeTr(500, 1_250)).toBe('0,5–1,25 km');
  expect(formatTierRangeTr(0, 3_000)).toBe('0–3 km');
});
