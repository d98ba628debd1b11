/*
 * Describes the restaurants that an account can choose from, the opening of another one, and the
 * session's switch between them.
 */
import { trimmedText } from '@shared/fields/texts';
import * as z from 'zod';
import { staffRoleSchema } from './account-fields';

export const accountRestaurantDtoSchema = z.object({
  id: z.string(),
  name: z.string(),
  role: staffRoleSchema,
  // The one that the session works in.
  current: z.boolean(),
});
export type AccountRestaurantDto = z.infer<typeof accountRestaurantDtoSchema>;

/**
 * Phone and address may be left out, but if sent they need 3 characters after trimming.
 */
export const restaurantCreateInputSchema = z.object({
  name: trimmedText(2, 80),
  phone: trimmedText(3, 32).optional(),
  address: trimmedText(3, 200).optional(),
});
export type RestaurantCreateInput = z.infer<typeof restaurantCreateInputSchema>;

/**
 * The token is not trimmed, so it passes on exactly as sent.
 */
export const restaurantSwitchInputSchema = z.object({
  restaurantId: trimmedText(1, 64),
  refreshToken: z.string().min(1),
});
