import type { PaymentMethod } from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { uuid } from '@shared/fields/values';
import * as z from 'zod';

// Pickers show the methods in the order of these lists.
export const ORDER_PAYMENT_METHODS = [
  'CASH',
  'CARD_AT_DOOR',
  'CARD_IN_STORE',
  'MEAL_CARD',
  'CARI',
  'OTHER',
] as const satisfies PaymentMethod[];

export const TABLE_PAYMENT_METHODS = [
  'CASH',
  'CARD_IN_STORE',
  'MEAL_CARD',
  'CARI',
  'OTHER',
] as const satisfies PaymentMethod[];

export const ALL_PAYMENT_METHODS = [
  'CASH',
  'CARD_AT_DOOR',
  'CARD_IN_STORE',
  'MEAL_CARD',
  'CARI',
  'ONLINE_PLATFORM',
  'OTHER',
] as const satisfies PaymentMethod[];

export const ONLINE_PAYMENT_METHODS = {
  DELIVERY: ['CASH', 'CARD_AT_DOOR', 'MEAL_CARD'],
  PICKUP: ['CASH', 'CARD_IN_STORE', 'MEAL_CARD'],
} as const satisfies Record<string, PaymentMethod[]>;

// What goes into the cash drawer. A sale on account doesn't, though it is paid in cash one day.
export const isCashPayment = (method: PaymentMethod) => method === 'CASH';

// Table bills only, every other order only, or both.
export const CUSTOM_PAYMENT_SCOPES = ['TABLE', 'DELIVERY', 'BOTH'] as const;
export type CustomPaymentScope = (typeof CUSTOM_PAYMENT_SCOPES)[number];

export const CUSTOM_PAYMENT_ICONS = [
  'wallet',
  'banknote',
  'credit-card',
  'landmark',
  'smartphone',
  'qr-code',
  'coins',
  'hand-coins',
  'gift',
  'utensils',
  'ticket',
  'badge-percent',
] as const;
export type CustomPaymentIcon = (typeof CUSTOM_PAYMENT_ICONS)[number];

// Orders keep the name, not the id, so that a new name leaves past orders as they were.
export const customPaymentMethodSchema = z.object({
  id: uuid,
  name: trimmedText(1, 40),
  scope: z.enum(CUSTOM_PAYMENT_SCOPES).default('BOTH'),
  active: z.boolean().default(true),
  icon: z.enum(CUSTOM_PAYMENT_ICONS).default('wallet'),
});
export type CustomPaymentMethod = z.infer<typeof customPaymentMethodSchema>;
