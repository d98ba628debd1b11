/*
 * Describes a reservation as it is sent and as it is read back, and works out from its times what
 * staff see. Inputs are trimmed and limited, while rows read back keep their times as plain texts,
 * so the functions that use them must bear one that cannot be parsed. Creating and patching share
 * one set of fields; the status has an input of its own and cannot be changed through a patch. For
 * a table's tile, rows are filtered by table and status and the earliest one near the given moment
 * is chosen.
 */
import { minuteToClock } from '@shared/domain/delivery/weekdays';
import { istanbulClock } from '@shared/domain/time/istanbul';
import { hasChanges, NOTHING_TO_UPDATE } from '@shared/fields/changes';
import { trimmedText } from '@shared/fields/texts';
import { instantWithOffset, integer, isoDate } from '@shared/fields/values';
import { daysBetween } from '@shared/records/reports/report-period';
import * as z from 'zod';

export const RESERVATION_STATUSES = ['BOOKED', 'SEATED', 'COMPLETED', 'CANCELLED', 'NO_SHOW'] as const;
export type ReservationStatus = (typeof RESERVATION_STATUSES)[number];
export const reservationStatusSchema = z.enum(RESERVATION_STATUSES);

/**
 * Only these can appear on a table's tile.
 */
export const ACTIVE_RESERVATION_STATUSES: readonly ReservationStatus[] = ['BOOKED', 'SEATED'];

export const RESERVATION_DEFAULT_DURATION_MIN = 90;
export const RESERVATION_MIN_DURATION_MIN = 15;
export const RESERVATION_MAX_DURATION_MIN = 720;
// How far ahead a table's tile announces its guests.
export const RESERVATION_UPCOMING_WINDOW_MIN = 60;
/**
 * The difference between the two dates must stay below this, so a range holds at most 62 days with
 * both ends counted.
 */
export const RESERVATION_MAX_RANGE_DAYS = 62;

export const RESERVATION_NAME_MAX = 80;
export const RESERVATION_PHONE_MAX = 30;
export const RESERVATION_PARTY_MAX = 500;
export const RESERVATION_NOTE_MAX = 300;
export const RESERVATION_CANCEL_REASON_MAX = 200;

const text = z.string().nullable();

/**
 * Looser than the inputs: texts have no length limits, numbers no ranges, and times are not
 * parsed, so one odd value there does not reject the whole list.
 */
export const reservationDtoSchema = z.object({
  id: z.string(),
  customerId: text,
  name: z.string(),
  phone: z.string(),
  partySize: integer,
  startsAt: z.string(),
  durationMinutes: integer,
  tableId: text,
  tableName: text,
  areaId: text,
  areaName: text,
  note: text,
  status: reservationStatusSchema,
  cancelReason: text,
  createdByName: text,
  createdAt: z.string(),
  updatedAt: z.string(),
});
export type ReservationDto = z.infer<typeof reservationDtoSchema>;

export const reservationListDtoSchema = z.array(reservationDtoSchema);

const reference = trimmedText(1, 64);
const durationMinutes = integer.min(RESERVATION_MIN_DURATION_MIN).max(RESERVATION_MAX_DURATION_MIN);

/**
 * Carries no defaults, because the patch must return only what was sent. For table, area and note,
 * null and a missing key stay different after parsing.
 */
const fields = {
  name: trimmedText(1, RESERVATION_NAME_MAX),
  phone: trimmedText(7, RESERVATION_PHONE_MAX),
  partySize: integer.min(1).max(RESERVATION_PARTY_MAX),
  startsAt: instantWithOffset,
  durationMinutes,
  // A table brings its area with it.
  tableId: reference.nullable().optional(),
  areaId: reference.nullable().optional(),
  note: trimmedText(0, RESERVATION_NOTE_MAX).nullable().optional(),
};

/**
 * The later key replaces the shared one, so 90 is filled in only on creation; a duration that is
 * sent must still be within 15 to 720.
 */
