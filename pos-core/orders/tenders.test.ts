/*
 * Checks how a payment changes while staff enter it, what of it is sent, the change for cash and
 * the name it is shown by. One cash draft is the base for the others.
 */
import { expect, test } from 'vitest';
import { paymentDetailLabel, paymentRowLabel } from './payment-labels';
import { changeDue, toTenderPart, withTenderMethod } from './tenders';

const cash = { method: 'CASH', amountKurus: 3_000, mealCardBrand: null, label: null } as const;

test('a payment carries only what belongs to its method', () => {
  // The draft has no brand yet, so it gets the first one that is taken with null as the switches.
  const mealCard = withTenderMethod(cash, 'MEAL_CARD', null);
  expect(toTenderPart(mealCard)).toEqual({
    method: 'MEAL_CARD',
    amountKurus: 3_000,
    mealCardBrand: 'MULTINET',
  });
  // A brand that was chosen already survives choosing the method again.
  expect(withTenderMethod({ ...mealCard, mealCardBrand: 'SODEXO' }, 'MEAL_CARD', null).mealCardBrand).toBe(
    'SODEXO',
  );
  expect(withTenderMethod(mealCard, 'CASH', null)).toEqual(cash);
  // Brand and label may linger in a draft; they are left out when the part is built.
  expect(toTenderPart({ ...cash, mealCardBrand: 'SODEXO', label: 'Veresiye' })).toEqual({
    method: 'CASH',
    amountKurus: 3_000,
  });
  expect(toTenderPart({ ...cash, method: 'OTHER', label: 'Hediye çeki' })).toEqual({
    method: 'OTHER',
    amountKurus: 3_000,
    paymentLabel: 'Hediye çeki',
  });
});

test.each([
  { givenKurus: 5_000, changeKurus: 2_000 },
  { givenKurus: 2_500, changeKurus: 0 },
])('$givenKurus kuruş for a bill that is partly paid by card', ({ givenKurus, changeKurus }) => {
  // The 2000 by card don't count, so cash due is 3000: 5000 gives 2000 back, and 2500 gives 0
  // rather than −500.
  const parts = [cash, { method: 'CARD_IN_STORE', amountKurus: 2_000 } as const];
  expect(changeDue(parts, givenKurus)).toEqual({ cashDueKurus: 3_000, changeKurus });
});

test('a payment is named by the restaurant, by its method, or by its card', () => {
  // Returns the key itself, so the expected texts show which keys were asked for.
  const t = (key: string) => key;
  expect(paymentDetailLabel(t, 'OTHER', null, 'Hediye çeki')).toBe('Hediye çeki');
  expect(paymentDetailLabel(t, 'OTHER', null, '')).toBe('paymentMethod.OTHER');
  expect(paymentDetailLabel(t, 'MEAL_CARD', 'SODEXO')).toBe('paymentMethod.MEAL_CARD · mealCardBrand.SODEXO');
  expect(paymentDetailLabel(t, 'MEAL_CARD', null)).toBe('paymentMethod.MEAL_CARD');
  // A label counts only for OTHER; with cash it is ignored.
  expect(paymentRowLabel(t, { paymentMethod: 'CASH', paymentLabel: 'Hediye çeki' })).toBe(
    'paymentMethod.CASH',
  );
});
