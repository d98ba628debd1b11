import { expect, test } from 'vitest';
import {
  minusMoney,
  percentDelta,
  sharePercent,
  shortMoney,
  signedMoney,
  signedPercent,
} from './money-texts';

test('amounts carry a real minus sign', () => {
  expect([minusMoney(-1250), minusMoney(0), minusMoney(1250)]).toEqual(['−₺12,50', '₺0,00', '₺12,50']);
  expect([signedMoney(-1250), signedMoney(0), signedMoney(1250)]).toEqual(['−₺12,50', '₺0,00', '+₺12,50']);
});

test.each([
  [150, 100, 50],
  [50, -100, 150],
  [5, 0, null],
  // Halves go upward: 2.5 % and −2.5 %.
  [205, 200, 3],
  [195, 200, -2],
  [999, 1000, 0],
])('%d after %d is a change of %o %%', (current, previous, percent) => {
  expect(percentDelta(current, previous)).toBe(percent);
});

test.each([
  [1, 3, 33],
  [2, 3, 67],
  [-1, 4, -25],
  [5, 0, null],
])('%d of %d is %o %%', (part, whole, percent) => {
  expect(sharePercent(part, whole)).toBe(percent);
});

test('the percent sign stands where the language puts it', () => {
  expect([-7, 0, 12].map((delta) => signedPercent(delta, 'tr'))).toEqual(['−%7', '%0', '+%12']);
  expect([-7, 0, 12].map((delta) => signedPercent(delta, 'en'))).toEqual(['−7%', '0%', '+12%']);
});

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
