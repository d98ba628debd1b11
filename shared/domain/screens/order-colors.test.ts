/*
 * Checks that orderColor starts over after six colours, rounds fractions down and gives unusable
 * numbers the first colour.
 */
import { expect, test } from 'vitest';
import { orderColor } from './order-colors';

test.each([
  [1, '#3f8cff'],
  [6, '#9fd13a'],
  [7, '#3f8cff'],
  [8.9, '#22c1a3'],
  [0, '#3f8cff'],
  [-3, '#3f8cff'],
  [Number.NaN, '#3f8cff'],
  [undefined, '#3f8cff'],
])('order %s has the colour %s', (dailyNumber, color) => {
  expect(orderColor(dailyNumber)).toBe(color);
});
