import { instant, integer, uuid } from '@shared/fields/values';
import { ONLINE_MAX_LINE_QTY } from '@shared/records/online-ordering/order-limits';
import * as z from 'zod';

// A basket, or one of the calls.
export const TABLE_REQUEST_KINDS = ['ORDER', 'WAITER', 'BILL'] as const;
export type TableRequestKind = (typeof TABLE_REQUEST_KINDS)[number];
export const tableRequestKindSchema = z.enum(TABLE_REQUEST_KINDS);

export const TABLE_CALL_KINDS = ['WAITER', 'BILL'] as const satisfies TableRequestKind[];

// Staff confirm or reject an order; a call is done.
export const TABLE_REQUEST_STATUSES = ['PENDING', 'CONFIRMED', 'REJECTED', 'DONE'] as const;
export type TableRequestStatus = (typeof TABLE_REQUEST_STATUSES)[number];
export const tableRequestStatusSchema = z.enum(TABLE_REQUEST_STATUSES);

export const tableRequestLineSchema = z.object({
  name: z.string(),
  optionText: z.string().nullable(),
  qty: integer.min(1).max(ONLINE_MAX_LINE_QTY),
  lineTotalKurus: integer.min(0),
  note: z.string().nullable(),
});

export const tableRequestDtoSchema = z.object({
  id: uuid,
  tableId: uuid,
  tableName: z.string(),
  areaName: z.string(),
  kind: tableRequestKindSchema,
  status: tableRequestStatusSchema,
  createdAt: instant,
  // Empty for a call.
  lines: z.array(tableRequestLineSchema),
  totalKurus: integer.min(0),
});
export type TableRequestDto = z.infer<typeof tableRequestDtoSchema>;

export const tableRequestListDtoSchema = z.array(tableRequestDtoSchema);

// The table's order now holds the confirmed lines.
export const tableRequestConfirmDtoSchema = z.object({ request: tableRequestDtoSchema, orderId: uuid });
export type TableRequestConfirmDto = z.infer<typeof tableRequestConfirmDtoSchema>;

// Sent when a request is born and when it is closed.
export const tableRequestPushSchema = z.object({
  requestId: uuid,
  tableId: uuid,
  tableName: z.string(),
  kind: tableRequestKindSchema,
  status: tableRequestStatusSchema,
});
export type TableRequestPush = z.infer<typeof tableRequestPushSchema>;
