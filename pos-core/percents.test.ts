/*
 * Pins down the rounding of percentages, the cases without an answer and the place of the sign in
 * Turkish and English.
 */
import { expect, test } from 'vitest';
import { percentDelta, sharePercent, signedPercent } from './percents';

test.each([
  [150, 100, 50],
  [50, -100, 150],
  [5, 0, null],
  // Halves go upward: 2.5 % and −2.5 %.
  [205, 200, 3],
  [195, 200, -2],
  [999, 1000, 0],
])('%d after %d is a change of %o %%', (current, previous, percent) => {
  // toBe tells −0 from 0, so 999 after 1000 also proves that the −0 of rounding is gone.
  expect(percentDelta(current, previous)).toBe(percent);
});

test.each([
  [1, 3, 33],
  [2, 3, 67],
  [-1, 4, -25],
  [29, 200, 14],
  [5, 0, null],
])('%d of %d is %o %%', (part, whole, percent) => {
  expect(sharePercent(part, whole)).toBe(percent);
});

test('the percent sign stands where the language puts it', () => {
  expect([-7, 0, 12].map((delta) => signedPercent(delta, 'tr'))).toEqual(['−%7', '%0', '+%12']);
  expect([-7, 0, 12].map((delta) => signedPercent(delta, 'en'))).toEqual(['−7%', '0%', '+12%']);
});
