/*
 * Pins down what the schemas of accounts, alerts, events and product mappings fill in, trim or
 * leave alone. Where a value is accepted, the whole result is compared, so a new default or a
 * dropped field makes a test fail.
 */
import { expect, test } from 'vitest';
import { integrationAlertSchema, integrationEventDtoSchema } from './integration-events';
import { productMappingInputSchema } from './item-mappings';
import { platformAccountInputSchema, platformAccountPatchSchema } from './platform-accounts';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';
const at = '2026-12-20T17:05:00.000Z';

test('a new brand takes orders but leaves accepting them to staff; a change switches nothing by itself', () => {
  const brand = { platform: 'GETIR', label: ' Deniz Pide ', externalRestaurantId: 'store-7' };

  expect(platformAccountInputSchema.parse(brand)).toEqual({
    ...brand,
    label: 'Deniz Pide',
    active: true,
    autoAccept: false,
  });
  // Blanks are trimmed before the length is checked, so three spaces count as an empty label.
  expect(platformAccountInputSchema.safeParse({ ...brand, label: '   ' }).success).toBe(false);
  // The patch reuses the account's fields without their defaults; were active filled in here,
  // renaming a paused brand would switch it on again.
  expect(platformAccountPatchSchema.parse({ label: 'Deniz' })).toEqual({ label: 'Deniz' });
  expect(platformAccountPatchSchema.parse({})).toEqual({});
});

test('an alert may know no more than its platform', () => {
  const alert = {
    id,
    platform: 'MIGROS',
    kind: 'webhook_unresolved',
    messageKey: 'integrations.alertFallback',
    at,
  };

  expect(integrationAlertSchema.parse(alert)).toEqual({
    ...alert,
    brand: null,
    detail: null,
    orderId: null,
    externalId: null,
  });
  expect(integrationAlertSchema.safeParse({ ...alert, kind: 'fire' }).success).toBe(false);
});

// test.each spreads each inner array into arguments, so raw is its single element, null included.
test.each([[{ items: [1] }], ['<order/>'], [7], [null]])(
  'an event keeps what the platform sent: %j',
  (raw) => {
    const event = {
      id,
      platform: 'TRENDYOL',
      platformAccountId: id,
      brand: 'Deniz Pide',
      type: 'order.created',
      receivedAt: at,
      processedAt: null,
      failedAt: at,
      error: 'no such product',
      orderId: null,
      raw,
    };
    expect(integrationEventDtoSchema.parse(event)).toEqual(event);
  },
);

test('a product of a platform may stand for the whole product of the menu', () => {
  const mapping = {
    platform: 'GETIR',
    platformAccountId: id,
    externalProductId: 'p-1',
    externalName: 'Kuşbaşılı Pide',
    productId: id,
  };
  // Nothing is filled in for the missing variantId: leaving it out is how the whole product is
  // meant.
  expect(productMappingInputSchema.parse(mapping)).toEqual(mapping);
});
