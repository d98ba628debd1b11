import { hhmmSchema } from '@shared/domain/delivery/weekdays';
import {
  COURIER_SETTLEMENTS,
  MEAL_CARD_BRANDS,
  ORDER_STATUSES,
  PAYMENT_METHODS,
} from '@shared/domain/vocabulary/enumerations';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';
import {
  hasOneCustomer,
  inlineCustomerInputSchema,
  LINE_NAME_MAX,
  LINE_PRICE_MAX_KURUS,
  LINE_QTY_MAX,
  ORDER_LINES_MAX,
  ORDER_NOTE_MAX,
  orderItemInputSchema,
  paymentLabelSchema,
  TWO_CUSTOMERS,
} from './create-order';

export const CANCEL_REASON_MAX = 500;

export const orderStatusChangeInputSchema = z
  .object({
    to: z.enum(ORDER_STATUSES),
    reason: trimmedText(1, CANCEL_REASON_MAX).optional(),
    // How the customer really paid at the door.
    paymentMethod: z.enum(PAYMENT_METHODS).optional(),
    mealCardBrand: z.enum(MEAL_CARD_BRANDS).optional(),
    paymentLabel: paymentLabelSchema.optional(),
    // When the courier tapped: the phone may have been offline since.
    occurredAt: instant.optional(),
  })
  .refine(({ to, reason }) => (to !== 'CANCELLED' && to !== 'REJECTED') || reason !== undefined, {
    error: 'reason is required when cancelling or rejecting',
    path: ['reason'],
  });

export const orderListQuerySchema = z
  .object({
    date: isoDate.optional(),
    from: isoDate.optional(),
    to: isoDate.optional(),
    fromTime: hhmmSchema.optional(),
    toTime: hhmmSchema.optional(),
    status: z.enum(ORDER_STATUSES).optional(),
  })
  .refine(({ from, to }) => !from || !to || to >= from, {
    error: 'to must be on or after from',
    path: ['to'],
  })
  // Over several days the hours may pass midnight.
  .refine(({ from, to, fromTime, toTime }) => from !== to || !fromTime || !toTime || toTime > fromTime, {
    error: 'toTime must be after fromTime on a single day',
    path: ['toTime'],
  });
export type OrderListQuery = z.infer<typeof orderListQuerySchema>;

// One of a customer's last orders, as staff see it while the customer is on the phone.
export const recentOrderSummarySchema = z.object({
  id: uuid,
  dailyNumber: integer,
  createdAt: instant,
  grandTotalKurus: integer,
  // "2× Adana Dürüm (Büyük), 1× Ayran"
  itemsSummary: z.string().max(160),
});
export type RecentOrderSummary = z.infer<typeof recentOrderSummarySchema>;

// Only what is sent changes; the items are replaced as a whole.
export const orderEditInputSchema = z
  .object({
    items: z.array(orderItemInputSchema).min(1).max(ORDER_LINES_MAX),
    fulfilmentType: z.enum(['DELIVERY', 'PICKUP']),
    customerId: uuid,
    addressId: uuid,
    customer: inlineCustomerInputSchema,
    clearCustomer: z.boolean(),
    deliveryFeeKurus: integer.min(0),
    discountKurus: integer.min(0),
    surchargeKurus: integer.min(0),
    paymentMethod: z.enum(PAYMENT_METHODS),
    mealCardBrand: z.enum(MEAL_CARD_BRANDS),
    paymentLabel: paymentLabelSchema,
    // An empty one clears the note.
    note: trimmedText(0, ORDER_NOTE_MAX),
  })
  .partial()
  .refine(hasOneCustomer, TWO_CUSTOMERS)
  .refine((edit) => !edit.clearCustomer || !(edit.customerId || edit.customer || edit.addressId), {
    error: 'clearCustomer cannot be combined with a customer',
    path: ['clearCustomer'],
  });
export type OrderEditInput = z.infer<typeof orderEditInputSchema>;

export const courierSettlementInputSchema = z.object({ result: z.enum(COURIER_SETTLEMENTS) });

// A line taken off a table's basket before the kitchen heard of it: no order would ever tell.
export const draftRemovalInputSchema = z.object({
  name: trimmedText(1, LINE_NAME_MAX),
  variantName: trimmedText(1, LINE_NAME_MAX).nullable().optional(),
  qty: integer.min(1).max(LINE_QTY_MAX),
  lineTotalKurus: integer.min(0).max(LINE_PRICE_MAX_KURUS),
});
export type DraftRemovalInput = z.infer<typeof draftRemovalInputSchema>;
