/*
 * Keeps the reservations of a restaurant and the rules for booking, changing and moving them
 * through their states. The three writing functions build a complete new version, check it, and
 * only then touch the stored one, so a refusal leaves the book as it was. Stored reservations are
 * changed in place, and whoever holds one sees the new state. Names of tables and areas are looked
 * up when a reservation is handed out.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  isActiveReservation,
  type ReservationCreateInput,
  type ReservationDto,
  type ReservationPatchInput,
  type ReservationStatusInput,
  reservationEndsAt,
} from '@shared/domain/reservations/reservation';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { CloudError } from '../core/cloud-error';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

// Tables and areas are named as they are called when somebody asks.
export type Reservation = Omit<ReservationDto, 'tableName' | 'areaName'>;
type Place = Pick<Reservation, 'tableId' | 'areaId'>;

export const reservationsOf = perRestaurant(() => [] as Reservation[]);

/**
 * Makes the error without throwing it; the callers throw, so TypeScript knows that the code after
 * them has a value.
 */
const refuse = (status: number, reason: string) => new CloudError(status, `reservations.${reason}`);

export const reservationDto = ({ tables, areas }: Restaurant, reservation: Reservation): ReservationDto => ({
  ...reservation,
  tableName: tables.find(({ id }) => id === reservation.tableId)?.name ?? null,
  areaName: areas.find(({ id }) => id === reservation.areaId)?.name ?? null,
});

export function findReservation(restaurant: Restaurant, id: string): Reservation {
  const reservation = reservationsOf(restaurant).find((each) => each.id === id);
  if (!reservation) throw refuse(404, 'not_found');
  return reservation;
}

// A table brings its area with it.
function placeAt({ tables, areas }: Restaurant, tableId: string | null, areaId: string | null): Place {
  if (tableId !== null) {
    // A table out of use cannot be chosen anew, but a reservation that already has it keeps it
    // while its place is not touched.
    const table = tables.find(({ id, active }) => id === tableId && active);
    if (!table) throw refuse(422, 'unknown_table');
    return { tableId, areaId: table.areaId };
  }
  if (areaId !== null && !areas.some(({ id }) => id === areaId)) throw refuse(422, 'unknown_area');
  return { tableId, areaId };
}

// Foreign numbers and relays stay as they were typed.
function guestOf({ customers }: Restaurant, typed: string): Pick<Reservation, 'phone' | 'customerId'> {
  const { e164, isMasked } = normalizeTurkishPhone(typed);
  if (!e164 && !isMasked) throw refuse(422, 'invalid_phone');
  const customer = customers.find(({ phone }) => phone === e164);
  // A number known to the customer list ties the reservation to that customer, and another one is
  // kept without a customer.
  return { phone: e164 ?? typed, customerId: customer?.id ?? null };
}

const periodOf = ({ startsAt, durationMinutes }: Reservation) => {
  const start = new Date(startsAt);
  return { start, end: reservationEndsAt(start, durationMinutes) };
};

/**
 * Two periods clash when each starts before the other ends. A table booked from 19:00 for 90
 * minutes is free again for a guest at 20:30, but not at 20:29.
 */
function refuseTakenTable(restaurant: Restaurant, wanted: Reservation) {
  const { start, end } = periodOf(wanted);
  const isTaken = reservationsOf(restaurant).some((other) => {
    // The reservation itself is skipped, as its stored version would otherwise clash with its own
    // change. Those no longer active have given their table back.
    if (other.id === wanted.id || other.tableId !== wanted.tableId || !isActiveReservation(other.status)) {
      return false;
    }
    const others = periodOf(other);
    return others.start < end && others.end > start;
  });
  // Guests without a table match others without one in the search above, so the null has to be
  // ruled out here.
  if (wanted.tableId !== null && isTaken) throw refuse(409, 'table_conflict');
}

export function book(
  restaurant: Restaurant,
  { phone, tableId = null, areaId = null, note, startsAt, ...input }: ReservationCreateInput,
  createdByName: string | null,
): Reservation {
  const now = new Date().toISOString();
  const reservation: Reservation = {
    ...input,
    ...guestOf(restaurant, phone),
    ...placeAt(restaurant, tableId, areaId),
    id: newId(),
    startsAt: new Date(startsAt).toISOString(),
    note: note || null,
    status: 'BOOKED',
    cancelReason: null,
    createdByName,
    createdAt: now,
    updatedAt: now,
  };
  // Checked before the push, so a refused booking is not in the list.
  refuseTakenTable(restaurant, reservation);
  reservationsOf(restaurant).push(reservation);
  return reservation;
}

export function change(restaurant: Restaurant, reservation: Reservation, patch: ReservationPatchInput) {
  if (!isActiveReservation(reservation.status)) throw refuse(409, 'not_editable');
  const { phone, tableId, areaId, note, startsAt, ...fields } = patch;
  // The place is worked out anew only when the patch names one. A table of null frees the table
  // and keeps the area; a new table brings its own area, whatever the patch says.
  const isPlaced = tableId !== undefined || areaId !== undefined;
  const changed: Reservation = {
    ...reservation,
    ...fields,
    ...(phone !== undefined && guestOf(restaurant, phone)),
    // Another area alone takes the guests off their table.
    ...(isPlaced && placeAt(restaurant, tableId ?? null, areaId === undefined ? reservation.areaId : areaId)),
    ...(note !== undefined && { note: note || null }),
    ...(startsAt !== undefined && { startsAt: new Date(startsAt).toISOString() }),
  };
  // Runs for a new time as well, since the same table may be taken at the other hour.
  refuseTakenTable(restaurant, changed);
  store(reservation, changed);
}

export function move(restaurant: Restaurant, reservation: Reservation, input: ReservationStatusInput) {
  // Guests must be seated before they can be completed; the other moves start from BOOKED. Guests
  // already seated can therefore no longer be cancelled or marked as missing.
  const from = input.status === 'COMPLETED' ? 'SEATED' : 'BOOKED';
  if (reservation.status !== from) throw refuse(409, 'invalid_transition');
  const changed: Reservation = { ...reservation, status: input.status };
  if (input.status === 'CANCELLED') changed.cancelReason = input.reason;
  // Without a table in the input the guests sit where they were booked, and that place is not
  // checked again.
  if (input.status === 'SEATED' && input.tableId !== undefined) {
    Object.assign(changed, placeAt(restaurant, input.tableId, reservation.areaId));
    refuseTakenTable(restaurant, changed);
  }
  store(reservation, changed);
}

/**
 * Writes into the stored object instead of replacing it, because the list and the callers hold
 * that same object.
 */
const store = (reservation: Reservation, changed: Reservation) =>
  void Object.assign(reservation, changed, { updatedAt: new Date().toISOString() });
