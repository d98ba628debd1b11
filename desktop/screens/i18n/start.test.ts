/*
 * Tests the texts through the real i18next instance and the real catalogues, not through mocks.
 * The tests cover how values are put in, plural forms, re-rendering when the language changes,
 * equal shape of both catalogues, and the key types. They share one global language, which is why
 * it is set before each test.
 */
import { act, renderHook } from '@testing-library/react';
import i18next from 'i18next';
import { useTranslation } from 'react-i18next';
import { beforeEach, expect, test } from 'vitest';
import { en, tr } from './catalogues';
import { speak } from './start';

// Returning the promise makes vitest wait for the switch; without the reset, a test that ends in
// English would leak into the next.
beforeEach(() => speak('tr'));

// The names imitate syntax with a meaning elsewhere: a replacement pattern of `String.replace`, an
// i18next placeholder, an i18next nested lookup and HTML.
test.each(['$&', '{{count}}', '$t(common.save)', '<b>Ali</b>'])(
  'a name typed as %s is shown as typed',
  (name) => {
    expect(i18next.t('printStation.printingBy', { name, where: '' })).toBe(
      `${name} istedi — adisyon basılıyor`,
    );
  },
);

test('an English count takes its plural form, a Turkish one stays singular', async () => {
  expect(i18next.t('launcher.liveOrders', { count: 3 })).toBe('3 aktif sipariş');
  await speak('en');
  // English uses the plural for 0 as well, so only 1 takes `_one`.
  expect([0, 1, 2].map((count) => i18next.t('launcher.liveOrders', { count }))).toEqual([
    '0 active orders',
    '1 active order',
    '2 active orders',
  ]);
});

test('what is on screen follows the language', async () => {
  const { result } = renderHook(useTranslation);
  // Reads `result.current` afresh at each call; a value kept from before the switch would still
  // show Turkish.
  const spoken = () => [result.current.i18n.language, result.current.t('common.cancel')];
  expect(spoken()).toEqual(['tr', 'Vazgeç']);
  // `act` lets the re-render finish before the next check.
  await act(() => speak('en'));
  expect(spoken()).toEqual(['en', 'Cancel']);
});

test('corresponding texts have the same placeholders', () => {
  // Flattens a catalogue to pairs of path and text. Lists are walked by index, so a list item gets
  // a path like `reports.heatmap.days.6`.
  const texts = (tree: object, path = ''): [string, string][] =>
    Object.entries(tree).flatMap(([key, value]) =>
      typeof value === 'string' ? [[`${path}${key}`, value]] : texts(value, `${path}${key}.`),
    );
  // Gives the distinct placeholder names in sorted order, so word order and repetition may differ
  // between languages. `match` gives null for a text without any, and a Set made from null is
  // empty.
  const placeholders = (text = '') => [...new Set(text.match(/\{\{\w+\}\}/g))].sort().join();
  const english = new Map(texts(en));
  // Compares arrays, so the keys must also stand in the same order in both languages.
  expect([...english.keys()]).toEqual(texts(tr).map(([key]) => key));
  const different = texts(tr).filter(([key, text]) => placeholders(text) !== placeholders(english.get(key)));
  expect(different).toEqual([]);
});

// The directive below fails the type check if the wrong key is ever accepted; at run time i18next
// just returns the key.
test('the compiler refuses a key without a text', () => {
  const { t } = renderHook(useTranslation).result.current;
  // @ts-expect-error
  expect(t('home.newOrdr')).toBe('home.newOrdr');
  expect(t('home.newOrder')).toBe('Yeni Sipariş');
  expect(t('integrations.help.steps.GETIR', { returnObjects: true })).toHaveLength(3);
  // A list accepts any number as its index type, so this key compiles without a check against the
  // list's length.
  expect(t(`reports.heatmap.days.${6}`)).toBe('Paz');
});
