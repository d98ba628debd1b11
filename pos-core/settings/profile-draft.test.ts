/*
 * Checks what a typed profile becomes: a patch, nothing to save, or one error for each wrong
 * field. Stored profiles are also read by looser rules.
 */
import { expect, test } from 'vitest';
import { checkProfileDraft, draftOfProfile, storedProfileSchema } from './profile-draft';

const saved = { name: 'Köz', phone: '0216 000 41 58', address: null, logoUrl: null };
/**
 * Fields start as text: the missing address is an empty string here, and must not turn up as a
 * change later.
 */
const draft = draftOfProfile(saved);

test.each([
  { name: 'only blanks around a name', changes: { name: ' Köz ' }, expected: { ok: true, patch: null } },
  { name: 'an emptied phone', changes: { phone: ' ' }, expected: { ok: true, patch: { phone: null } } },
  {
    name: 'no name, and a short phone',
    changes: { name: ' ', phone: '12-34' },
    expected: {
      ok: false,
      errors: { name: 'settings.profile.nameRequired', phone: 'settings.profile.phoneInvalid' },
    },
  },
  {
    name: 'a name too long',
    changes: { name: 'x'.repeat(81) },
    expected: { ok: false, errors: { name: 'settings.profile.nameTooLong' } },
  },
])('a profile with $name', ({ changes, expected }) => {
  // The patch holds just the fields that differ after trimming, and an emptied phone is sent as
  // null. Wrong fields are reported together, not one at a time.
  expect(checkProfileDraft(saved, { ...draft, ...changes })).toEqual(expected);
});

test('a profile that breaks the rules of today is still shown', () => {
  expect(storedProfileSchema.parse({ ...saved, phone: '12' })).toMatchObject({ name: 'Köz', phone: '12' });
});
