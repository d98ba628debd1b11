/*
 * Moves a restaurant's profile between its stored shape and the text fields of a form. A stored
 * profile becomes a draft of plain strings; checking the draft gives either error texts by field
 * or a patch with what differs from the saved profile. The same schema does the checking and the
 * tidying, so the comparison works on its output and not on the typed text.
 */
import type { TextKey } from '@core/translate';
import {
  RESTAURANT_NAME_MAX,
  type RestaurantProfile,
  type RestaurantProfilePatch,
  restaurantProfileSchema,
} from '@shared/records/accounts/restaurant-profile';
import * as z from 'zod';

export const PROFILE_FIELDS = ['name', 'phone', 'address'] as const;
export type ProfileField = (typeof PROFILE_FIELDS)[number];
export type ProfileDraft = Record<ProfileField, string>;
export type ProfileErrors = Partial<Record<ProfileField, TextKey>>;

export const EMPTY_DRAFT: ProfileDraft = { name: '', phone: '', address: '' };

export const draftOfProfile = ({ name, phone, address }: RestaurantProfile): ProfileDraft => ({
  name,
  phone: phone ?? '',
  address: address ?? '',
});

// One that was stored before today's rules is shown all the same.
export const storedProfileSchema = restaurantProfileSchema.or(
  z.object({
    name: z.string(),
    phone: z.string().nullable(),
    address: z.string().nullable(),
    logoUrl: z.string().nullable().optional().catch(undefined),
  }),
) as z.ZodType<RestaurantProfile>;

/**
 * Expects a field that has failed already. Only a name has two texts: 81 blanks count as missing,
 * not as too long, because the length is taken after trimming.
 */
function errorOf(field: ProfileField, draft: ProfileDraft): TextKey {
  if (field === 'phone') return 'settings.profile.phoneInvalid';
  if (field === 'address') return 'settings.profile.addressTooLong';
  return draft.name.trim().length > RESTAURANT_NAME_MAX
    ? 'settings.profile.nameTooLong'
    : 'settings.profile.nameRequired';
}

// What is wrong, or what has changed; null when that is nothing.
export function checkProfileDraft(
  saved: RestaurantProfile,
  draft: ProfileDraft,
): { ok: false; errors: ProfileErrors } | { ok: true; patch: RestaurantProfilePatch | null } {
  // The draft has no logo, so the logo is left out of the check and can't get into the patch.
  const parsed = restaurantProfileSchema.omit({ logoUrl: true }).safeParse(draft);
  if (!parsed.success) {
    // A field with several issues is listed once.
    const wrong = PROFILE_FIELDS.filter((field) => parsed.error.issues.some(({ path }) => path[0] === field));
    return { ok: false, errors: Object.fromEntries(wrong.map((field) => [field, errorOf(field, draft)])) };
  }
  // Compares the parsed values: " Köz " comes out as "Köz" and is no change, and a blank phone
  // equals a stored null.
  const changed = PROFILE_FIELDS.filter((field) => parsed.data[field] !== saved[field]);
  const patch = Object.fromEntries(changed.map((field) => [field, parsed.data[field]]));
  return { ok: true, patch: changed.length > 0 ? patch : null };
}
