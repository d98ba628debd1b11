import { instantWithOffset, integer, latitude, longitude } from '@shared/fields/values';
import * as z from 'zod';

export const PING_MAX_BATCH = 120;

// Phones tell the moment of a position as ISO text or as milliseconds, some of them with a fraction.
const recordedAt = z.union([instantWithOffset, z.number()]).pipe(z.coerce.date());

// Kept on the phone while it was offline.
export const bufferedPingSchema = z.object({
  lat: latitude,
  lng: longitude,
  accuracy: z.number().min(0).optional(),
  recordedAt,
});

export const livePingSchema = bufferedPingSchema.extend({ recordedAt: recordedAt.optional() });

export const courierPingUploadSchema = z.union([
  livePingSchema,
  z.array(bufferedPingSchema).min(1).max(PING_MAX_BATCH),
]);

export const courierPingResultSchema = z.object({
  ok: z.boolean(),
  // Without those that the cloud had already.
  saved: integer.min(0).optional(),
  reason: z.enum(['unauthorized', 'invalid_payload', 'no_active_shift', 'rate_limited']).optional(),
});
