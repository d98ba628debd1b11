import { expect, test } from 'vitest';
import { mapForPrinter, wrapToWidth } from './printer-text';

test.each([
  ['₺120,50', 'TL120,50'],
  ['“Acılı” – Ali’nin…', '"Acılı" - Ali\'nin...'],
  ['Kat 2 • Kapı\u00a07', 'Kat 2 · Kapı 7'],
  ['Kapı 3️⃣', 'Kapı 3'],
  ['Teşekkürler 🙏🏽 usta 👨‍👩‍👧 ', 'Teşekkürler usta'],
  ['    🌶️ acılı', '    acılı'],
  ['🇹🇷', ''],
  ['Gülşah Öztürk, İğdır'.normalize('NFD'), 'Gülşah Öztürk, İğdır'],
  ['Dvořák, Ýr, Nguyễn, i̇zmir', 'Dvorák, Yr, Nguyen, izmir'],
  ['Cola® © 2026', 'Cola® © 2026'],
])('%j prints as %j', (typed, printed) => {
  expect(mapForPrinter(typed)).toBe(printed);
});

test('a text of mere blanks holds nothing up', () => {
  const before = process.cpuUsage();
  expect(mapForPrinter(`Kapı 7${' '.repeat(20_000)}– zil bozuk`)).toMatch(/^Kapı 7 +- zil bozuk$/);
  expect(process.cpuUsage(before).user).toBeLessThan(500_000);
});

test.each([
  { text: ' \n\t ', width: 10, lines: [] },
  { text: ' Bol  lavaşlı\nAdana dürüm ', width: 12, lines: ['Bol lavaşlı', 'Adana dürüm'] },
  {
    text: 've Muvaffakiyetsizleştiricil et',
    width: 10,
    lines: ['ve', 'Muvaffakiy', 'etsizleşti', 'ricil et'],
  },
  { text: 'Adana dürüm', width: 10.9, lines: ['Adana', 'dürüm'] },
  { text: 'abc', width: 0, lines: ['a', 'b', 'c'] },
])('$text in $width columns', ({ text, width, lines }) => {
  expect(wrapToWidth(text, width)).toEqual(lines);
});
