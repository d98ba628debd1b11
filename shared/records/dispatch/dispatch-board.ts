import { instant, integer, uuid } from '@shared/fields/values';
import * as z from 'zod';
import { dispatchOrderSchema } from './courier-orders';

export const dispatchCourierPingSchema = z.object({ lat: z.number(), lng: z.number(), recordedAt: instant });
export type DispatchCourierPing = z.infer<typeof dispatchCourierPingSchema>;

const count = integer.min(0);

export const dispatchRouteLegSchema = z.object({
  // To the shop for packages, to a customer, or back to the shop at the end.
  kind: z.enum(['pickup', 'stop', 'return']),
  polyline: z.string().nullable(),
  minutes: count,
  meters: count,
});
export type DispatchRouteLeg = z.infer<typeof dispatchRouteLegSchema>;

// The tour for the packages that a courier holds or will collect. Its time and distance end at the last door.
export const dispatchRoutePlanSchema = z.object({
  origin: z.enum(['courier', 'shop']),
  // Something still waits in the shop.
  pickup: z.boolean(),
  // How many customers come before the shop.
  pickupAfter: count.default(0),
  // Order ids in visiting order.
  stops: z.array(uuid).min(1),
  // Without a leg for each stop, the tour is drawn in one piece from `polyline`.
  legs: z.array(dispatchRouteLegSchema),
  polyline: z.string().nullable(),
  minutes: count,
  meters: count,
  at: instant,
});
export type DispatchRoutePlan = z.infer<typeof dispatchRoutePlanSchema>;

export const dispatchCourierSchema = z.object({
  id: uuid,
  name: z.string(),
  phone: z.string(),
  // Assigned and not yet delivered.
  activeLoad: integer,
  deliveredToday: integer,
  lastPing: dispatchCourierPingSchema.nullable(),
  onShift: z.boolean().default(true),
  onDutySince: instant.nullable(),
  plan: dispatchRoutePlanSchema.nullable().default(null),
  // Today's last one: the courier is on the way back to the shop.
  lastDelivery: z
    .object({ orderId: uuid, dailyNumber: integer, deliveredAt: instant })
    .nullable()
    .default(null),
  outsideArea: z.boolean().default(false),
});
export type DispatchCourier = z.infer<typeof dispatchCourierSchema>;

export const dispatchBoardSchema = z.object({
  orders: z.array(dispatchOrderSchema),
  couriers: z.array(dispatchCourierSchema),
});
export type DispatchBoard = z.infer<typeof dispatchBoardSchema>;

export const dispatchAssignInputSchema = z.object({ courierId: uuid });

export const dispatchOrderRefInputSchema = z.object({ orderId: uuid });

export const courierPlanDtoSchema = z.object({ plan: dispatchRoutePlanSchema.nullable() });

// Why the board moved, which is good to know and never enough: it is read again as a whole.
export const dispatchChangedPushSchema = z.object({
  reason: z
    .enum([
      'assign',
      'unassign',
      'claim',
      'shift',
      'auto-assign',
      'order',
      'courier_gap',
      'courier_gap_recovered',
      'scan',
      'transfer',
    ])
    .optional(),
  courierId: uuid.optional(),
});
export type DispatchChangedPush = z.infer<typeof dispatchChangedPushSchema>;
