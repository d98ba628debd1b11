/*
 * Checks when a table's tile announces a booking, and which one it picks when there are several.
 * Labels are built for a given moment first, then read for one table, with word of whether
 * somebody sits there.
 */
import { expect, test } from 'vitest';
import { aReservation } from '../../tests/fixtures/reservation';
import { tableLabels, tableReservation } from './table-labels';

const at = (time: string) => new Date(`2026-12-29T${time}:00+03:00`);

test.each([
  { time: '18:59', shown: null },
  { time: '19:00', shown: '20:00' },
  { time: '21:29', shown: '20:00' },
  { time: '21:30', shown: null },
])(
  'a table announces its guests from an hour before they come until they leave: $time',
  ({ time, shown }) => {
    // The fixture's booking is for 20:00: it shows from 19:00 on, still at 21:29, and no longer at
    // 21:30.
    const labels = tableLabels([aReservation({})], at(time));
    expect(tableReservation(labels, 'masa-5', false)?.time ?? null).toBe(shown);
  },
);

test('the next guests count, and those who sit there already are told by their bill', () => {
  const seated = aReservation({ status: 'SEATED' });
  // 17:30 UTC is 20:30 in Istanbul, so this booking comes after the seated one, though it is
  // listed first.
  const later = aReservation({ id: 'r2', startsAt: '2026-12-29T17:30:00.000Z', partySize: 2 });
  const labels = tableLabels([later, seated], at('20:05'));
  expect(tableReservation(labels, 'masa-5', false)).toEqual({ time: '20:00', partySize: 4 });
  expect(tableReservation(labels, 'masa-5', true)).toBeNull();
  // An occupied table still announces guests who are only booked.
  expect(tableReservation(tableLabels([later], at('20:05')), 'masa-5', true)).toEqual({
    time: '20:30',
    partySize: 2,
  });
  expect(tableReservation(labels, 'masa-6', false)).toBeNull();
});
