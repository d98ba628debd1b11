/*
 * Pins how the account schemas clean and refuse input: user names are trimmed and lower-cased,
 * restaurant ids lose their duplicates, and a patch without any change is an error.
 */
import { expect, test } from 'vitest';
import { accountUsernameSchema } from './account-fields';
import { restaurantIdsSchema, staffUserPatchSchema } from './staff-users';

test.each([
  { typed: ' Ayse.Kasa@Deniz.example ', stored: 'ayse.kasa@deniz.example' },
  { typed: '7gun', stored: '7gun' },
  { typed: 'a'.repeat(64), stored: 'a'.repeat(64) },
  { typed: 'a'.repeat(65), stored: null },
  { typed: 'ay', stored: null },
  { typed: '-ayse', stored: null },
  { typed: 'ayse kasa', stored: null },
  { typed: 'ayşe', stored: null },
])('the user name "$typed" is kept as $stored', ({ typed, stored }) => {
  // A refused name leaves `data` undefined, so the default turns that into the null which the
  // table expects.
  const { data = null, error } = accountUsernameSchema.safeParse(typed);
  expect(data).toBe(stored);
  expect(error?.issues.map(({ message }) => message)).toEqual(
    stored === null ? ['accounts.invalid_username'] : undefined,
  );
});

test('a user joins each restaurant once', () => {
  expect(restaurantIdsSchema.parse(['moda', ' kadikoy ', 'moda'])).toEqual(['moda', 'kadikoy']);
  expect(restaurantIdsSchema.safeParse([]).success).toBe(false);
  // The length is checked before duplicates go: 51 times 'moda' would shrink to one id, yet is
  // refused.
  expect(restaurantIdsSchema.safeParse(Array(51).fill('moda')).success).toBe(false);
});

test('a change of a user changes something', () => {
  expect(staffUserPatchSchema.parse({ active: false })).toEqual({ active: false });
  expect(staffUserPatchSchema.safeParse({}).error?.issues).toMatchObject([
    { message: 'accounts.empty_patch' },
  ]);
});
