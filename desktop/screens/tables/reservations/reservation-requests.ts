/*
 * Sends reservation bookings, changes and status moves to the cloud. When a move or change gets no
 * answer, or is refused as an invalid transition, the day is read again to see whether the wish
 * already holds. New bookings are described as make, find and change steps, which the caller's
 * one-row helper puts in order.
 */
import { holds, reservationChanges } from '@core/reservations/reservation-form';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
import type { NewRow } from '@screens/base/creates-one-row';
import {
  isActiveReservation,
  type ReservationCreateInput,
  type ReservationDto,
  type ReservationStatusInput,
  reservationDtoSchema,
  reservationListDtoSchema,
} from '@shared/domain/reservations/reservation';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { reservationsPath } from './use-reservations';

export type SavedReservation = CloudAnswer<ReservationDto>;

const pathOf = ({ id }: ReservationDto) => `/reservations/${encodeURIComponent(id)}`;

// Undefined: the cloud keeps no such reservation on that day.
async function findReservation(
  startsAt: string,
  isIt: (reservation: ReservationDto) => boolean,
): Promise<CloudAnswer<ReservationDto | undefined>> {
  // Reads only the business day of the given start, so a reservation that was moved to another day
  // isn't found.
  const path = reservationsPath(istanbulBusinessDate(new Date(startsAt)));
  const answer = await sendCloud('GET', path, undefined, reservationListDtoSchema);
  return answer.ok ? { ok: true, data: answer.data.find(isIt) } : answer;
}

// What was asked for may stand all the same: the answer was lost, or another till was faster. Then it counts as done.
async function orAsItStands(
  answer: SavedReservation,
  startsAt: string,
  isDone: (reservation: ReservationDto) => boolean,
): Promise<SavedReservation> {
  if (answer.ok) return answer;
  // Any other refusal is final and goes back unchanged, without a second read.
  if (!isUnanswered(answer) && answer.errorKey !== 'reservations.invalid_transition') return answer;
  const found = await findReservation(startsAt, isDone);
  return found.ok && found.data ? { ok: true, data: found.data } : answer;
}

export async function moveReservation(
  reservation: ReservationDto,
  input: ReservationStatusInput,
): Promise<SavedReservation> {
  const answer = await sendCloud('POST', `${pathOf(reservation)}/status`, input, reservationDtoSchema);
  // Another till may have seated them elsewhere.
  const seated = { tableId: reservation.tableId, ...input };
  // The input's own table wins over the reserved one, even when it is null. For other moves place
  // is empty, so the status alone is compared.
  const { status, ...place } = input.status === 'SEATED' ? seated : { status: input.status };
  return orAsItStands(
    answer,
    reservation.startsAt,
    (each) => each.id === reservation.id && each.status === status && holds(each, place),
  );
}

// Null: there was nothing to change.
export async function changeReservation(
  before: ReservationDto,
  input: ReservationCreateInput,
): Promise<SavedReservation | null> {
  const changes = reservationChanges(before, input);
  if (!changes) return null;
  const answer = await sendCloud('PATCH', pathOf(before), changes, reservationDtoSchema);
  // Looks on the day of the new start: a booking moved from the 24th to the 25th would be listed
  // there.
  return orAsItStands(answer, input.startsAt, (each) => each.id === before.id && holds(each, changes));
}

export const newReservation = (input: ReservationCreateInput): NewRow<ReservationDto> => ({
  make: () => sendCloud('POST', '/reservations', input, reservationDtoSchema),
  // Ended reservations are passed over, so a cancelled booking with the same details isn't taken
  // for this one.
  find: () =>
    findReservation(input.startsAt, (each) => isActiveReservation(each.status) && holds(each, input)),
  // A null change means the row already matches and counts as a success.
  change: async (sent) => (await changeReservation(sent, input)) ?? { ok: true, data: sent },
});
