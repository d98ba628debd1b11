/*
 * Tries the checks of a restaurant's profile: which phones and logos pass, what is stored for
 * them, and when a patch counts as a change.
 */
import { expect, test } from 'vitest';
import {
  restaurantLogoUrlSchema,
  restaurantPhoneSchema,
  restaurantProfilePatchSchema,
} from './restaurant-profile';

// The second number has exactly the seven digits required. Blank input ends up as null, never as
// an empty text.
test.each([
  { typed: ' +90 (216) 555.00-01/2 ', stored: '+90 (216) 555.00-01/2' },
  { typed: '555 00 01', stored: '555 00 01' },
  { typed: '   ', stored: null },
  { typed: null, stored: null },
])('the phone "$typed" is kept as $stored', ({ typed, stored }) => {
  expect(restaurantPhoneSchema.parse(typed)).toBe(stored);
});

// Each case breaks one rule: six digits, letters among enough digits, and 31 characters.
test.each([
  { typed: '555 00 0', message: 'restaurant.phone_invalid' },
  { typed: '0216 555 00 01 dahili 2', message: 'restaurant.phone_invalid' },
  { typed: '1'.repeat(31), message: expect.stringContaining('30') },
])('the phone "$typed" is refused', ({ typed, message }) => {
  expect(restaurantPhoneSchema.safeParse(typed).error?.issues).toMatchObject([{ message }]);
});

test('a logo is a page address', () => {
  const accepted = (url: string) => restaurantLogoUrlSchema.safeParse(url).success;

  expect(accepted('https://cdn.example.com/logo.png')).toBe(true);
  expect(accepted('ftp://cdn.example.com/logo.png')).toBe(false);
  expect(accepted('/logo.png')).toBe(false);
  // 24 characters before the x's make 2072, over the limit of 2048.
  expect(accepted(`https://cdn.example.com/${'x'.repeat(2048)}`)).toBe(false);
});

test('a change of the profile changes something, be it only to take the logo away', () => {
  expect(restaurantProfilePatchSchema.parse({ logoUrl: null })).toEqual({ logoUrl: null });
  // The unknown key is dropped first, which leaves an empty patch.
  expect(restaurantProfilePatchSchema.safeParse({ slogan: 'Afiyet olsun' }).error?.issues).toMatchObject([
    { message: 'Nothing to update' },
  ]);
});
