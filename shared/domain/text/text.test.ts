/*
 * Tests the text helpers with input as people type or paste it: phone numbers, Turkish letters,
 * hidden characters, template values and texts that are too long. Many cases turn on how
 * JavaScript counts, since one visible letter or emoji can take several characters.
 */
import { expect, test } from 'vitest';
import { cutText } from './cut-text';
import { foldTr } from './fold-tr';
import { safeMultilineText, safeText, stripUnsafe, stripUnsafeMultiline } from './safe-text';
import { templateFirstName, templateParam } from './template-values';
import { normalizeTurkishPhone } from './turkish-phone';

/**
 * Both outcomes have no number to call; isMasked alone tells them apart.
 */
const MASKED = { e164: null, isMasked: true };
const UNUSABLE = { e164: null, isMasked: false };
const number = (e164: string) => ({ e164, isMasked: false });

test.each([
  ['0532 000 00 00', number('+905320000000')],
  [' +90 (532) 000-00-00 ', number('+905320000000')],
  ['90 532 000 00 00', number('+905320000000')],
  ['532 000 00 00', number('+905320000000')],
  ['0212 000 00 00', number('+902120000000')],
  ['0850 123 45 67', MASKED],
  ['+90 850 123 45 67', MASKED],
  ['+49 1512 3456789', MASKED],
  ['0800 123 45 67', UNUSABLE],
  ['444 1 444', UNUSABLE],
  ['0090 532 000 00 00', UNUSABLE],
  ['+90 532 000 00', UNUSABLE],
  ['  ', UNUSABLE],
])('phone number "%s"', (raw, expected) => {
  expect(normalizeTurkishPhone(raw)).toEqual({ raw, ...expected });
});

test.each([
  ['IĞDIR', 'igdir'],
  ['İstanbul Şişli Mah.', 'istanbul sisli mah'],
  ['Çağlayan/Kağıthane', 'caglayan kagithane'],
  ['--', ''],
])('"%s" is matched as "%s"', (text, folded) => {
  expect(foldTr(text)).toBe(folded);
});

test('hidden characters become spaces before the length counts', () => {
  const family = '👨\u200d👩\u200d👧';

  expect(stripUnsafe('Zili\tçalma\r\n\u200b\u202ebebek ')).toBe('Zili çalma bebek');
  expect(stripUnsafeMultiline(` Üst \t kat\r\n\r\n\n\n${family}\u200b \rson\n`)).toBe(
    `Üst kat\n\n${family}\nson`,
  );
  expect(safeText(1, 3).parse('\u0000 abc \n')).toBe('abc');
  // The zero-width space and the line break turn into spaces and are trimmed away, which leaves
  // nothing for a minimum of 1.
  expect(safeText(1, 3).safeParse('\u200b\n').success).toBe(false);
  expect(safeMultilineText(0, 3).safeParse('a\nbc').success).toBe(false);
});

test('a template value is one short line', () => {
  expect(templateParam(' \n', 'Müşterimiz')).toBe('Müşterimiz');
  expect(templateParam(undefined, 'Müşterimiz')).toBe('Müşterimiz');
  // 58 letters, one space for the whole gap and one b make exactly 60.
  expect(templateParam(`${'a'.repeat(58)}\n ${'b'.repeat(10)}`, '')).toBe(`${'a'.repeat(58)} b`);
  expect(templateParam('🍕'.repeat(70), '')).toBe('🍕'.repeat(60));
  expect(templateFirstName('  Ayşe   Yılmaz')).toBe('Ayşe');
  expect(templateFirstName(null)).toBe('');
});

test.each([
  ['Künefe', 6, 'Künefe'],
  ['Künefe', 4, 'Küne'],
  ['Pide 🍕', 6, 'Pide '],
  ['Pide 👩\u200d🍳', 9, 'Pide '],
  ['Cafe\u0301', 4, 'Caf'],
])('"%s" in %i characters is "%s"', (text, max, cut) => {
  // A cut inside a letter moves back to its start: the pizza fills positions 5 and 6, so a maximum
  // of 6 leaves the five characters before it.
  expect(cutText(text, max)).toBe(cut);
});
