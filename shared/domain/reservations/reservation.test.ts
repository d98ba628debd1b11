/*
 * Checks reservations at their limits: what may be sent to create, change or move on a booking,
 * how long a listed range may be, which row a table announces, and how a time is shown. Refused
 * input is compared by its listed issues. The current moment is fixed, so results do not depend on
 * when the tests run.
 */
import { listIssues } from '@shared/fields/issues';
import { describe, expect, test } from 'vitest';
import type * as z from 'zod';
import {
  type ReservationDto,
  reservationCreateInputSchema,
  reservationListDtoSchema,
  reservationListQuerySchema,
  reservationPatchInputSchema,
  reservationStatusInputSchema,
  reservationTimeLabel,
  tableReservationHint,
} from './reservation';

/**
 * Accepted input gives an empty list, so a case can expect [] for success.
 */
const issuesOf = (schema: z.ZodType, value: unknown) => {
  const { error } = schema.safeParse(value);
  return error ? listIssues(error) : [];
};

const booking = {
  name: ' Ayşe Yılmaz ',
  phone: '0532 000 00 00',
  partySize: 4,
  startsAt: '2026-12-22T20:00:00+03:00',
};

test('a new booking lasts 90 minutes unless staff say otherwise', () => {
  expect(reservationCreateInputSchema.parse(booking)).toEqual({
    ...booking,
    name: 'Ayşe Yılmaz',
    durationMinutes: 90,
  });
});

test('a change holds what is sent and nothing else', () => {
  // No 90 minutes may appear here, or changing a note would reset the duration. A null note counts
  // as a change. `status` is not a field of the patch and is dropped, which leaves an empty
  // object.
  expect(reservationPatchInputSchema.parse({ note: null })).toEqual({ note: null });
  expect(issuesOf(reservationPatchInputSchema, { status: 'SEATED' })).toEqual([
    { path: '', message: 'Nothing to update' },
  ]);
});

// Two spaces are no reason, since the text is trimmed before its length is checked. SEATED needs
// no table.
test.each([
  { body: { status: 'SEATED' }, accepted: true },
  { body: { status: 'CANCELLED', reason: 'Hasta oldu' }, accepted: true },
  { body: { status: 'CANCELLED', reason: '  ' }, accepted: false },
  { body: { status: 'BOOKED' }, accepted: false },
])('the next status $body is accepted: $accepted', ({ body, accepted }) => {
  expect(reservationStatusInputSchema.safeParse(body).success).toBe(accepted);
});

// 3 March is 31 + 28 + 2 = 61 days after 1 January, just under the limit of 62; 4 March is 62 days
// after and fails.
test.each([
  { to: undefined, messages: [] },
  { to: '2026-03-03', messages: [] },
  { to: '2026-03-04', messages: ['range too long'] },
  { to: '2025-12-31', messages: ['to before from'] },
])('reservations from 2026-01-01 to $to', ({ to, messages }) => {
  const issues = issuesOf(reservationListQuerySchema, { from: '2026-01-01', to });

  expect(issues.map(({ message }) => message)).toEqual(messages);
});

describe('the reservation on a table’s tile at 18:00', () => {
  const now = new Date('2026-12-22T18:00:00+03:00');

  // The time doubles as the id, so `shown` can name the expected row by its clock time.
  const reserved = (time: string, changes: Partial<ReservationDto> = {}): ReservationDto => ({
    id: time,
    customerId: null,
    name: 'Ayşe Yılmaz',
    phone: '0532 000 00 00',
    partySize: 4,
    startsAt: `2026-12-22T${time}:00+03:00`,
    durationMinutes: 90,
    tableId: 'garden-4',
    tableName: 'Bahçe 4',
    areaId: 'garden',
    areaName: 'Bahçe',
    note: null,
    status: 'BOOKED',
    cancelReason: null,
    createdByName: null,
    createdAt: '2026-12-20T09:00:00.000Z',
    updatedAt: '2026-12-20T09:00:00.000Z',
    ...changes,
  });

  // 19:00 is exactly 60 minutes away and still counts. 16:00 plus 120 minutes ends at 18:00 sharp
  // and is over. The seated 17:00 lasts until 18:30 and wins by its earlier start, although it is
  // listed second. An unreadable time fails both comparisons.
  test.each([
    { name: 'in an hour', rows: [reserved('19:00')], shown: '19:00' },
    { name: 'in more than an hour', rows: [reserved('19:01')], shown: undefined },
    {
      name: 'under way before the next one',
      rows: [reserved('18:30'), reserved('17:00', { status: 'SEATED' })],
      shown: '17:00',
    },
    {
      name: 'over this minute',
      rows: [reserved('16:00', { durationMinutes: 120, status: 'SEATED' })],
      shown: undefined,
    },
    {
      name: 'called off, finished or at another table',
      rows: [
        reserved('18:10', { status: 'CANCELLED' }),
        reserved('17:30', { status: 'COMPLETED' }),
        reserved('18:20', { tableId: 'garden-5' }),
      ],
      shown: undefined,
    },
    {
      name: 'two at the same time',
      rows: [reserved('18:30', { id: 'first' }), reserved('18:30', { id: 'second' })],
      shown: 'first',
    },
    { name: 'at a time that nobody can read', rows: [reserved('??')], shown: undefined },
  ])('$name', ({ rows, shown }) => {
    // Shows on the way that the list accepts the unreadable time, so the hint has to cope with it.
    const read = reservationListDtoSchema.parse(rows);

    expect(tableReservationHint(read, 'garden-4', now)?.id).toBe(shown);
  });
});

test('staff read Istanbul’s time', () => {
  expect(reservationTimeLabel('2026-06-01T18:30:00Z')).toBe('21:30');
  // Istanbul is three hours ahead of UTC, so this falls on the next day there.
  expect(reservationTimeLabel('2026-06-01T21:05:00Z')).toBe('00:05');
  expect(reservationTimeLabel('soon')).toBe('--:--');
});
