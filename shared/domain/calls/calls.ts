import { customerAddressDtoSchema } from '@shared/domain/customers/customer';
import { recentOrderSummarySchema } from '@shared/domain/orders/order-changes';
import type { NormalizedPhone } from '@shared/domain/text/turkish-phone';
import { fromText } from '@shared/fields/query';
import { trimmedText } from '@shared/fields/texts';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const callOutcomeSchema = z.enum(['ANSWERED', 'MISSED']);
export type CallOutcome = z.infer<typeof callOutcomeSchema>;

export const normalizedPhoneSchema = z.object({
  e164: z.string().nullable(),
  raw: z.string(),
  isMasked: z.boolean(),
}) satisfies z.ZodType<NormalizedPhone>;

const callerSchema = z.object({
  id: z.string(),
  name: z.string().nullable(),
  note: z.string().nullable(),
  addresses: z.array(customerAddressDtoSchema),
  recentOrders: z.array(recentOrderSummarySchema),
});
export type Caller = z.infer<typeof callerSchema>;

export const incomingCallPushSchema = z.object({
  id: uuid,
  phone: normalizedPhoneSchema,
  calledAt: instant,
  customer: callerSchema.nullable(),
});
export type IncomingCallPush = z.infer<typeof incomingCallPushSchema>;

export const callUpdatedPushSchema = z.object({ id: uuid, outcome: callOutcomeSchema.nullable() });
export type CallUpdatedPush = z.infer<typeof callUpdatedPushSchema>;

// Seconds until somebody answered, or until the caller gave up.
export const callLogRowSchema = z.object({
  id: uuid,
  phone: z.string(),
  calledAt: instant,
  customerId: uuid.nullable(),
  customerName: z.string().nullable(),
  resultedInOrderId: uuid.nullable(),
  outcome: callOutcomeSchema.nullable().default(null),
  ringSeconds: z.number().min(0).nullable().default(null),
});
export type CallLogRow = z.infer<typeof callLogRowSchema>;

export const CALL_LIST_MAX_DAYS = 90;

// The last days up to now, unless a range of calendar days is given.
export const callListQuerySchema = z
  .object({
    days: fromText(integer.min(1).max(CALL_LIST_MAX_DAYS)).default(7),
    from: isoDate.optional(),
    to: isoDate.optional(),
  })
  .refine(({ from, to }) => Boolean(from) === Boolean(to), { path: ['to'], message: 'calls.range_pair' })
  .refine(({ from, to }) => !from || !to || from <= to, { path: ['to'], message: 'calls.range_order' });
export type CallListQuery = z.infer<typeof callListQuerySchema>;

// The phone checks its whole outbox with this record, and one refusal would cost it every ring that waits.
// So nothing here compares the end of the ring with its start.
export const callRingInputSchema = z.object({
  id: uuid,
  phone: trimmedText(1, 32),
  calledAt: instant,
  outcome: callOutcomeSchema.optional(),
  ringEndedAt: instant.optional(),
});

export const callOutcomeInputSchema = z.object({
  outcome: callOutcomeSchema,
  ringEndedAt: instant.optional(),
});
