/*
 * Checks how lira amounts are read from typed text and written back, with amounts held in whole
 * kuruş.
 */
import { expect, test } from 'vitest';
import { kurusToText, parseLiraText, readLiraField } from './lira-text';

// "-0" must give a plain 0, since toBe tells it from negative zero. The last amount is too large
// for a safe integer.
test.each([
  ['12', 1200],
  ['12,5', 1250],
  ['12.50', 1250],
  ['0,05', 5],
  ['007', 700],
  [' 1 250 ', 125_000],
  ['-0', 0],
  ['-5', null],
  ['', null],
  ['12,', null],
  [',5', null],
  ['12,345', null],
  ['1.250,00', null],
  ['+5', null],
  ['12 TL', null],
  ['99999999999999999', null],
])('"%s" is read as %s', (text, kurus) => {
  expect(parseLiraText(text, false)).toBe(kurus);
});

// Dots count as grouping only when a comma with decimals follows, so "1.250" stays ambiguous and
// is refused.
test.each([
  ['9.900,00', 990_000],
  ['1.234.567,8', 123_456_780],
  ['12,5', 1250],
  ['1.250', null],
  ['1,250.00', null],
  ['12.34,50', null],
  ['1234.567,00', null],
  ['1.250,', null],
  ['-1.250,00', null],
])('a field reads "%s" as %s', (text, kurus) => {
  expect(readLiraField(text, false)).toBe(kurus);
});

test('a price change may lower the price', () => {
  expect(parseLiraText('-5', true)).toBe(-500);
});

test.each([
  [12_345, '123,45'],
  [0, '0,00'],
  [5, '0,05'],
  [-50, '-0,50'],
  [100_000_000, '1000000,00'],
])('%s kuruş is written as %s', (kurus, text) => {
  expect(kurusToText(kurus)).toBe(text);
});
