/*
 * Checks how the portion mark at the start of a note is added, replaced or dropped, and how a
 * price is traced back to its portion.
 */
import { expect, test } from 'vitest';
import { portionOf, portionPrice, withPortionNote } from './portions';

test.each([
  { note: '1,5 porsiyon, acısız', factor: 1, rewritten: 'acısız' },
  { note: 'acısız', factor: 1.5, rewritten: '1,5 porsiyon, acısız' },
  { note: '1,5 porsiyon, acısız', factor: 1.5, rewritten: '1,5 porsiyon, acısız' },
  { note: '', factor: 1.5, rewritten: '1,5 porsiyon' },
  { note: '2 PORSIYON', factor: null, rewritten: '' },
  { note: '2 PORSİYON acısız', factor: null, rewritten: 'acısız' },
  { note: '2 porsiyonluk tabakta', factor: null, rewritten: '2 porsiyonluk tabakta' },
])('"$note" with factor $factor becomes "$rewritten"', ({ note, factor, rewritten }) => {
  expect(withPortionNote(note, factor)).toBe(rewritten);
});

test('a price tells which portion it stands for', () => {
  expect(portionPrice(333, 1.5)).toBe(500);
  // 333 × 1.5 is 499.5 and rounds to 500, so 500 is found again; 400 fits neither preset.
  expect([333, 500, 400].map((kurus) => portionOf(333, kurus))).toEqual([1, 1.5, null]);
  // At 0 both presets give 0, and the first one wins.
  expect(portionOf(0, 0)).toBe(1);
});
