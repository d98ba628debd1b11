/*
 * Checks when the last way to pay is locked, and when the name of a restaurant's own method counts
 * as taken.
 */
import type { CustomPaymentMethod } from '@shared/domain/payments/payment-methods';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, test } from 'vitest';
import { isNameTaken, paymentLists } from './payment-lists';

const own: CustomPaymentMethod = { id: '1', name: 'İkram', scope: 'BOTH', active: true, icon: 'gift' };
const settings = restaurantSettingsDtoSchema.parse({});

test('the last way to pay can be one of the restaurant, and is locked', () => {
  // Nothing is removed or disabled by default, so this is the full list; disabling all of it
  // leaves just the restaurant's own method.
  const disabledPaymentMethods = paymentLists(settings).methods;
  expect(disabledPaymentMethods).toEqual([
    'CASH',
    'CARD_AT_DOOR',
    'CARD_IN_STORE',
    'MEAL_CARD',
    'CARI',
    'OTHER',
  ]);
  const onlyOwn = { ...settings, disabledPaymentMethods, customPaymentMethods: [own] };
  expect(paymentLists(onlyOwn)).toMatchObject({ isLastMethod: true, isLastBrand: false });
  // Without the first entry CASH is on again, which makes two ways to pay, so neither is locked.
  expect(
    paymentLists({ ...onlyOwn, disabledPaymentMethods: disabledPaymentMethods.slice(1) }).isLastMethod,
  ).toBe(false);
});

test('names are compared as Turkish reads them, but never with the method itself', () => {
  expect([isNameTaken([own], ' ikram', null), isNameTaken([own], 'IKRAM', null)]).toEqual([true, false]);
  expect(isNameTaken([own], 'İKRAM', '1')).toBe(false);
});
