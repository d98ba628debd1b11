import { hasChanges } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import * as z from 'zod';
import { accountUsernameSchema, passwordSchema, staffRoleSchema } from './account-fields';

// An account signs in; its membership of one restaurant is a staff user there.

const EMPTY_PATCH = 'accounts.empty_patch';

const nameSchema = trimmedText(2, 60);

export const RESTAURANT_IDS_MAX = 50;
export const restaurantIdsSchema = z
  .array(trimmedText(1, 64))
  .min(1)
  .max(RESTAURANT_IDS_MAX)
  .transform((ids) => [...new Set(ids)]);

export const staffUserInputSchema = z.object({
  name: nameSchema,
  username: accountUsernameSchema,
  password: passwordSchema,
  role: staffRoleSchema,
  restaurantIds: restaurantIdsSchema,
});

const changeableFields = {
  name: nameSchema,
  role: staffRoleSchema,
  active: z.boolean(),
  password: passwordSchema,
};

export const staffUserPatchSchema = z
  .object({ ...changeableFields, restaurantIds: restaurantIdsSchema })
  .partial()
  .refine(hasChanges, EMPTY_PATCH);
export type StaffUserPatch = z.infer<typeof staffUserPatchSchema>;

export const restaurantRefSchema = z.object({ id: z.string(), name: z.string() });
export type RestaurantRef = z.infer<typeof restaurantRefSchema>;

const membershipSchema = z.object({
  id: z.string(),
  name: z.string(),
  username: z.string(),
  role: staffRoleSchema,
  active: z.boolean(),
  // An inactive account enters no restaurant at all.
  accountActive: z.boolean(),
  restaurants: z.array(restaurantRefSchema),
  createdAt: z.string(),
});

// `restaurants` names only those that the caller owns.
export const staffUserDtoSchema = membershipSchema.extend({
  isSelf: z.boolean(),
  // False while the account also works for another owner: its name and password are not the caller's to change.
  identityEditable: z.boolean(),
});
export type StaffUserDto = z.infer<typeof staffUserDtoSchema>;

// As the cloud's operator sees the people of a restaurant.
export const restaurantMemberDtoSchema = membershipSchema.extend({ accountId: z.string() });

// An existing account joins by its user name alone; a new one needs a name and a password too.
export const restaurantMemberInputSchema = z.object({
  username: accountUsernameSchema,
  role: staffRoleSchema,
  name: nameSchema.optional(),
  password: passwordSchema.optional(),
});

export const restaurantMemberPatchSchema = z
  .object(changeableFields)
  .partial()
  .refine(hasChanges, EMPTY_PATCH);