export const reservationCreateInputSchema = z.object({
  ...fields,
  durationMinutes: durationMinutes.default(RESERVATION_DEFAULT_DURATION_MIN),
});
export type ReservationCreateInput = z.infer<typeof reservationCreateInputSchema>;

/**
 * Keys that are not fields are dropped before hasChanges runs, so a body with nothing but a status
 * is refused as empty.
 */
export const reservationPatchInputSchema = z.object(fields).partial().refine(hasChanges, NOTHING_TO_UPDATE);
export type ReservationPatchInput = z.infer<typeof reservationPatchInputSchema>;

// Nothing leads back to BOOKED.
export const reservationStatusInputSchema = z.discriminatedUnion('status', [
  z.object({ status: z.literal('SEATED'), tableId: fields.tableId }),
  z.object({ status: z.literal('COMPLETED') }),
  z.object({ status: z.literal('CANCELLED'), reason: trimmedText(1, RESERVATION_CANCEL_REASON_MAX) }),
  z.object({ status: z.literal('NO_SHOW') }),
]);
export type ReservationStatusInput = z.infer<typeof reservationStatusInputSchema>;

// Without `to`, one day.
export const reservationListQuerySchema = z
  .object({ from: isoDate, to: isoDate.optional(), customerId: reference.optional() })
  .refine(({ from, to }) => !to || to >= from, 'to before from')
  .refine(({ from, to }) => !to || daysBetween(from, to) < RESERVATION_MAX_RANGE_DAYS, 'range too long');

// A reservation that moves to another day is announced for both days.
export const reservationsChangedPushSchema = z.object({ reservationId: z.string(), date: z.string() });
export type ReservationsChangedPush = z.infer<typeof reservationsChangedPushSchema>;

const MS_PER_MINUTE = 60_000;

/**
 * 17:00 with 90 minutes ends at 18:30. An invalid start gives an invalid end rather than an error.
 */
export const reservationEndsAt = (startsAt: Date, minutes: number) =>
  new Date(startsAt.getTime() + minutes * MS_PER_MINUTE);

export const isActiveReservation = (status: ReservationStatus) =>
  ACTIVE_RESERVATION_STATUSES.includes(status);

// "21:30" on Istanbul's clock. Times of the cloud are unchecked texts: a bad one must not cost the day's list.
export const reservationTimeLabel = (startsAt: string) =>
  Number.isNaN(Date.parse(startsAt)) ? '--:--' : minuteToClock(istanbulClock(new Date(startsAt)).minutes);

// The reservation that a table's tile announces: under way, or about to start.
export function tableReservationHint(
  rows: readonly ReservationDto[],
  tableId: string,
  now: Date,
  windowMin = RESERVATION_UPCOMING_WINDOW_MIN,
): ReservationDto | null {
  // The latest start that still counts: at 18:00 with 60 minutes, 19:00 is in and 19:01 is out.
  const horizon = new Date(now.getTime() + windowMin * MS_PER_MINUTE);
  let earliest: { row: ReservationDto; startsAt: Date } | null = null;
  for (const row of rows) {
    if (row.tableId !== tableId || !isActiveReservation(row.status)) continue;
    const startsAt = new Date(row.startsAt);
    // There is no lower limit on the start, which lets in a reservation under way: at 18:00, one
    // from 17:00 for 90 minutes counts, while one from 16:00 for 120 has just ended. An unreadable
    // start makes both comparisons false, so the row is passed over without an error.
    const isNear = startsAt <= horizon && reservationEndsAt(startsAt, row.durationMinutes) > now;
    // Compares instants and not texts, since 20:00+03:00 and 17:00Z are the same moment. Being
    // strict, it keeps the first of two rows that start together.
    if (isNear && (!earliest || startsAt < earliest.startsAt)) earliest = { row, startsAt };
  }
  return earliest?.row ?? null;
}
