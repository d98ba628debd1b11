/*
 * Checks how a day's bookings are grouped by minute, updated after a save and divided between the
 * open and the closed tab. Bookings come from a shared fixture, and a test overrides the fields it
 * is about.
 */
import { expect, test } from 'vitest';
import { aReservation } from '../../tests/fixtures/reservation';
import { groupsByTime, guestCount, reservationsOfTab, withSaved } from './day-list';

/**
 * The id is made of time and size, so two bookings at 19:00 stay two different ones.
 */
const at = (time: string, partySize: number) =>
  aReservation({ id: `${time} ${partySize}`, startsAt: `2026-12-29T${time}:00+03:00`, partySize });

test('guests of the same minute stand together, the earliest first', () => {
  const groups = groupsByTime([at('19:30', 3), at('19:00', 2), at('00:15', 5), at('19:00', 4)]);
  expect(groups.map(({ time, reservations }) => [time, guestCount(reservations)])).toEqual([
    ['00:15', 5],
    ['19:00', 6],
    ['19:30', 3],
  ]);
});

test('a day follows what was saved, and loses what was moved to another day', () => {
  const [early, late] = [at('19:00', 2), at('20:00', 2)];
  const day = [early, late];
  const seated = { ...early, status: 'SEATED' as const };
  expect(withSaved(day, seated, '2026-12-29')).toEqual([seated, late]);
  // 21:15 UTC on the 29th is 00:15 on the 30th in Istanbul, so the booking leaves the list though
  // its UTC date still matches.
  const moved = { ...early, startsAt: '2026-12-29T21:15:00.000Z' };
  expect(withSaved(day, moved, '2026-12-29')).toEqual([late]);
  expect(withSaved([late], early, '2026-12-29')).toEqual(day);
});

test('whoever is gone or never came is on the closed tab', () => {
  const all = (['BOOKED', 'SEATED', 'COMPLETED', 'CANCELLED', 'NO_SHOW'] as const).map((status) =>
    aReservation({ status }),
  );
  expect(reservationsOfTab(all, 'open').map(({ status }) => status)).toEqual(['BOOKED', 'SEATED']);
  expect(reservationsOfTab(all, 'closed')).toHaveLength(3);
});
