/*
 * Makes a set of example reservations around a given moment, so that there are guests seated,
 * expected, cancelled and missing whenever the practice begins. Two fixed lists hold the bookings,
 * one in half hours from now and one in days from today. Both are turned into instants in Istanbul
 * time and then into full reservations, with guests, tables and areas looked up in the restaurant.
 * The bookings are not checked against each other for a table taken twice, so a new entry has to
 * leave its table free by itself.
 */
import type { ReservationStatus } from '@shared/domain/reservations/reservation';
import { addIsoDays, istanbulClock, istanbulInstant } from '@shared/domain/time/istanbul';
import type { Restaurant } from '../core/restaurant';
import { dataId } from '../data/ids';
import type { Reservation } from './reservation-book';

/**
 * Tables and areas are given by name and guests by their position, as the ids are known only once
 * there is a restaurant.
 */
type Booking = {
  // The guest's place in the restaurant's list of customers; null: their data was erased.
  customer: number | null;
  partySize: number;
  table?: string;
  area?: string;
  note?: string;
  status?: ReservationStatus;
  cancelReason?: string;
};

const HALF_HOUR = 30;

// By half hours from now.
const TONIGHT: readonly (Booking & { halfHours: number })[] = [
  { halfHours: -3, customer: 60, partySize: 4, table: 'SALON-2', status: 'COMPLETED' },
  { halfHours: -2, customer: 61, partySize: 6, table: 'SALON-9', status: 'NO_SHOW' },
  { halfHours: -2, customer: 30, partySize: 2, table: 'SALON-6', status: 'SEATED' },
  { halfHours: -1, customer: 31, partySize: 5, table: 'B-2', status: 'SEATED', note: 'Mama sandalyesi' },
  {
    halfHours: 0,
    customer: 32,
    partySize: 4,
    table: 'SALON-5',
    note: 'Doğum günü, pasta kendileri getiriyor; mumları biz yakacağız',
  },
  { halfHours: 1, customer: 33, partySize: 2, area: 'TERAS' },
  { halfHours: 1, customer: null, partySize: 3, area: 'SALON' },
  { halfHours: 2, customer: 34, partySize: 12, table: 'SALON-12', note: 'Fatura kesilecek' },
  {
    halfHours: 2,
    customer: 35,
    partySize: 8,
    area: 'BAHÇE',
    status: 'CANCELLED',
    cancelReason: 'Yağmur bekleniyor',
  },
  { halfHours: 3, customer: 36, partySize: 2 },
  { halfHours: 3, customer: 37, partySize: 6, table: 'B-6', note: 'Bir kişi çölyak' },
  { halfHours: 4, customer: 38, partySize: 4, table: 'SALON-9' },
];

// By days from today and the time on the clock.
const OTHER_DAYS: readonly (Booking & { days: number; minutes: number })[] = [
  { days: -9, minutes: 20 * 60, customer: 30, partySize: 2, status: 'NO_SHOW' },
  { days: -1, minutes: 19 * 60, customer: 30, partySize: 3, table: 'SALON-4', status: 'COMPLETED' },
  { days: -1, minutes: 20 * 60 + 30, customer: 39, partySize: 5, table: 'B-1', status: 'COMPLETED' },
  { days: 1, minutes: 19 * 60 + 30, customer: 40, partySize: 4, table: 'T-1' },
  { days: 1, minutes: 20 * 60, customer: 41, partySize: 10, area: 'SALON', note: 'İş yemeği' },
];

const CREATED_BEFORE_MS = 3 * 24 * 3_600_000;

// Who is expected tonight, and on the days around it.
export function practiceReservations(restaurant: Restaurant, now: Date): Reservation[] {
  const { date, minutes } = istanbulClock(now);
  // Rounded down to the half hour: at 19:47 the clock has 1187 minutes, which gives 1170, or
  // 19:30. An entry with -3 then starts at 18:00 and one with 4 at 21:30.
  const halfHour = Math.floor(minutes / HALF_HOUR) * HALF_HOUR;
  // Close to midnight the sum leaves the day: at 00:10 an entry with -3 gives -90 minutes, and at
  // 23:00 one with 4 gives 1500. The date stays that of now.
  const bookings = [
    ...TONIGHT.map(({ halfHours, ...booking }) => ({
      booking,
      at: istanbulInstant(date, halfHour + halfHours * HALF_HOUR),
    })),
    ...OTHER_DAYS.map(({ days, minutes: time, ...booking }) => ({
      booking,
      at: istanbulInstant(addIsoDays(date, days), time),
    })),
  ];
  // The number behind the id is the place in the joined list, starting at 1, so an entry added in
  // the middle shifts the ids of those after it.
  return bookings.map(({ booking, at }, index) => reservation(restaurant, booking, at, index + 1));
}

function reservation(
  { customers, tables, areas }: Restaurant,
  { customer, table: tableName, area: areaName, note, status = 'BOOKED', cancelReason, partySize }: Booking,
  at: Date,
  number: number,
): Reservation {
  // An erased guest leaves id null and name and phone empty; a position past the end of the
  // customer list ends the same way.
  const guest = customer === null ? undefined : customers[customer];
  const table = tables.find(({ name }) => name === tableName);
  // Counted back from the visit and not from now. The latest visit is tomorrow evening, so even
  // that one was made in the past.
  const createdAt = new Date(at.getTime() - CREATED_BEFORE_MS).toISOString();
  return {
    id: dataId(1, 'reservation', number),
    customerId: guest?.id ?? null,
    name: guest?.name ?? '',
    phone: guest?.phone ?? '',
    partySize,
    startsAt: at.toISOString(),
    durationMinutes: 90,
    tableId: table?.id ?? null,
    areaId: table?.areaId ?? areas.find(({ name }) => name === areaName)?.id ?? null,
    note: note ?? null,
    status,
    cancelReason: cancelReason ?? null,
    createdByName: 'Ece Aydın',
    createdAt,
    updatedAt: createdAt,
  };
}
