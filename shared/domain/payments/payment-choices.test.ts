/*
 * Checks which ways of paying a picker offers under given restaurant settings, for orders, table
 * bills and the ordering page. The cases start from settings with nothing switched off and change
 * only what they are about. Order matters throughout, since the results are compared as lists in
 * the sequence the picker shows.
 */
import { describe, expect, test } from 'vitest';
import {
  choiceFromKey,
  enabledPaymentMethods,
  onlinePaymentChoices,
  type PaymentSwitches,
  paymentChoices,
  paymentMethodsFor,
} from './payment-choices';
import { type CustomPaymentMethod, TABLE_PAYMENT_METHODS } from './payment-methods';

/**
 * All methods made here share one id, which does no harm because choices are built and compared by
 * name.
 */
const custom = (name: string, change: Partial<CustomPaymentMethod> = {}): CustomPaymentMethod => ({
  id: '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12',
  name,
  scope: 'BOTH',
  active: true,
  icon: 'wallet',
  ...change,
});

const settings = (change: Partial<NonNullable<PaymentSwitches>> = {}): PaymentSwitches => ({
  disabledPaymentMethods: [],
  removedPaymentMethods: [],
  disabledMealCardBrands: [],
  removedMealCardBrands: [],
  customPaymentMethods: [],
  ...change,
});

test.each([
  { fulfilment: 'DELIVERY', methods: ['CASH', 'CARD_AT_DOOR', 'MEAL_CARD', 'CARI', 'OTHER'] },
  { fulfilment: 'PICKUP', methods: ['CASH', 'CARD_IN_STORE', 'MEAL_CARD', 'CARI', 'OTHER'] },
] as const)('a card is read where the customer pays: $fulfilment', ({ fulfilment, methods }) => {
  expect(paymentMethodsFor(fulfilment)).toEqual(methods);
});

describe('methods that are switched off', () => {
  // One method is disabled and the other removed, as both lists have to take a method off the
  // offer.
  const off = settings({ disabledPaymentMethods: ['CASH'], removedPaymentMethods: ['CARI'] });

  // In the second case CARI stays although it is removed, and the list isn't refilled with CASH,
  // because something is still left. In the third nothing is left, so the whole list returns.
  test.each([
    { name: 'are not offered', from: ['CASH', 'MEAL_CARD', 'CARI'], keep: null, offered: ['MEAL_CARD'] },
    {
      name: 'stay in their place on an order paid with them',
      from: ['CASH', 'MEAL_CARD', 'CARI'],
      keep: 'CARI',
      offered: ['MEAL_CARD', 'CARI'],
    },
    {
      name: 'come back when nothing else is left',
      from: ['CASH', 'CARI'],
      keep: null,
      offered: ['CASH', 'CARI'],
    },
  ] as const)('$name', ({ from, keep, offered }) => {
    expect(enabledPaymentMethods(from, off, keep)).toEqual(offered);
  });
});

describe("the restaurant's own methods", () => {
  const own = [
    custom('Hediye çeki'),
    custom('Kapora', { scope: 'TABLE' }),
    custom('Havale', { scope: 'DELIVERY' }),
    custom('Eski kart', { active: false }),
  ];
  // Keys alone are compared: they carry the method and the name, and their order is the order on
  // screen.
  const keys = (...given: Parameters<typeof paymentChoices>) =>
    paymentChoices(...given).map(({ key }) => key);

  // "Eski kart" is inactive and appears nowhere. "Kapora" belongs to table bills and "Havale" to
  // other orders, so each shows up in one context only, while "Hediye çeki" applies to both.
  test.each([
    {
      name: 'stand before "other" on a table bill',
      switches: settings({ customPaymentMethods: own }),
      context: 'table',
      expected: ['CASH', 'OTHER:Hediye çeki', 'OTHER:Kapora', 'OTHER'],
    },
    {
      name: 'stand last when "other" is off',
      switches: settings({ customPaymentMethods: own, disabledPaymentMethods: ['OTHER'] }),
      context: 'order',
      expected: ['CASH', 'OTHER:Hediye çeki', 'OTHER:Havale'],
    },
    {
      name: 'are unknown while the settings load',
      switches: null,
      context: 'order',
      expected: ['CASH', 'OTHER'],
    },
  ] as const)('$name', ({ switches, context, expected }) => {
    expect(keys(['CASH', 'OTHER'], switches, context)).toEqual(expected);
  });

  // "Eski ad" is no longer among the settings, so it is put in front. "Hediye çeki" is still
  // offered and must not appear twice. An empty label counts as none, and plain OTHER already
  // covers it.
  test.each([
    { label: 'Eski ad', expected: ['OTHER:Eski ad', 'CASH', 'OTHER:Hediye çeki', 'OTHER'] },
    { label: 'Hediye çeki', expected: ['CASH', 'OTHER:Hediye çeki', 'OTHER'] },
    { label: '', expected: ['CASH', 'OTHER:Hediye çeki', 'OTHER'] },
  ])('an order paid with "$label" can keep it', ({ label, expected }) => {
    const switches = settings({ customPaymentMethods: [custom('Hediye çeki')] });
    expect(keys(['CASH', 'OTHER'], switches, 'order', { method: 'OTHER', label })).toEqual(expected);
  });
});

test('a picked choice is read back, also one that is gone', () => {
  const choices = paymentChoices(
    TABLE_PAYMENT_METHODS,
    settings({ customPaymentMethods: [custom('Kapora')] }),
    'table',
  );

  expect(choiceFromKey('OTHER:Kapora', choices)).toEqual({
    key: 'OTHER:Kapora',
    method: 'OTHER',
    label: 'Kapora',
  });
  // Table bills don't offer CARD_AT_DOOR, so the lookup finds nothing and the key itself is taken
  // as the method.
  expect(choiceFromKey('CARD_AT_DOOR', choices)).toEqual({
    key: 'CARD_AT_DOOR',
    method: 'CARD_AT_DOOR',
    label: null,
  });
});

describe('the ordering page', () => {
  test('offers meal cards only while a brand is taken', () => {
    // Disabled and removed brands together leave only OTHER, and one brand is enough to keep meal
    // cards on offer. The exclamation mark is needed because the type also allows null.
    const allButOne = settings({
      disabledMealCardBrands: ['MULTINET', 'SODEXO', 'EDENRED', 'SETCARD'],
      removedMealCardBrands: ['TICKET', 'METROPOL', 'TOKENFLEX'],
    })!;
    const none = {
      ...allButOne,
      removedMealCardBrands: [...allButOne.removedMealCardBrands, 'OTHER' as const],
    };
    const labels = (switches: PaymentSwitches) =>
      onlinePaymentChoices(switches, 'PICKUP').map(({ label }) => label);

    expect(labels(allButOne)).toEqual(['Nakit', 'Kart (Kasada)', 'Yemek Kartı']);
    expect(labels(none)).toEqual(['Nakit', 'Kart (Kasada)']);
  });

  test('may be left without any payment', () => {
    // Every built-in method for delivery is off. "Havale" doesn't help, since the ordering page
    // leaves the restaurant's own methods out, and here the full list doesn't come back as it does
    // in the other pickers.
    const switches = settings({
      disabledPaymentMethods: ['CASH', 'CARD_AT_DOOR', 'MEAL_CARD'],
      customPaymentMethods: [custom('Havale')],
    });
    expect(onlinePaymentChoices(switches, 'DELIVERY')).toEqual([]);
  });
});
