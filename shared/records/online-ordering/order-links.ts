import { trimmedText } from '@shared/fields/texts';
import { instant, uuid } from '@shared/fields/values';
import * as z from 'zod';

// A customer's personal way to the ordering page.
export const orderLinkCreateInputSchema = z.strictObject({
  phone: trimmedText(10, 20),
  sendViaWhatsApp: z.boolean().default(false),
});

export const orderLinkCreatedDtoSchema = z.object({
  linkId: uuid,
  url: z.url(),
  expiresAt: instant,
  sent: z.boolean(),
});
export type OrderLinkCreatedDto = z.infer<typeof orderLinkCreatedDtoSchema>;

// A link that can't be used still leads to the restaurant.
export const publicLinkErrorDtoSchema = z.object({
  errorKey: z.string(),
  restaurantName: z.string().nullable(),
  whatsappNumber: z.string().nullable(),
});
