/*
 * Checks how far an order may be edited and how a corrected total is split into discount and
 * delivery fee.
 */
import { expect, test } from 'vitest';
import { closedTotalParts, editScope } from './order-edits';

// The last case would be 'full' but for its platform, which alone rules out editing.
test.each([
  { platform: null, channel: 'PHONE', status: 'NEW', scope: 'full' },
  { platform: null, channel: 'WHATSAPP', status: 'DELIVERED', scope: 'limited' },
  { platform: null, channel: 'WALK_IN', status: 'CANCELLED', scope: 'none' },
  { platform: null, channel: 'TABLE', status: 'ACCEPTED', scope: 'none' },
  { platform: 'GETIR', channel: 'PHONE', status: 'NEW', scope: 'none' },
] as const)('$channel at $status, platform $platform: $scope', ({ scope, ...order }) => {
  expect(editScope(order)).toBe(scope);
});

// Items and surcharge make 10,500. A total of 9,000 lacks 1,500, but 2,000 came from the wallet:
// the discount is 2,000, and a fee of 500 makes up the difference.
test.each([
  { totalKurus: 10_500, creditKurus: 0, discountKurus: 0, deliveryFeeKurus: 0 },
  { totalKurus: 9_000, creditKurus: 0, discountKurus: 1_500, deliveryFeeKurus: 0 },
  { totalKurus: 12_000, creditKurus: 0, discountKurus: 0, deliveryFeeKurus: 1_500 },
  { totalKurus: 8_000, creditKurus: 2_000, discountKurus: 2_500, deliveryFeeKurus: 0 },
  { totalKurus: 9_000, creditKurus: 2_000, discountKurus: 2_000, deliveryFeeKurus: 500 },
])('a corrected total of $totalKurus kuruş, $creditKurus from the wallet', (corrected) => {
  const { totalKurus, creditKurus, ...parts } = corrected;
  const order = { itemsTotalKurus: 10_000, surchargeKurus: 500 };
  expect(closedTotalParts(order, totalKurus, creditKurus)).toEqual({
    soldKurus: 10_000,
    surchargeKurus: 500,
    ...parts,
  });
});
