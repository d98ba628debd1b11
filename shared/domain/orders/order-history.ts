import { ORDER_CHANNELS, ORDER_STATUSES, STATUS_ACTORS } from '@shared/domain/vocabulary/enumerations';
import { fromText } from '@shared/fields/query';
import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';

// A LINE_ADJUSTED takes something away only when it lowered a quantity.
export const REMOVAL_ACTIONS = [
  'LINE_REMOVED',
  'LINE_ADJUSTED',
  'ORDER_CANCELLED',
  'TABLE_MERGED_INTO',
] as const;
export type AuditAction = (typeof REMOVAL_ACTIONS)[number];

// Written for the restaurant, not for an order: a basket line that never reached the kitchen.
export type AdminAuditAction = 'DRAFT_LINE_REMOVED';

const meta = z.record(z.string(), z.unknown()).nullable();

export const adminAuditRowSchema = z.object({
  id: z.string(),
  at: instant,
  action: z.string(),
  // Null for what the system did itself.
  actorName: z.string().nullable(),
  meta,
});
export type AdminAuditRow = z.infer<typeof adminAuditRowSchema>;

export const orderHistoryEventDtoSchema = z.object({
  id: z.string(),
  at: instant,
  kind: z.enum(['status', 'audit']),
  // The new status, or what was done to the order's content.
  action: z.string(),
  actorName: z.string().nullable(),
  actorKind: z.enum(STATUS_ACTORS),
  meta,
});
export type OrderHistoryEventDto = z.infer<typeof orderHistoryEventDtoSchema>;

export const orderHistoryDtoSchema = z.object({
  orderId: uuid,
  events: z.array(orderHistoryEventDtoSchema),
});
export type OrderHistoryDto = z.infer<typeof orderHistoryDtoSchema>;

export const auditLogEntryDtoSchema = orderHistoryEventDtoSchema.extend({
  orderId: uuid.nullable(),
  dailyNumber: integer.nullable(),
  orderDate: isoDate.nullable(),
  channel: z.enum(ORDER_CHANNELS),
  status: z.enum(ORDER_STATUSES).nullable(),
  tableName: z.string().nullable(),
});
export type AuditLogEntryDto = z.infer<typeof auditLogEntryDtoSchema>;

export const AUDIT_LOG_KINDS = ['all', 'removed', 'cancelled'] as const;
export type AuditLogKind = (typeof AUDIT_LOG_KINDS)[number];

export const auditLogQuerySchema = z.object({
  days: fromText(integer.min(1).max(90)).default(30),
  kind: z.enum(AUDIT_LOG_KINDS).default('all'),
});
