/*
 * Checks how a typed number is formatted and when a sign-up counts as complete. Each row of the
 * second table changes at most one thing in a complete set, so a failing row names the rule that
 * broke.
 */
import { expect, test } from 'vitest';
import { formatTrMobile } from './mobile-number';
import { signupInput } from './signup-details';

test.each([
  ['+90 500 111 22 33', '500 111 22 33'],
  ['05001112233', '500 111 22 33'],
  ['5001112233999', '500 111 22 33'],
  ['5001', '500 1'],
  ['0', ''],
])('typed %s, the number reads "%s"', (typed, shown) => {
  expect(formatTrMobile(typed)).toBe(shown);
});

/**
 * Stands right at the lower limits: names of two letters and a password of eight characters. That
 * these are all spaces does no harm, since a password isn't trimmed; the spaces around the e-mail
 * are.
 */
const complete = {
  restaurantName: 'Çı',
  ownerName: 'Ay',
  phone: '500 111 22 33',
  email: ' ayse@example.com ',
  password: '        ',
  acceptTerms: true,
};

test.each([
  { what: 'everything', change: {}, isReady: true },
  { what: 'a landline', change: { phone: '212 111 22 33' }, isReady: true },
  { what: 'a relay number', change: { phone: '850 111 22 33' }, isReady: false },
  { what: 'nine digits', change: { phone: '500 111 22 3' }, isReady: false },
  { what: 'a name of one letter', change: { restaurantName: ' Ç ' }, isReady: false },
  { what: 'two @', change: { email: 'a@b@c.com' }, isReady: false },
  { what: 'no point behind the @', change: { email: 'a.b@c' }, isReady: false },
  { what: 'a short password', change: { password: '1234567' }, isReady: false },
  { what: 'terms not accepted', change: { acceptTerms: false }, isReady: false },
])('a sign-up with $what is ready: $isReady', ({ change, isReady }) => {
  expect(signupInput({ ...complete, ...change }) !== null).toBe(isReady);
});
