import { integer } from '@shared/fields/values';
import * as z from 'zod';

export const CUSTOMER_SUGGESTION_LIMIT = 6;

const id = z.string().min(1);

// What a customer orders again and again, with the choices of the latest order.
export const customerSuggestionSchema = z.object({
  productId: id,
  productName: z.string(),
  variantId: id.nullable(),
  modifierIds: z.array(id),
  orderCount: integer.min(1),
});
export type CustomerSuggestion = z.infer<typeof customerSuggestionSchema>;

export const customerSuggestionListSchema = z.array(customerSuggestionSchema).max(CUSTOMER_SUGGESTION_LIMIT);
