/*
 * Describes a print job from the request to its outcome. A request names an order and its
 * documents and is answered with a request id; the push and the outcome carry that id together
 * with the order. In between, a claim names the station and an acknowledgement gives the result.
 */
import { trimmedText } from '@shared/fields/texts';
import { uuid } from '@shared/fields/values';
import * as z from 'zod';

/**
 * The length of this list is also the most documents a request may name.
 */
export const PRINT_DOCS = ['receipt', 'kitchen'] as const;
export const printDocSchema = z.enum(PRINT_DOCS);
export type PrintDoc = z.infer<typeof printDocSchema>;

export const PRINT_STATUSES = ['printed', 'failed'] as const;
export const printStatusSchema = z.enum(PRINT_STATUSES);

export const requestIdSchema = z.string().min(1).max(64);
export const printErrorKeySchema = z.string().min(1).max(120);

// A round is named by its first order line. Without one the kitchen gets every line.
export const createPrintRequestInputSchema = z.object({
  orderId: uuid,
  docs: z
    .array(printDocSchema)
    .min(1)
    .max(PRINT_DOCS.length)
    .refine((docs) => new Set(docs).size === docs.length, 'Each doc at most once'),
  roundId: uuid.optional(),
});

export const printRequestCreatedSchema = z.object({ requestId: requestIdSchema });

/**
 * Repeated documents pass here, unlike in the request; an empty list fails in both.
 */
export const printRequestedPushSchema = z.object({
  requestId: requestIdSchema,
  orderId: uuid,
  docs: z.array(printDocSchema).min(1),
  roundId: uuid.optional(),
  requestedByName: z.string(),
});
export type PrintRequestedPush = z.infer<typeof printRequestedPushSchema>;

export const printClaimInputSchema = z.object({ stationId: trimmedText(1, 64) });

/**
 * The key isn't tied to the status: a failure without one still parses.
 */
export const printAckInputSchema = z.object({
  status: printStatusSchema,
  errorKey: printErrorKeySchema.optional(),
});
export type PrintAckInput = z.infer<typeof printAckInputSchema>;

export const printRequestOutcomeSchema = printAckInputSchema.extend({
  requestId: requestIdSchema,
  orderId: uuid,
});
