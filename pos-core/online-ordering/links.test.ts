/*
 * Checks how typed phone numbers are read, how chat links are built and how remaining days are
 * counted.
 */
import { expect, test } from 'vitest';
import { daysLeft, linkPhoneE164, toE164Loose, waMeUrl } from './links';

// The 0850 number and the British one show the difference: a business may have them, a customer
// may not.
test.each([
  ['0555 000 00 00', '+905550000000', '+905550000000'],
  ['0090 555 000 00 00', null, '+905550000000'],
  ['905550000000', '+905550000000', '+905550000000'],
  ['+90 555 000 00', null, null],
  ['0850 222 33 44', null, '+908502223344'],
  ['+44 20 7946 0000', null, '+442079460000'],
  ['', null, null],
])('%s as a customer’s and as a business’s number', (typed, customer, business) => {
  expect([linkPhoneE164(typed), toE164Loose(typed)]).toEqual([customer, business]);
});

test('a chat link carries its text safely', () => {
  expect(waMeUrl('+905550000000', '')).toBe('https://wa.me/905550000000');
  expect(waMeUrl('+905550000000', 'Merhaba: a/b & c')).toMatch(/\?text=Merhaba%3A%20a%2Fb%20%26%20c$/);
});

// One millisecond left counts as a day; a past date and an unreadable one both give 0.
test('days left are begun ones, and never fewer than none', () => {
  const now = Date.parse('2026-12-23T10:00:00Z');
  expect(
    ['2026-12-23T10:00:00.001Z', '2026-12-20T10:00:00Z', 'soon'].map((end) => daysLeft(end, now)),
  ).toEqual([1, 0, 0]);
});
