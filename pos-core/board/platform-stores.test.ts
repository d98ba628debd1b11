/*
 * Checks which platform accounts are connected, which of them differ from the restaurant's own
 * setting, and which have a store to switch. It also checks how the states of several stores
 * become one.
 */
import type { AccountHealth } from '@shared/records/integrations/integration-events';
import { expect, test } from 'vitest';
import { accountsOutOfSync, connectedAccounts } from './platform-accounts';
import { combinedStoreOpen, storeSwitchAccounts } from './platform-stores';

const account = (platform: AccountHealth['platform'], autoAccept: boolean, configured = true) =>
  ({
    accountId: configured ? `${platform} account` : null,
    platform,
    label: configured ? 'Köfteci' : '',
    configured,
    autoAccept,
  }) as AccountHealth;

/**
 * The GETIR row is not configured and has no account id, so it must be missing from each list
 * below, although its autoAccept differs from a setting of true.
 */
const health = {
  accounts: [account('YEMEKSEPETI', true), account('GETIR', false, false), account('TRENDYOL', false)],
};
const platforms = (accounts: { platform: string }[]) => accounts.map(({ platform }) => platform);

test('a platform without an account is never switched', () => {
  expect(connectedAccounts(health)).toEqual([
    { accountId: 'YEMEKSEPETI account', platform: 'YEMEKSEPETI', label: 'Köfteci' },
    { accountId: 'TRENDYOL account', platform: 'TRENDYOL', label: 'Köfteci' },
  ]);
  expect(platforms(accountsOutOfSync(health, true))).toEqual(['TRENDYOL']);
  expect(platforms(accountsOutOfSync(health, false))).toEqual(['YEMEKSEPETI']);
  // YEMEKSEPETI is connected as well, but its stores cannot be switched from here.
  expect(platforms(storeSwitchAccounts(health))).toEqual(['TRENDYOL']);
  expect(storeSwitchAccounts(null)).toEqual([]);
});

// True beats false, and false beats null. With nothing but null, or with no stores at all, the
// answer stays null, so unknown is not shown as closed.
test.each([
  { stores: [true, false, null], open: true },
  { stores: [false, false, null], open: false },
  { stores: [null, null], open: null },
  { stores: [], open: null },
])('stores $stores make the restaurant $open', ({ stores, open }) => {
  expect(combinedStoreOpen(stores)).toBe(open);
});
