/*
 * Checks rounding, decimal marks and the place of the percent sign in Turkish and English texts.
 */
import { expect, test } from 'vitest';
import { formatDecimal, formatDistance, formatPercent } from './figure-texts';

test.each([
  { meters: null, tr: '—', en: '—' },
  { meters: 850, tr: '850 m', en: '850 m' },
  { meters: 999, tr: '999 m', en: '999 m' },
  { meters: 1000, tr: '1 km', en: '1 km' },
  { meters: 1150, tr: '1,2 km', en: '1.2 km' },
  { meters: 1250, tr: '1,3 km', en: '1.3 km' },
])('$meters metres read $tr', ({ meters, tr, en }) => {
  expect([formatDistance(meters, 'tr'), formatDistance(meters, 'en')]).toEqual([tr, en]);
});

// 0.04 is 0 with one decimal, so a second is tried; 0.0004 is still 0 with three and reads "0".
test.each([
  [0, '0'],
  [4, '4'],
  [100, '100'],
  [12.34, '12,3'],
  [1234.56, '1234,6'],
  [0.04, '0,04'],
  [0.004, '0,004'],
  [0.0004, '0'],
])('%d reads %s', (value, text) => {
  expect(formatDecimal(value, 'tr')).toBe(text);
});

test('the percent sign stands where the language puts it', () => {
  expect([formatPercent(12.5, 'tr'), formatPercent(12.5, 'en')]).toEqual(['%12,5', '12.5%']);
});
