/*
 * Checks what a store's panel shows from the little or much a platform tells, and how amounts and
 * delivery times are read and written. Two store records are the base: one with a single state for
 * the whole store and one with a state for each sales channel. The tests spread them and change a
 * field or two.
 */
import { CAPABILITIES } from '@shared/records/integrations/store-controls';
import type { PlatformDeliveryArea, PlatformStoreInfo } from '@shared/records/integrations/store-details';
import { expect, test } from 'vitest';
import { areaTimeText, basketText, liraText, parseMinBasket } from './delivery-areas';
import {
  hasUnknownStates,
  isStoreAll,
  prepMinutesOf,
  showDeliveryTime,
  storeInfoFacts,
  storeIsOpen,
  storeOpenChips,
  withOpenState,
} from './store-panel';

const told: PlatformStoreInfo = {
  name: null,
  open: true,
  prepMinutes: null,
  courierAvailable: null,
  rating: null,
  deliveryType: null,
};
const split: PlatformStoreInfo = {
  ...told,
  channels: [
    { channel: 'DELIVERY', open: true },
    { channel: 'PICKUP', open: false },
  ],
};

test('sales channels each have a state, and closing closes them all', () => {
  // Two channels give two chips, so no single answer exists, and the closed pickup keeps the store
  // from being open on all.
  expect([storeOpenChips(split).length, storeIsOpen(split), isStoreAll(split, true)]).toEqual([
    2,
    null,
    false,
  ]);
  const closed = withOpenState(split, false);
  expect([closed.open, isStoreAll(closed, false)]).toEqual([false, true]);
});

test('a platform that tells no state keeps none after it was opened', () => {
  // The same record comes back after opening, because a state that was never told must not be made
  // up.
  const untold = { ...told, open: null };
  expect([storeOpenChips(untold), withOpenState(untold, true), isStoreAll(untold, true)]).toEqual([
    [],
    untold,
    false,
  ]);
  // An empty list of channels counts as none, so the store's own state is used.
  expect(storeIsOpen(withOpenState({ ...told, channels: [] }, false))).toBe(false);
});

test('only what the platform tells is a fact', () => {
  const text = (key: string, values?: object) =>
    [key.split('.').at(-1), ...Object.values(values ?? {})].join(' ');
  // False is a fact and null is not: the missing courier is listed, the untold name and
  // preparation time are left out.
  expect(storeInfoFacts({ ...told, courierAvailable: false, rating: 4, deliveryType: 'GO' }, text)).toEqual([
    'courierOff',
    'rating 4,0',
    'deliveryGo',
  ]);
});

test('a preparation time between the steps can’t be chosen', () => {
  // 17 lies between two steps and 120 is no choice either; both fall back to 20 and aren't moved
  // to the nearest step.
  expect([25, 17, 120, null].map((prepMinutes) => prepMinutesOf({ ...told, prepMinutes }))).toEqual([
    25, 20, 20, 20,
  ]);
});

test('the delivery time is the restaurant’s own until the platform’s couriers are known to deliver', () => {
  const shown = [null, told, { ...told, deliveryType: 'GO' } as const].map((info) =>
    showDeliveryTime(CAPABILITIES.TRENDYOL, info),
  );
  // The first three differ by who delivers. Getir is refused by its capabilities, as nothing is
  // told about its couriers here.
  expect([...shown, showDeliveryTime(CAPABILITIES.GETIR, told)]).toEqual([true, true, false, false]);
});

test('states are unknown only when every product’s is', () => {
  const product = { id: '1', name: 'Ayran', priceKurus: null };
  const menu = (...statuses: ('ACTIVE' | 'UNKNOWN')[]) => ({
    categories: [
      { id: '1', name: 'İçecekler', products: statuses.map((status) => ({ ...product, status })) },
    ],
  });
  // The first menu has a category without products, and that counts as unknown too.
  expect([menu(), menu('UNKNOWN'), menu('UNKNOWN', 'ACTIVE')].map(hasUnknownStates)).toEqual([
    true,
    true,
    false,
  ]);
});

// Lira with at most two decimals and not below 1. "1.250" is refused because it could mean 1250 or
// 1.25.
test.each([
  ['150', 150],
  [' 150,5 ', 150.5],
  ['150.50', 150.5],
  ['0,99', null],
  ['1.250', null],
  ['1234567', null],
  ['12,345', null],
  ['', null],
])('a minimum basket of "%s"', (text, amount) => {
  expect(parseMinBasket(text)).toBe(amount);
});

// The shown amount groups thousands with a dot, which the parser would refuse; the text for the
// field therefore leaves it out.
test('an amount that is shown can be typed back', () => {
  expect([liraText(1250.5), basketText(1250.5), parseMinBasket(basketText(1250.5))]).toEqual([
    '₺1.250,5',
    '1250,5',
    1250.5,
  ]);
});

const area: PlatformDeliveryArea = {
  id: '1',
  name: 'Moda',
  minMinutes: null,
  maxMinutes: null,
  eta: null,
  minBasket: null,
  active: null,
};
// Equal ends are written once. A platform's own text gets the unit when it is a range of numbers
// and stays as it is when it is words.
test.each([
  [{ minMinutes: 25, maxMinutes: 35 }, '25–35 dk'],
  [{ minMinutes: 30, maxMinutes: 30 }, '30 dk'],
  [{ eta: '30-40' }, '30-40 dk'],
  [{ eta: 'yarım saat' }, 'yarım saat'],
  [{}, null],
])('an area with %o is reached in %s', (told, text) => {
  // Here "told" is the row's part of an area, not the store record above.
  expect(areaTimeText({ ...area, ...told })).toBe(text);
});
