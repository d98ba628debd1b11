/*
 * Checks the rules for the payment of an order: what is left of it when the kind of order changes,
 * which details go with which method, and what the list offers. The functions are pure, so each
 * test hands in a payment and settings and compares the result.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { expect, test } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { type Payment, paymentFor, pickedPayment, shownPayments, takenPayment } from './payment';

const paid = (method: Payment['method'], more: Partial<Payment> = {}): Payment => ({
  method,
  mealCardBrand: null,
  label: null,
  ...more,
});
/**
 * The schema fills in all other settings, so this differs from `everything` by the two disabled
 * methods alone.
 */
const noCash = restaurantSettingsDtoSchema.parse({ disabledPaymentMethods: ['CASH', 'CARI'] });
const everything = restaurantSettingsDtoSchema.parse({});

// The first case gives cash although cash is switched off: a method that does not fit the kind of
// order becomes CASH before the switches are asked. CARI does fit a pickup, so for a new order the
// switches decide, and it gives way to the first choice left, CARD_IN_STORE.
test.each([
  {
    name: 'a card at the door becomes cash',
    from: 'CARD_AT_DOOR',
    settings: noCash,
    edited: null,
    to: 'CASH',
  },
  { name: 'what fits stays', from: 'MEAL_CARD', settings: everything, edited: null, to: 'MEAL_CARD' },
  {
    name: 'what is not taken any more gives way',
    from: 'CARI',
    settings: noCash,
    edited: null,
    to: 'CARD_IN_STORE',
  },
  { name: 'an order being changed keeps it', from: 'CARI', settings: noCash, edited: anOrder(), to: 'CARI' },
] as const)('when an order is picked up instead, $name', ({ from, settings, edited, to }) => {
  expect(paymentFor({ payment: paid(from), settings, edited }, 'PICKUP').method).toBe(to);
});

test('only a meal card has a brand, and only an own method a name', () => {
  // The name 'Havale' is handed in here too and has to be dropped, since the method is not OTHER.
  const mealCard = pickedPayment(paid('CASH'), { method: 'MEAL_CARD', label: 'Havale' }, null);
  expect(mealCard).toEqual(paid('MEAL_CARD', { mealCardBrand: 'MULTINET' }));
  const own = pickedPayment(mealCard, { method: 'OTHER', label: 'Havale' }, null);
  expect(own).toEqual(paid('OTHER', { label: 'Havale' }));
});

test('a new order names no meal card that is switched off, also when that is heard only after it was picked', () => {
  const noMultinet = restaurantSettingsDtoSchema.parse({ disabledMealCardBrands: ['MULTINET'] });
  const sodexo = paid('MEAL_CARD', { mealCardBrand: 'SODEXO' });
  const mealCard = { method: 'MEAL_CARD', label: null } as const;
  expect(pickedPayment(paid('CASH'), mealCard, noMultinet)).toEqual(sodexo);
  // Without settings the pick names MULTINET. `takenPayment` then finds that brand disabled,
  // clears it and picks again, which gives SODEXO.
  const early = pickedPayment(paid('CASH'), mealCard, null);
  expect(takenPayment(early, 'PICKUP', noMultinet)).toEqual(sodexo);
});

test('the current payment is always in the list', () => {
  const keys = (current: Payment, kept: Payment | null) =>
    shownPayments(current, 'PICKUP', noCash, kept).map(({ key }) => key);
  const offered = ['CARD_IN_STORE', 'MEAL_CARD', 'OTHER'];
  expect(keys(paid('CASH'), null)).toEqual(['CASH', ...offered]);
  // CARI is switched off but was how the order was paid, so it is offered in its usual place. The
  // current OTHER is in the list already, so nothing is put in front.
  expect(keys(paid('OTHER'), paid('CARI'))).toEqual(['CARD_IN_STORE', 'MEAL_CARD', 'CARI', 'OTHER']);
});
