import { trimmedText } from '@shared/fields/texts';
import { instant, uuid } from '@shared/fields/values';
import * as z from 'zod';

export const CALLER_ID_DEVICE_NAME_MAX = 60;

export const callerIdDeviceDtoSchema = z.object({
  id: uuid,
  name: z.string(),
  keyPrefix: z.string(),
  createdAt: instant,
  lastSeenAt: instant.nullable(),
  revokedAt: instant.nullable(),
});
export type CallerIdDeviceDto = z.infer<typeof callerIdDeviceDtoSchema>;

export const callerIdDeviceInputSchema = z.object({ name: trimmedText(1, CALLER_ID_DEVICE_NAME_MAX) });

// The only answer that ever holds the whole key.
export const callerIdDeviceCreatedSchema = z.object({
  device: callerIdDeviceDtoSchema,
  key: z.string().min(16),
});
export type CallerIdDeviceCreated = z.infer<typeof callerIdDeviceCreatedSchema>;

export const callerIdDeviceIdentityDtoSchema = z.object({
  deviceId: uuid,
  deviceName: z.string(),
  restaurantId: uuid,
  restaurantName: z.string(),
});

// As somebody types it from the screen into the phone: in groups, in any case.
export const callerIdDeviceKeySchema = z
  .string()
  .overwrite((key) => key.replace(/\s/g, '').toUpperCase())
  .regex(/^MKCID-[A-Z2-7]{26}$/, 'invalid device key');
