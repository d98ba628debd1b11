import * as z from 'zod';

// The screens that an owner can close to staff.
export const STAFF_SCREENS = [
  'pastOrders',
  'courierDayEnd',
  'tables',
  'dispatch',
  'customers',
  'accounting',
  'whatsapp',
  'menuSettings',
  'integrations',
  'courierSettings',
  'auditLog',
  'printerSettings',
] as const;
export type StaffScreen = (typeof STAFF_SCREENS)[number];

// A screen that the map does not name is open.
export const staffAccessPatchSchema = z.partialRecord(z.enum(STAFF_SCREENS), z.boolean());
export type StaffAccess = z.infer<typeof staffAccessPatchSchema>;

// Whatever older versions stored must not make the whole settings record unreadable.
export const staffAccessStoredSchema = z.unknown().transform(readableAccess);

function readableAccess(stored: unknown): StaffAccess {
  if (typeof stored !== 'object' || stored === null || Array.isArray(stored)) return {};
  const entries = Object.entries(stored);
  return Object.fromEntries(
    entries.filter(([screen, open]) => isStaffScreen(screen) && typeof open === 'boolean'),
  );
}

const isStaffScreen = (key: string) => STAFF_SCREENS.some((screen) => screen === key);

export const staffCanOpen = (access: StaffAccess | null | undefined, role: string, screen: StaffScreen) =>
  role === 'OWNER' || access?.[screen] !== false;
