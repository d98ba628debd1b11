import { instant, integer, isoDate, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const courierTrackQuerySchema = z.object({ date: isoDate });

export const courierTrackPointSchema = z.object({ lat: z.number(), lng: z.number(), t: instant });
export type CourierTrackPoint = z.infer<typeof courierTrackPointSchema>;

// The planned route is the one from the shop that was fixed when the order was opened.
export const courierTrackDeliverySchema = z.object({
  orderId: uuid,
  dailyNumber: integer,
  lat: z.number(),
  lng: z.number(),
  deliveredAt: instant,
  pickedUpAt: instant.nullish(),
  plannedPolyline: z.string().nullish(),
  plannedMinutes: integer.nullish(),
});
export type CourierTrackDelivery = z.infer<typeof courierTrackDeliverySchema>;

// A truncated track lacks the end of its day.
export const courierTrackSchema = z.object({
  courierId: uuid,
  date: isoDate,
  points: z.array(courierTrackPointSchema),
  deliveries: z.array(courierTrackDeliverySchema),
  truncated: z.boolean(),
});
export type CourierTrack = z.infer<typeof courierTrackSchema>;
