/*
 * Pins down the pure text helpers of the address field with tables of input and expected output:
 * whether an edit still belongs to its map pick, how street spellings fold together, and how
 * request paths are built. The last table covers telling a phone number from other search text.
 */
import { expect, test } from 'vitest';
import { autocompletePath, editKeepsPick, foldStreet, placePath, withPlaceName } from './address-search';
import { looksLikePhone } from './phone-query';

test.each([
  ['İstasyon Cd. No 5', 'İstasyon  Cd. No 5 Daire 3', true],
  ['İstasyon Cd.', 'İstasyon Sk.', false],
  ['  ', 'İstasyon Cd.', false],
  [null, 'İstasyon Cd.', false],
])('"%s" edited to "%s" keeps its place on the map: %s', (picked, text, keeps) => {
  expect(editKeepsPick(picked, text)).toBe(keeps);
});

test.each([
  ['istasyon cd', ['İstasyon Caddesi', 'İSTASYON CAD.', ' istasyon cd']],
  ['okul sk no 4', ['Okul Sokağı No:4', 'OKUL SOKAĞI, No 4', 'Okul Sk. No 4']],
  ['cumhuriyet blv', ['Cumhuriyet Bulvarı', 'Cumhuriyet Blv.']],
  ['cadı mahşer', ['Cadı Mahşer']],
])('"%s" is how %j compare', (folded, spellings) => {
  // A set of one value proves that the spellings fold alike. Only whole words are shortened, so
  // "cadı" keeps its letters although it begins with "cad".
  expect(new Set(spellings.map(foldStreet))).toEqual(new Set([folded]));
});

test.each([
  ['Okul Sokağı', 'Okul Sk. No 4, Merkez', 'Okul Sk. No 4, Merkez'],
  ['Kardeşler Pide ', 'Okul Sk. No 4, Merkez', 'Kardeşler Pide, Okul Sk. No 4, Merkez'],
  ['', 'Okul Sk. No 4', 'Okul Sk. No 4'],
  ['Kardeşler Pide', ' ', 'Kardeşler Pide'],
])('the place "%s" at "%s" is written "%s"', (name, formatted, text) => {
  expect(withPlaceName(name, formatted)).toBe(text);
});

test('what was typed travels whole inside the path', () => {
  expect(autocompletePath(' a ', 's')).toBeNull();
  expect(autocompletePath(' Taş & Ev ', 's/1')).toBe(
    '/maps/autocomplete?q=Ta%C5%9F%20%26%20Ev&session=s%2F1',
  );
  // The emoji takes two UTF-16 units, so the cut at 200 leaves its first half. That half has to
  // go, because encodeURIComponent throws on a lone surrogate.
  expect(autocompletePath(`${'a'.repeat(199)}🍕`, 's')).toBe(
    `/maps/autocomplete?q=${'a'.repeat(199)}&session=s`,
  );
  expect(placePath('../x?', 's')).toBe('/maps/place/..%2Fx%3F?session=s');
});

test.each([
  ['+90 (590) 000-11-22', true],
  [' 0590.000.11 ', true],
  ['590 00', false],
  ['0590abc1122', false],
  ['', false],
])('"%s" looks like a phone number: %s', (query, isPhone) => {
  expect(looksLikePhone(query)).toBe(isPhone);
});
