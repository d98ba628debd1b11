import * as z from 'zod';
import { ACCOUNT_PASSWORD_MAX, ACCOUNT_PASSWORD_MIN } from './password-length';

// Owners may do everything; staff what the owner leaves open to them.
export const STAFF_ROLES = ['OWNER', 'STAFF'] as const;
export type StaffRole = (typeof STAFF_ROLES)[number];
export const staffRoleSchema = z.enum(STAFF_ROLES);

export const ACCOUNT_USERNAME_RE = /^[a-z0-9][a-z0-9._@+-]{2,63}$/;
export const accountUsernameSchema = z
  .string()
  .trim()
  .toLowerCase()
  .regex(ACCOUNT_USERNAME_RE, 'accounts.invalid_username');

// White space belongs to a password.
export const passwordSchema = z.string().min(ACCOUNT_PASSWORD_MIN).max(ACCOUNT_PASSWORD_MAX);

// At sign-in only the cloud says whether it is the right one.
export const typedPasswordSchema = z.string().min(1).max(ACCOUNT_PASSWORD_MAX);
