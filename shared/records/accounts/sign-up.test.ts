/*
 * Tries sign-up, the administrators' sign-in, push tokens and one-time codes, mostly right at
 * their limits.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { adminLoginInputSchema } from './administrators';
import { authCodeInputSchema, pushTokenInputSchema, signupInputSchema } from './sign-up';

/**
 * Valid as it stands; the tests below overwrite single fields. The password is eight spaces, just
 * the minimum, and would fail if it were trimmed.
 */
const signup = {
  restaurantName: ' Deniz Lokantası ',
  ownerName: 'Ayşe Yılmaz',
  phone: '+905320000000',
  email: ' INFO@Deniz.example ',
  password: '        ',
  acceptTerms: true,
};

test('a restaurant signs up; its e-mail is tidied, its password is not', () => {
  expect(signupInputSchema.parse(signup)).toEqual({
    ...signup,
    restaurantName: 'Deniz Lokantası',
    email: 'info@deniz.example',
  });
});

test('a sign-up names every field that is wrong', () => {
  // " D " trims to one character, the address has 66 of 64 allowed, and the password has seven.
  const { error } = signupInputSchema.safeParse({
    ...signup,
    restaurantName: ' D ',
    email: `${'a'.repeat(52)}@deniz.example`,
    password: '1234567',
    acceptTerms: false,
    profile: { platforms: ['fax'] },
  });

  // Issues come in the order of the schema's fields, and a list entry is named by its index.
  expect(listIssues(error!).map(({ path }) => path)).toEqual([
    'restaurantName',
    'email',
    'password',
    'acceptTerms',
    'profile.platforms.0',
  ]);
});

test('an administrator may have a longer e-mail address than an owner', () => {
  // The same 66 characters pass here, where the limit is 120.
  const username = `${'a'.repeat(52)}@deniz.example`;
  expect(adminLoginInputSchema.parse({ username, password: 'x' }).username).toBe(username);
});

// The last case fails for its trailing space, as tokens are not trimmed.
test.each([
  { token: 'ExponentPushToken[aB3-_x]', accepted: true },
  { token: 'ExpoPushToken[aB3-_x]', accepted: true },
  { token: 'ExpoPushToken[aB3-_x', accepted: false },
  { token: 'ExpoPushToken[]', accepted: false },
  { token: 'ExpoPushToken[aB3-_x] ', accepted: false },
])('the push token "$token": $accepted', ({ token, accepted }) => {
  expect(pushTokenInputSchema.safeParse({ token }).success).toBe(accepted);
});

test('a one-time code is 43 characters that an address can carry', () => {
  const accepted = (code: string) => authCodeInputSchema.safeParse({ code }).success;

  // Six characters seven times and one more make 43.
  expect(accepted(`${'aZ09-_'.repeat(7)}x`)).toBe(true);
  expect(accepted('a'.repeat(44))).toBe(false);
  // The length is right here; the plus sign alone is refused.
  expect(accepted(`${'a'.repeat(42)}+`)).toBe(false);
});
