/*
 * Checks the way of a booking through its form: the time suggested first, the input built from
 * what was typed, and the patch that is left after comparing it with the stored booking. Instants
 * are written with an explicit offset or in UTC, so the expected values don't depend on the
 * machine's time zone.
 */
import { expect, test } from 'vitest';
import { aReservation } from '../../tests/fixtures/reservation';
import {
  durationChoices,
  firstTime,
  newReservationForm,
  type ReservationForm,
  reservationChanges,
  reservationForm,
  reservationInput,
} from './reservation-form';

const TODAY = '2026-12-29';

test.each([
  { now: '14:00', time: '14:30' },
  { now: '14:29', time: '14:30' },
  { now: '14:30', time: '15:00' },
  { now: '23:40', time: '23:30' },
])('at $now a booking for today begins at $time, one for another day in the evening', ({ now, time }) => {
  // 14:30 sharp already moves on to 15:00. At 23:40 the next half hour would be 24:00, which is
  // the next day, so it is held at 23:30.
  const instant = new Date(`${TODAY}T${now}:00+03:00`);
  expect(firstTime(TODAY, TODAY, instant)).toBe(time);
  expect(firstTime('2026-12-30', TODAY, instant)).toBe('20:00');
});

/**
 * The current time has no effect here: the day isn't TODAY, so the form starts in the evening.
 */
const filled: ReservationForm = {
  ...newReservationForm('2026-12-30', TODAY, new Date()),
  phone: ' 0500 360 85 12',
  name: 'Elif Şimşek ',
};

test("a form becomes a booking in Istanbul's time", () => {
  // 00:15 on the 30th in Istanbul is 21:15 UTC on the 29th. A blank note becomes null.
  expect(reservationInput({ ...filled, time: '00:15', note: ' ' })).toEqual({
    name: 'Elif Şimşek',
    phone: '0500 360 85 12',
    partySize: 2,
    startsAt: '2026-12-29T21:15:00.000Z',
    durationMinutes: 90,
    tableId: null,
    areaId: null,
    note: null,
  });
});

test.each<Partial<ReservationForm>>([
  { name: ' ' },
  { phone: '500 360 85 1' },
  { time: '' },
  { partySize: null },
  { partySize: 0 },
])('a booking is not complete with %o', (missing) => {
  // The phone in the list has nine digits, one too few.
  expect(reservationInput({ ...filled, ...missing })).toBeNull();
});

test.each<{ edit: Partial<ReservationForm>; sent: object | null }>([
  { edit: {}, sent: null },
  { edit: { phone: '0500 360 85 12' }, sent: null },
  { edit: { note: '' }, sent: { note: null } },
  { edit: { date: '2026-12-30' }, sent: { startsAt: '2026-12-30T17:00:00.000Z' } },
  { edit: { tableId: null }, sent: { tableId: null, areaId: 'salon' } },
  { edit: { areaId: null, tableId: null }, sent: { tableId: null, areaId: null } },
])('another till keeps what this one has not changed: $edit', ({ edit, sent }) => {
  const before = aReservation({ note: 'Pencere kenarı' });
  const input = reservationInput({ ...reservationForm(before), ...edit })!;
  // The same phone in another notation is no change. A table and its area go together, so clearing
  // the table sends the area too.
  expect(reservationChanges(before, input)).toEqual(sent);
});

test('an unusual length can be kept', () => {
  expect(durationChoices(45)).toEqual([45, 60, 90, 120, 150, 180, 240]);
});
