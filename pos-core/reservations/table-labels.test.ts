import type { ReservationDto } from '@shared/domain/reservations/reservation';
import { expect, test } from 'vitest';
import { tableLabels, tableReservation } from './table-labels';

const booked = (changes: Partial<ReservationDto>): ReservationDto => ({
  id: 'r1',
  customerId: null,
  name: 'Elif Şimşek',
  phone: '+905003608512',
  partySize: 4,
  // 20:00 in Istanbul.
  startsAt: '2026-12-29T17:00:00.000Z',
  durationMinutes: 90,
  tableId: 'masa-5',
  tableName: 'Masa 5',
  areaId: 'salon',
  areaName: 'Salon',
  note: null,
  status: 'BOOKED',
  cancelReason: null,
  createdByName: null,
  createdAt: '2026-12-28T10:00:00.000Z',
  updatedAt: '2026-12-28T10:00:00.000Z',
  ...changes,
});

const at = (time: string) => new Date(`2026-12-29T${time}:00+03:00`);

test.each([
  { time: '18:59', shown: null },
  { time: '19:00', shown: '20:00' },
  { time: '21:29', shown: '20:00' },
  { time: '21:30', shown: null },
])(
  'a table announces its guests from an hour before they come until they leave: $time',
  ({ time, shown }) => {
    const labels = tableLabels([booked({})], at(time));
    expect(tableReservation(labels, 'masa-5', false)?.time ?? null).toBe(shown);
  },
);

test('the next guests count, and those who sit there already are told by their bill', () => {
  const seated = booked({ status: 'SEATED' });
  const later = booked({ id: 'r2', startsAt: '2026-12-29T17:30:00.000Z', partySize: 2 });
  const labels = tableLabels([later, seated], at('20:05'));
  expect(tableReservation(labels, 'masa-5', false)).toEqual({ time: '20:00', partySize: 4 });
  expect(tableReservation(labels, 'masa-5', true)).toBeNull();
  expect(tableReservation(tableLabels([later], at('20:05')), 'masa-5', true)).toEqual({
    time: '20:30',
    partySize: 2,
  });
  expect(tableReservation(labels, 'masa-6', false)).toBeNull();
});
