/*
 * Checks what a brand's form reports as wrong, what it sends for a new or a changed brand, and
 * which state an account's health amounts to. One stored account serves throughout: as the sibling
 * a new brand may collide with, as the brand being changed, and as the base of the health record.
 */
import type { AccountHealth } from '@shared/records/integrations/integration-events';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { expect, test } from 'vitest';
import { integrationState } from './account-health';
import { type BrandDraft, brandInput, brandPatch, brandProblems, emptyBrandDraft } from './brand-forms';

const account: PlatformAccountDto = {
  id: '019b3f60-0000-7000-8000-000000000001',
  platform: 'TRENDYOL',
  label: 'İZMİR',
  active: true,
  autoAccept: false,
  externalRestaurantId: '123',
  hasCredentials: true,
  lastSyncAt: null,
  lastErrorAt: null,
  lastError: null,
};
/**
 * The form as it stands before anything is changed; each patch below differs from it in one field.
 */
const form = { label: account.label, externalRestaurantId: '123', credentials: {} };

// Names are compared trimmed and in Turkish lower case: " izmir " equals "İZMİR", while "IZMIR"
// becomes "ızmır" and is another name. No keys at all is no problem, but some without the rest is.
test.each<[string, Partial<BrandDraft>, string[]]>([
  ['nothing typed', {}, ['label', 'storeId']],
  [
    'a sibling’s name and store',
    { label: ' izmir ', externalRestaurantId: '123' },
    ['duplicateLabel', 'duplicateStoreId'],
  ],
  ['another name by its letters', { label: 'IZMIR', externalRestaurantId: '9' }, []],
  [
    'half of the keys',
    { label: 'A', externalRestaurantId: '9', credentials: { apiKey: 'k' } },
    ['partialCredentials'],
  ],
])('a new brand: %s', (_name, typed, problems) => {
  expect(brandProblems({ ...emptyBrandDraft('TRENDYOL'), ...typed }, [account])).toEqual(problems);
});

test('keys carry the id of their store, whichever of the two changes', () => {
  const keys = { supplierId: '1', apiKey: 'k', apiSecret: 's' };
  const draft = {
    platform: 'TRENDYOL' as const,
    label: ' A ',
    externalRestaurantId: ' 9 ',
    credentials: keys,
  };
  expect(brandInput(draft)).toMatchObject({ label: 'A', credentials: { ...keys, storeId: '9' } });
  // A patch holds just what changed. The store's id is sent with the credentials even when no key
  // was typed, since it is stored on both sides.
  expect(brandPatch(account, { ...form, externalRestaurantId: '456' })).toEqual({
    externalRestaurantId: '456',
    credentials: { storeId: '456' },
  });
  expect(brandPatch(account, { ...form, credentials: { apiKey: 'new' } })).toEqual({
    credentials: { apiKey: 'new', storeId: '123' },
  });
  // A blank name counts as unchanged and doesn't erase the old one.
  expect(brandPatch(account, { ...form, label: ' ' })).toEqual({});
});

test('an error counts until a later success', () => {
  const health: AccountHealth = {
    ...account,
    accountId: account.id,
    configured: true,
    unprocessedEvents: 0,
    failedEvents: 0,
    pendingPushJobs: 0,
    deadPushJobs: 0,
    lastError: 'HTTP 401',
    lastErrorAt: '2026-12-23T10:00:00Z',
    lastSyncAt: '2026-12-23T10:00:00Z',
  };
  // The error and the success share one instant, and the success wins; a minute earlier it no
  // longer covers the error.
  expect(integrationState(health)).toBe('connected');
  expect(integrationState({ ...health, lastSyncAt: '2026-12-23T09:59:00Z' })).toBe('error');
  expect(integrationState({ ...health, active: false })).toBe('paused');
});
