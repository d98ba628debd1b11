import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { instant, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const courierListRowSchema = z.object({
  id: uuid,
  name: z.string(),
  // Couriers sign in with it.
  phone: z.string(),
  active: z.boolean(),
  deletedAt: instant.nullable().default(null),
  // Off, the courier's phone tells no positions.
  trackingEnabled: z.boolean().default(true),
});
export type CourierListRow = z.infer<typeof courierListRowSchema>;

export const COURIER_NAME_MAX = 80;
export const COURIER_PHONE_MAX = 32;
export const COURIER_PASSWORD_MIN = 6;
export const COURIER_PASSWORD_MAX = 128;

const name = trimmedText(1, COURIER_NAME_MAX);
const password = z.string().min(COURIER_PASSWORD_MIN).max(COURIER_PASSWORD_MAX);

export const courierCreateInputSchema = z.object({
  name,
  // As typed: the cloud brings it into its own form.
  phone: trimmedText(3, COURIER_PHONE_MAX),
  password,
});
export type CourierCreateInput = z.infer<typeof courierCreateInputSchema>;

export const courierUpdateInputSchema = z
  .object({ name, active: z.boolean(), password, trackingEnabled: z.boolean() })
  .partial()
  .refine(hasChanges, NOTHING_TO_UPDATE);

export const courierShiftInputSchema = z.object({ on: z.boolean() });

// Only staff begin and end a shift.
export const courierShiftPushSchema = z.object({ onShift: z.boolean(), by: z.literal('staff') });
