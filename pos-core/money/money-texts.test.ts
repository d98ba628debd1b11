/*
 * Checks money texts with a sign and shortened ones, in Turkish by default and in English.
 */
import { expect, test } from 'vitest';
import { minusMoney, shortMoney, signedMoney } from './money-texts';

test('amounts carry a real minus sign', () => {
  expect([minusMoney(-1250), minusMoney(0), minusMoney(1250)]).toEqual(['−₺12,50', '₺0,00', '₺12,50']);
  expect([signedMoney(-1250), signedMoney(0), signedMoney(1250)]).toEqual(['−₺12,50', '₺0,00', '+₺12,50']);
});

// The unit is chosen before rounding: 99,999 kuruş is still below a thousand lira and shows as
// "₺1000". A small negative amount keeps its minus even when it rounds to 0.
test.each([
  [0, '₺0', '₺0'],
  [-40, '−₺0', '−₺0'],
  [-4000, '−₺40', '−₺40'],
  [99_999, '₺1000', '₺1000'],
  [100_000, '₺1 bin', '₺1k'],
  [115_000, '₺1,2 bin', '₺1.2k'],
  [150_000, '₺1,5 bin', '₺1.5k'],
  [996_000, '₺10 bin', '₺10k'],
  [1_250_000, '₺13 bin', '₺13k'],
  [99_999_999, '₺1000 bin', '₺1000k'],
  [250_000_000, '₺2,5 mn', '₺2.5M'],
])('%d kuruş are short for "%s"', (kurus, tr, en) => {
  expect([shortMoney(kurus), shortMoney(kurus, 'en')]).toEqual([tr, en]);
});
