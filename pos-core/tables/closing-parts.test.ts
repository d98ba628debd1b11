/*
 * Checks how the payments of a bill follow its price, what they leave over, and how the register's
 * payments are turned into such parts.
 */
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import type { FiscalTender } from '@shared/records/fiscal/fiscal-register';
import { expect, test } from 'vitest';
import { partsForDue, registerTenders, remainingKurus } from './closing-parts';

const cash = (amountKurus: number) => ({
  method: 'CASH' as const,
  amountKurus,
  mealCardBrand: null,
  label: null,
});

test('a single payment follows the price, several stay as they were typed', () => {
  expect(partsForDue([cash(14_000)], 10_000)).toEqual([cash(10_000)]);
  const two = [cash(9000), cash(5000)];
  // toBe asks for the same array, not just an equal one.
  expect(partsForDue(two, 10_000)).toBe(two);
  // Overpaid: 10,000 less 9,000 and 5,000 is below zero, and is not cut off at 0.
  expect(remainingKurus(10_000, two)).toBe(-4000);
});

test('what was paid at the register fits into six payments', () => {
  // Each amount is a different power of two, so a sum shows exactly which payments went into it.
  const tenders: FiscalTender[] = [
    { method: 'MEAL_CARD', amountKurus: 1 },
    { method: 'OTHER', paymentLabel: 'Havale', amountKurus: 2 },
    ...[4, 8, 16, 32, 64, 128].map((amountKurus): FiscalTender => ({ method: 'CASH', amountKurus })),
  ];
  const parts = registerTenders(tenders, null);
  // Eight payments become six: the last three are added up, and nothing is lost.
  expect(parts.map(({ amountKurus }) => amountKurus)).toEqual([1, 2, 4, 8, 16, 32 + 64 + 128]);
  expect(parts[0]).toMatchObject({ mealCardBrand: 'MULTINET', label: null });
  expect(parts[1]).toMatchObject({ mealCardBrand: null, label: 'Havale' });
  // With the first brand switched off, the meal card falls to the next one.
  const noMultinet = restaurantSettingsDtoSchema.parse({ disabledMealCardBrands: ['MULTINET'] });
  expect(registerTenders(tenders.slice(0, 2), noMultinet)).toMatchObject([{ mealCardBrand: 'SODEXO' }, {}]);
});
