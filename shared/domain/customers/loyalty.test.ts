/*
 * Checks when a stamp card may be switched on, that the schema's defaults match the default
 * settings, and where loyalty and manual corrections have their limits.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  defaultLoyaltySettings,
  isLoyalCustomer,
  loyaltyAdjustInputSchema,
  loyaltySettingsSchema,
} from './loyalty';

const reward = { type: 'DISCOUNT', amountKurus: 5_000 };

test.each([
  { name: 'off, nothing chosen yet', change: { mode: 'ITEMS' }, issues: [] },
  { name: 'on with a reward', change: { enabled: true, reward }, issues: [] },
  {
    name: 'on without reward and products',
    change: { enabled: true, mode: 'ITEMS' },
    issues: [
      { path: 'reward', message: 'loyalty.no_reward' },
      { path: 'productIds', message: 'loyalty.no_products' },
    ],
  },
])('a stamp card that is $name', ({ change, issues }) => {
  // Both rules run even if the first one fails, so the form can show both problems at once.
  const { error } = loyaltySettingsSchema.safeParse(change);
  expect(error ? listIssues(error) : []).toEqual(issues);
});

test('a restaurant that never opened the settings has the default card', () => {
  // Guards the defaults of the schema and the constant against drifting apart.
  expect(loyaltySettingsSchema.parse({})).toEqual(defaultLoyaltySettings);
});

// The window excludes its last day: 59 days ago is loyal, 60 is not. Without a last order, no
// count is enough.
test.each([
  { orderCount: 5, daysSince: 59, loyal: true },
  { orderCount: 5, daysSince: 60, loyal: false },
  { orderCount: 4, daysSince: 1, loyal: false },
  { orderCount: 9, daysSince: null, loyal: false },
])('$orderCount orders, the last $daysSince days ago: loyal $loyal', ({ loyal, ...customer }) => {
  expect(isLoyalCustomer(customer, defaultLoyaltySettings)).toBe(loyal);
});

test.each([
  [-50, true],
  [0, false],
  [51, false],
])('a correction of %i stamps: %s', (stamps, accepted) => {
  expect(loyaltyAdjustInputSchema.safeParse({ stamps }).success).toBe(accepted);
});
