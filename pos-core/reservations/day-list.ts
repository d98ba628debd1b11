/*
 * Works out what a day's reservation list shows: which bookings a tab holds, which arrive
 * together, and how the list looks after a save. The functions are pure and share no state; a list
 * goes in and a new one comes out.
 */
import {
  isActiveReservation,
  type ReservationDto,
  reservationTimeLabel,
} from '@shared/domain/reservations/reservation';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';

export const RESERVATION_TABS = ['open', 'closed'] as const;
export type ReservationTab = (typeof RESERVATION_TABS)[number];

type Reservations = readonly ReservationDto[];

const startOf = ({ startsAt }: ReservationDto) => Date.parse(startsAt);
/**
 * Sorts by instant into a copy, so the caller's readonly list keeps its order.
 */
const inOrder = (reservations: Reservations) => reservations.toSorted((a, b) => startOf(a) - startOf(b));

export const reservationsOfTab = (reservations: Reservations, tab: ReservationTab) =>
  reservations.filter(({ status }) => isActiveReservation(status) === (tab === 'open'));

export const guestCount = (reservations: Reservations) =>
  reservations.reduce((count, { partySize }) => count + partySize, 0);

// Those who come at the same minute, the earliest first.
export type TimeGroup = { time: string; reservations: Reservations };

export function groupsByTime(reservations: Reservations): TimeGroup[] {
  const timeOf = ({ startsAt }: ReservationDto) => reservationTimeLabel(startsAt);
  // A Set keeps the order of insertion, so sorting comes first: 19:30, 19:00, 19:00 gives 19:00,
  // 19:30. Only the clock label tells groups apart, so the bookings have to be of one day.
  const times = new Set(inOrder(reservations).map(timeOf));
  return [...times].map((time) => ({
    time,
    reservations: reservations.filter((reservation) => timeOf(reservation) === time),
  }));
}

// A day's list with what was just saved. Moved to another day, it is gone from this one.
export function withSaved(reservations: Reservations, saved: ReservationDto, day: string): ReservationDto[] {
  // The older copy goes first, so an edited booking replaces itself instead of standing there
  // twice.
  const others = reservations.filter(({ id }) => id !== saved.id);
  return istanbulBusinessDate(new Date(saved.startsAt)) === day ? inOrder([...others, saved]) : others;
}

/**
 * A cancelled booking without a reason falls back to its note.
 */
export const reservationNote = ({ status, cancelReason, note }: ReservationDto) =>
  (status === 'CANCELLED' && cancelReason) || note;
