import { trimmedText } from '@shared/fields/texts';
import * as z from 'zod';
import { passwordSchema, typedPasswordSchema } from './account-fields';

// Administrators run the cloud itself and belong to no restaurant.

const username = trimmedText(0, 120).toLowerCase().pipe(z.email());

export const adminSetupInputSchema = z.object({
  name: trimmedText(2, 80),
  username,
  password: passwordSchema,
  // Stands in the cloud's own log, so that no stranger creates the first account.
  setupCode: trimmedText(6, 200),
});

export const adminLoginInputSchema = z.object({ username, password: typedPasswordSchema });

export const adminStatusDtoSchema = z.object({ hasAdmins: z.boolean() });

export const adminSessionDtoSchema = z.object({
  token: z.string(),
  expiresAt: z.string(),
  name: z.string(),
  username: z.string(),
});
