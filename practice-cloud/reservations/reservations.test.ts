/*
 * Follows one reservation through the routes, from booking to the end of the visit. The steps
 * build on each other: the state left by one is what the next one needs, so their order matters. A
 * visit shortly after midnight shows that days are cut by Istanbul time and not by UTC.
 */
import type { ReservationDto } from '@shared/domain/reservations/reservation';
import { expect, vi } from 'vitest';
import { cloudTest } from '../cloud-test';
import { REGULAR } from '../customers/practice-customers';

// 00:15 of the 30th in Istanbul.
const JUST_AFTER_MIDNIGHT = '2026-12-29T21:15:00.000Z';

cloudTest('guests are booked, moved to another day, seated and sent off', async ({ cloud, till }) => {
  const [salon4, salon5] = ['SALON-4', 'SALON-5'].map(
    (name) => cloud.restaurant.tables.find((table) => table.name === name)!,
  );
  // The spy still calls the real push, so announcements go out as usual while being recorded.
  const push = vi.spyOn(cloud.feed, 'push');
  // With from alone, the list covers that single day.
  const ofDay = async (day: string) =>
    ((await till.ask('GET', `/reservations?from=${day}`)).body as ReservationDto[]).map(({ id }) => id);

  const input = { name: 'Ayşe', phone: '0531 100 20 01', partySize: 4, startsAt: JUST_AFTER_MIDNIGHT };
  const booked = await till.ask('POST', '/reservations', { ...input, tableId: salon4!.id });
  const { id } = booked.body as ReservationDto;
  expect(booked.body).toMatchObject({
    phone: REGULAR.phone,
    customerId: REGULAR.id,
    tableName: 'SALON-4',
    areaName: 'SALON',
    durationMinutes: 90,
    createdByName: 'Deniz Çınar',
  });
  // The instant is still the 29th in UTC, but the visit has to be listed under the 30th.
  expect([await ofDay('2026-12-29'), await ofDay('2026-12-30')]).toEqual([[], [id]]);
  // The same table at the same time clashes with the first booking.
  expect((await till.ask('POST', '/reservations', { ...input, tableId: salon4!.id })).body).toEqual({
    message: 'reservations.table_conflict',
  });

  // Drops the announcement of the booking itself, so that just those of the move are compared
  // below.
  push.mockClear();
  await till.ask('PATCH', `/reservations/${id}`, { startsAt: '2026-12-29T17:00:00.000Z' });
  expect([await ofDay('2026-12-29'), await ofDay('2026-12-30')]).toEqual([[id], []]);
  // The day left behind is announced before the new one, as both lists have changed.
  expect(push.mock.calls.map(([, , payload]) => payload)).toEqual([
    { reservationId: id, date: '2026-12-30' },
    { reservationId: id, date: '2026-12-29' },
  ]);

  const move = (body: object) => till.ask('POST', `/reservations/${id}/status`, body);
  // Completing is refused while the guests are not seated yet.
  expect((await move({ status: 'COMPLETED' })).body).toEqual({
    message: 'reservations.invalid_transition',
  });
  const seated = await move({ status: 'SEATED', tableId: salon5!.id });
  expect(seated.body).toMatchObject({ status: 'SEATED', tableName: 'SALON-5' });
  await move({ status: 'COMPLETED' });
  const late = await till.ask('PATCH', `/reservations/${id}`, { note: null });
  expect(late.body).toEqual({ message: 'reservations.not_editable' });
  const history = await till.ask('GET', `/reservations/customers/${REGULAR.id}/summary`);
  // The refused second booking has left no trace in the count.
  expect(history.body).toEqual({ total: 1, noShow: 0 });
});
