/*
 * Defines the on/off switches of the home modules, all off by default.
 */
import * as z from 'zod';

export const HOME_MODULE_KEYS = ['stock', 'staffShifts', 'reservations'] as const;

export const homeModulesSchema = z.object({
  stock: z.boolean(),
  staffShifts: z.boolean(),
  reservations: z.boolean(),
});
export type HomeModules = z.infer<typeof homeModulesSchema>;

export const defaultHomeModules: Readonly<HomeModules> = {
  stock: false,
  staffShifts: false,
  reservations: false,
};

/**
 * Reads stored settings: a missing switch counts as off, where `homeModulesSchema` would refuse
 * the record.
 */
export const homeModulesStoredSchema = z.object({
  stock: z.boolean().default(false),
  staffShifts: z.boolean().default(false),
  reservations: z.boolean().default(false),
});
