/*
 * Pins what the formatters give for fixed input, above all where time zone, language or a missing
 * value changes the outcome. The instants are in UTC and expected three hours later, wherever the
 * tests run.
 */
import { expect, test } from 'vitest';
import {
  callerPhoneText,
  displayPhone,
  formatBusinessDay,
  formatClock,
  formatDate,
  formatDateTime,
  formatDayTime,
  formatShortTime,
  initialsOf,
  unreadBadgeLabel,
} from './format';

test.each([
  {
    instant: '2025-03-05T06:07:08Z',
    date: '05.03.2025',
    clock: '09:07:08',
    tr: '05.03 09:07',
    en: '05/03, 09:07',
  },
  // Istanbul is already in the new year; midnight is never "24".
  {
    instant: '2025-12-31T21:30:00Z',
    date: '01.01.2026',
    clock: '00:30:00',
    tr: '01.01 00:30',
    en: '01/01, 00:30',
  },
])('$instant is shown in Istanbul time', ({ instant, date, clock, tr, en }) => {
  expect(formatDate(instant, 'tr')).toBe(date);
  expect(formatDateTime(instant, { second: '2-digit' })).toBe(`${date} ${clock}`);
  expect(formatClock(instant, 'tr')).toBe(clock);
  expect(formatShortTime(instant, 'en')).toBe(clock.slice(0, 5));
  expect(formatDayTime(instant, 'tr')).toBe(tr);
  expect(formatDayTime(instant, 'en')).toBe(en);
  // German stands for the languages without a form of their own: they get the English one.
  expect(formatDayTime(instant, 'de')).toBe(en);
});

// A business day is a plain date, so no time zone may shift it.
test.each([
  ['2026-12-21', 'tr', '21.12.2026'],
  ['2026-12-21', 'en', '21/12/2026'],
  ['', 'tr', '—'],
  [null, 'tr', '—'],
])('the business day "%s" is written in "%s" as %s', (day, language, text) => {
  expect(formatBusinessDay(day, language)).toBe(text);
});

// Only the full +90 form is regrouped; a foreign number and a local one with its leading 0 come
// back untouched.
test.each([
  ['+905001112233', '0500 111 22 33'],
  ['+441632960000', '+441632960000'],
  ['05001112233', '05001112233'],
])('the number %s is shown as %s', (e164, shown) => {
  expect(displayPhone(e164)).toBe(shown);
});

// `e164` wins over `raw`, which is trimmed but not grouped. A masked number stays hidden even
// though `raw` holds digits.
test.each([
  [{ e164: '+905001112233', raw: '5001112233', isMasked: false }, '0500 111 22 33'],
  [{ e164: null, raw: ' 05001112233 ', isMasked: false }, '05001112233'],
  [{ e164: null, raw: '08501112233', isMasked: true }, null],
  [{ e164: null, raw: '  ', isMasked: false }, null],
])('a caller with %o shows %s', (phone, shown) => {
  expect(callerPhoneText(phone)).toBe(shown);
});

// Capitals follow Turkish rules, "i" to "İ" and "ı" to "I", and an emoji counts as one letter
// although it takes two code units in a string.
test.each([
  ['  ikinci   bahar lokantası ', 'İB'],
  ['şef', 'Ş'],
  ['🍕 ılgaz', '🍕I'],
  ['  ', ''],
])('the initials of "%s" are "%s"', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test.each([
  [null, null],
  [0, null],
  [-3, null],
  [99, '99'],
  [100, '99+'],
])('%s unread show as %s', (count, label) => {
  expect(unreadBadgeLabel(count)).toBe(label);
});
