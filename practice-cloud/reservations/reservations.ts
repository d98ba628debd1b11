/*
 * Opens the routes for listing, booking, changing and moving reservations, and fills the book with
 * examples when an evening begins. Writing requests find the restaurant, check the input, and run
 * the work of the book inside one wrapper that announces the days touched. Errors thrown by the
 * book or by a schema end the request before anything is announced.
 */
import {
  type ReservationCreateInput,
  type ReservationDto,
  reservationCreateInputSchema,
  reservationListQuerySchema,
  reservationPatchInputSchema,
  reservationStatusInputSchema,
} from '@shared/domain/reservations/reservation';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { practiceReservations } from './practice-reservations';
import {
  book,
  change,
  findReservation,
  move,
  type Reservation,
  reservationDto,
  reservationsOf,
} from './reservation-book';

/**
 * The day on which a visit is listed and announced, taken in Istanbul: 21:15 UTC on the 29th
 * belongs to the 30th.
 */
const dayOf = ({ startsAt }: Pick<Reservation, 'startsAt'>) => istanbulBusinessDate(new Date(startsAt));

export function openReservations({ app, feed, enter, evening }: Core) {
  type ById = { Params: { id: string } };

  // Answers the reservation as it is after `work`, and announces every day that has changed.
  function changing(restaurant: Restaurant, reservation: Reservation, work: () => void): ReservationDto {
    // Has to be read before the work, which changes this same object; afterwards the old day would
    // be lost.
    const days = [dayOf(reservation)];
    work();
    // The set keeps a change within one day from being announced twice.
    for (const date of new Set([...days, dayOf(reservation)])) {
      feed.push(restaurant.id, 'reservations.changed', { reservationId: reservation.id, date });
    }
    return reservationDto(restaurant, reservation);
  }

  // The booking is already in the book when changing is called, so there is no work left and its
  // one day is announced.
  const enterBooking = (restaurant: Restaurant, input: ReservationCreateInput, createdByName: string) =>
    changing(restaurant, book(restaurant, input, createdByName), () => {});

  app.get('/reservations', async (request) => {
    const { restaurant } = enter(request);
    // Without an end the list covers the single day given, and both ends count.
    const { from, to = from, customerId } = reservationListQuerySchema.parse(request.query);
    // The filters make a new array, so the sort does not reorder the stored list.
    return reservationsOf(restaurant)
      .filter((each) => dayOf(each) >= from && dayOf(each) <= to)
      .filter((each) => customerId === undefined || each.customerId === customerId)
      .sort((a, b) => a.startsAt.localeCompare(b.startsAt))
      .map((each) => reservationDto(restaurant, each));
  });

  app.post('/reservations', async (request) => {
    const { restaurant, user } = enter(request);
    return enterBooking(restaurant, reservationCreateInputSchema.parse(request.body), user.name);
  });

  app.patch<ById>('/reservations/:id', async (request) => {
    const { restaurant } = enter(request);
    const reservation = findReservation(restaurant, request.params.id);
    const patch = reservationPatchInputSchema.parse(request.body);
    // The work runs inside the wrapper, not before it, so that the old day can still be read.
    return changing(restaurant, reservation, () => change(restaurant, reservation, patch));
  });

  app.post<ById>('/reservations/:id/status', async (request) => {
    const { restaurant } = enter(request);
    const reservation = findReservation(restaurant, request.params.id);
    const input = reservationStatusInputSchema.parse(request.body);
    return changing(restaurant, reservation, () => move(restaurant, reservation, input));
  });

  app.get<ById>('/reservations/customers/:id/summary', async (request) => {
    const theirs = reservationsOf(enter(request).restaurant).filter(
      ({ customerId }) => customerId === request.params.id,
    );
    // The total counts bookings in whatever state, cancelled ones too. An id without bookings
    // gives two zeros and no error.
    return { total: theirs.length, noShow: theirs.filter(({ status }) => status === 'NO_SHOW').length };
  });

  // The examples are added behind what the book already holds, and no change is announced for
  // them.
  evening.begins((restaurant) => {
    reservationsOf(restaurant).push(...practiceReservations(restaurant, new Date()));
  });
}
