import { trimmedText } from '@shared/fields/texts';
import { instant } from '@shared/fields/values';
import * as z from 'zod';

export const managerPinSchema = z.string().regex(/^\d{4,6}$/);

export const managerPinSetInputSchema = z.object({ pin: managerPinSchema });

// Any short text may be tried: only the cloud says whether it is the PIN.
export const managerPinVerifyInputSchema = z.object({
  pin: z.string().max(12),
  deviceId: trimmedText(8, 80),
});

export const managerPinUnlockDtoSchema = z.object({ unlockedUntil: instant });
export type ManagerPinUnlockDto = z.infer<typeof managerPinUnlockDtoSchema>;
