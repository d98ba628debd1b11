import { integer } from '@shared/fields/values';
import * as z from 'zod';

// On, the cloud gives each delivery order that is ready to a courier on duty, by the rules below.
export const dispatchSettingsDtoSchema = z.object({ autoAssignEnabled: z.boolean() });
export type DispatchSettingsDto = z.infer<typeof dispatchSettingsDtoSchema>;

export const dispatchSettingsInputSchema = dispatchSettingsDtoSchema;

// The courier whose tour grows least, who carries least, or who is nearest.
export const DISPATCH_METHODS = ['tour', 'leastLoaded', 'nearest'] as const;
export type DispatchMethod = (typeof DISPATCH_METHODS)[number];

export const PACKAGES_PER_COURIER_MAX = 10;
export const EXTRA_MINUTES_MAX = 60;

export const dispatchRulesSchema = z.object({
  method: z.enum(DISPATCH_METHODS),
  // Null is no limit, here and for the minutes that an order may add to a tour.
  maxPerCourier: integer.min(1).max(PACKAGES_PER_COURIER_MAX).nullable(),
  maxExtraMinutes: integer.min(1).max(EXTRA_MINUTES_MAX).nullable(),
  groupSameDirection: z.boolean(),
  logAssignments: z.boolean(),
});
export type DispatchRules = z.infer<typeof dispatchRulesSchema>;

// What holds while the restaurant has chosen none.
export const defaultDispatchRules: Readonly<DispatchRules> = {
  method: 'leastLoaded',
  maxPerCourier: null,
  maxExtraMinutes: 15,
  groupSameDirection: true,
  logAssignments: true,
};
