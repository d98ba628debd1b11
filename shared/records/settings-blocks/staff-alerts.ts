/*
 * Defines the switches for staff alerts and the messages that such alerts carry. New settings must
 * name both switches, while stored ones may lack either and take it from `defaultStaffAlerts`.
 */
import type { OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { integer, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const staffAlertsPatchSchema = z.object({
  // Orders that run late or were not delivered.
  orders: z.boolean(),
  // Couriers who leave the service area.
  geofence: z.boolean(),
});
export type StaffAlerts = z.infer<typeof staffAlertsPatchSchema>;

export const defaultStaffAlerts: Readonly<StaffAlerts> = { orders: true, geofence: true };

export const staffAlertsStoredSchema = z.object({
  orders: z.boolean().default(defaultStaffAlerts.orders),
  geofence: z.boolean().default(defaultStaffAlerts.geofence),
});

/**
 * The type refuses a status that `OrderStatus` does not know, but does not tell when a new closing
 * status is missing here.
 */
export const STAFF_ALERT_CLOSED_STATUSES: ReadonlySet<OrderStatus> = new Set([
  'DELIVERED',
  'COMPLETED',
  'CANCELLED',
  'REJECTED',
]);

/**
 * `kind` decides which fields are required: an order's or a courier's, whose distance may be
 * absent.
 */
export const staffAlertPushSchema = z.discriminatedUnion('kind', [
  z.object({
    kind: z.enum(['order_late', 'order_not_delivered']),
    orderId: uuid,
    dailyNumber: integer,
  }),
  z.object({
    kind: z.enum(['courier_outside', 'courier_back']),
    courierId: uuid,
    courierName: z.string(),
    distanceMeters: integer.min(0).optional(),
  }),
]);
export type StaffAlertPush = z.infer<typeof staffAlertPushSchema>;
