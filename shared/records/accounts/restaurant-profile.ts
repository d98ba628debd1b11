/*
 * Checks a restaurant's name, phone, address and logo, both as a whole profile and as a patch.
 * Both are built from the same fields, so a rule holds for either.
 */
import { digitsOf } from '@shared/domain/text/digits-of';
import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import * as z from 'zod';

export const RESTAURANT_NAME_MAX = 80;
export const RESTAURANT_PHONE_MAX = 30;
export const RESTAURANT_PHONE_MIN_DIGITS = 7;
export const RESTAURANT_ADDRESS_MAX = 300;
export const RESTAURANT_LOGO_URL_MAX = 2048;

const PHONE_CHARS = /^[0-9+()./\s-]+$/;
const PHONE_INVALID = 'restaurant.phone_invalid';

/**
 * Signs and spaces don't count: "555 00-01" has seven digits.
 */
const countDigits = (phone: string) => digitsOf(phone).length;
/**
 * Runs after the checks, which still need a text to look at.
 */
const blankToNull = (text: string) => text || null;

export const restaurantNameSchema = trimmedText(1, RESTAURANT_NAME_MAX);

// Printed as typed, so it may be written in any way that people write numbers.
export const restaurantPhoneSchema = trimmedText(0, RESTAURANT_PHONE_MAX)
  .refine((phone) => phone === '' || PHONE_CHARS.test(phone), PHONE_INVALID)
  .refine((phone) => phone === '' || countDigits(phone) >= RESTAURANT_PHONE_MIN_DIGITS, PHONE_INVALID)
  .transform(blankToNull)
  .nullable();

export const restaurantAddressSchema = trimmedText(0, RESTAURANT_ADDRESS_MAX)
  .transform(blankToNull)
  .nullable();

/**
 * Null stands for no logo. Both http and https pass, a path without a host does not.
 */
export const restaurantLogoUrlSchema = z
  .url({ protocol: z.regexes.httpProtocol })
  .max(RESTAURANT_LOGO_URL_MAX)
  .nullable();

const fields = {
  name: restaurantNameSchema,
  phone: restaurantPhoneSchema,
  address: restaurantAddressSchema,
  // Profiles that were stored before restaurants had logos lack it.
  logoUrl: restaurantLogoUrlSchema.optional(),
};

export const restaurantProfileSchema = z.object(fields);
export type RestaurantProfile = z.infer<typeof restaurantProfileSchema>;

/**
 * A blank phone has become null by the time `hasChanges` looks, and null counts as a change, so it
 * removes the number.
 */
export const restaurantProfilePatchSchema = z.object(fields).partial().refine(hasChanges, NOTHING_TO_UPDATE);
export type RestaurantProfilePatch = z.infer<typeof restaurantProfilePatchSchema>;
