import { instant, uuid } from '@shared/fields/values';
import * as z from 'zod';

// The log of who was written to, and who may be.
export const CUSTOMER_CONTACT_KINDS = ['WINBACK_MESSAGE', 'OPT_OUT', 'OPT_IN'] as const;
export type CustomerContactKind = (typeof CUSTOMER_CONTACT_KINDS)[number];

export const customerContactInputSchema = z.object({ kind: z.enum(CUSTOMER_CONTACT_KINDS) });

export const customerContactDtoSchema = z.object({
  id: uuid,
  customerId: uuid,
  kind: z.enum(CUSTOMER_CONTACT_KINDS),
  // Null when it was the customer.
  staffId: uuid.nullable(),
  createdAt: instant,
});
export type CustomerContactDto = z.infer<typeof customerContactDtoSchema>;
