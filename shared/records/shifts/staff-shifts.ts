import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { instantWithOffset, integer } from '@shared/fields/values';
import { staffRoleSchema } from '@shared/records/accounts/account-fields';
import { managerPinSchema } from '@shared/records/settings-blocks/manager-pin';
import * as z from 'zod';

// DESKTOP: clocked with the own PIN; MANUAL: entered by the owner.
export const STAFF_CLOCK_SOURCES = ['DESKTOP', 'MANUAL'] as const;
export type StaffClockSource = (typeof STAFF_CLOCK_SOURCES)[number];
export const staffClockSourceSchema = z.enum(STAFF_CLOCK_SOURCES);

export const staffClockActionSchema = z.enum(['in', 'out']);
export type StaffClockAction = z.infer<typeof staffClockActionSchema>;

export const staffClockPinSchema = managerPinSchema;

export const staffShiftEntryDtoSchema = z.object({
  id: z.string(),
  staffUserId: z.string(),
  staffName: z.string(),
  clockInAt: z.string(),
  // Null while at work.
  clockOutAt: z.string().nullable(),
  source: staffClockSourceSchema,
  note: z.string().nullable(),
  // Nobody clocked out within 16 hours, so the cloud did.
  autoClosed: z.boolean(),
  editedByName: z.string().nullable(),
  // Istanbul's day of the clock-in.
  day: z.string(),
  minutes: integer.min(0),
});
export type StaffShiftEntryDto = z.infer<typeof staffShiftEntryDtoSchema>;

export const staffShiftMemberDtoSchema = z.object({
  id: z.string(),
  name: z.string(),
  role: staffRoleSchema,
  hasClockPin: z.boolean(),
  // Only the owner is told wages.
  hourlyWageKurus: integer.nullable(),
  // The entry of a member who is at work.
  open: z.object({ entryId: z.string(), clockInAt: z.string() }).nullable(),
});
export type StaffShiftMemberDto = z.infer<typeof staffShiftMemberDtoSchema>;

export const staffClockPunchInputSchema = z.object({
  staffUserId: z.string().min(1),
  action: staffClockActionSchema,
  // Any short text may be tried: only the cloud says whether it is the PIN.
  pin: z.string().max(12),
  deviceId: z.string().min(8).max(100),
});
export type StaffClockPunchInput = z.infer<typeof staffClockPunchInputSchema>;

export const staffClockActionInputSchema = z.object({ action: staffClockActionSchema });

export const staffClockPinInputSchema = z.object({ pin: staffClockPinSchema });

export const HOURLY_WAGE_MAX_KURUS = 10_000_000;

// Null takes the wage away.
export const staffWageInputSchema = z
  .object({ hourlyWageKurus: integer.min(0).max(HOURLY_WAGE_MAX_KURUS).nullable().optional() })
  .refine(hasChanges, NOTHING_TO_UPDATE);

const MS_PER_MINUTE = 60_000;
const MINUTES_PER_HOUR = 60;
export const STAFF_SHIFT_MAX_ENTRY_MS = 24 * MINUTES_PER_HOUR * MS_PER_MINUTE;
export const SHIFT_NOTE_MAX = 200;

const entryTimes = { clockInAt: instantWithOffset, clockOutAt: instantWithOffset.nullable() };
const note = trimmedText(0, SHIFT_NOTE_MAX);

// A change of one end alone is judged by the cloud, which knows the other.
function spanValid({ clockInAt, clockOutAt }: { clockInAt?: string; clockOutAt?: string | null }) {
  if (!clockInAt || !clockOutAt) return true;
  const spanMs = Date.parse(clockOutAt) - Date.parse(clockInAt);
  return spanMs > 0 && spanMs <= STAFF_SHIFT_MAX_ENTRY_MS;
}
const invalidSpan = { error: 'staff_shifts.invalid_span', path: ['clockOutAt'] };

export const staffShiftEntryInputSchema = z
  .object({ staffUserId: z.string().min(1, { abort: true }), ...entryTimes, note: note.optional() })
  .refine(spanValid, invalidSpan);

// Null takes the note away.
export const staffShiftEntryPatchInputSchema = z
  .object({ ...entryTimes, note: note.nullable() })
  .partial()
  .refine(hasChanges, NOTHING_TO_UPDATE)
  .refine(spanValid, invalidSpan);

const day = z.string().regex(/^\d{4}-\d{2}-\d{2}$/, { abort: true });

export const staffShiftQuerySchema = z
  .object({ from: day, to: day, staffUserId: z.string().min(1, { abort: true }).optional() })
  .refine(({ from, to }) => from <= to, 'staff_shifts.invalid_range');

export const staffShiftReportRowSchema = z.object({
  staffUserId: z.string(),
  name: z.string(),
  minutes: integer,
  days: integer,
  entries: integer,
  flagged: integer,
  open: integer,
  hourlyWageKurus: integer.nullable(),
  payKurus: integer.nullable(),
});
export type StaffShiftReportRow = z.infer<typeof staffShiftReportRowSchema>;

export const staffShiftReportSchema = z.object({
  from: z.string(),
  to: z.string(),
  rows: z.array(staffShiftReportRowSchema),
  totalMinutes: integer,
  // Of those who have a wage; null when nobody has.
  totalPayKurus: integer.nullable(),
});
export type StaffShiftReport = z.infer<typeof staffShiftReportSchema>;

// 65 → "1 sa 5 dk"
export function formatShiftMinutes(minutes: number) {
  const hours = Math.floor(minutes / MINUTES_PER_HOUR);
  const rest = minutes % MINUTES_PER_HOUR;
  if (hours === 0) return `${rest} dk`;
  return rest === 0 ? `${hours} sa` : `${hours} sa ${rest} dk`;
}
