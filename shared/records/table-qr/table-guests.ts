/*
 * Zod schemas for the exchange with a guest at a table: the token, an order or call coming in, and
 * the page, acknowledgement or retry delay going out. Incoming bodies are strict objects, so an
 * unknown key is an error instead of being dropped.
 */
import { instant, integer, uuid } from '@shared/fields/values';
import { publicOrderItemInputSchema } from '@shared/records/online-ordering/online-order';
import * as z from 'zod';
import { TABLE_CALL_KINDS, tableRequestKindSchema, tableRequestStatusSchema } from './table-requests';

// What the page behind a table's code sends and is told.

export const TOKEN_RE = /^[\w-]{24}$/;
export const tableQrTokenSchema = z.string().regex(TOKEN_RE);

export const TABLE_QR_MAX_LINES = 20;
export const TABLE_QR_MAX_UNITS = 40;

/**
 * Limits the sum over the basket, apart from its line count: 20 lines of 2 make 40 and pass, while
 * one line of 41 fails.
 */
const unitsFit = (items: readonly { qty: number }[]) =>
  items.reduce((units, { qty }) => units + qty, 0) <= TABLE_QR_MAX_UNITS;

export const tableQrOrderInputSchema = z.strictObject({
  submissionId: uuid,
  items: z
    .array(publicOrderItemInputSchema)
    .min(1)
    .max(TABLE_QR_MAX_LINES)
    .refine(unitsFit, 'tableQr.too_many_units'),
});

/**
 * Takes the call kinds alone; ORDER is refused here because a basket has its own schema.
 */
export const tableQrCallInputSchema = z.strictObject({ kind: z.enum(TABLE_CALL_KINDS) });

export const tableQrPageDtoSchema = z.object({
  restaurant: z.object({
    name: z.string(),
    phone: z.string().nullable(),
    logoUrl: z.string().nullable(),
    // While it is closed guests can read the menu but send nothing.
    isOpen: z.boolean(),
  }),
  table: z.object({ name: z.string(), areaName: z.string() }),
  ordering: z.boolean(),
  calls: z.boolean(),
});

export const tableQrRequestAckDtoSchema = z.object({
  id: uuid,
  kind: tableRequestKindSchema,
  status: tableRequestStatusSchema,
  createdAt: instant,
});

export const tableQrRetryDtoSchema = z.object({ retryAfterSeconds: integer.min(1) });
