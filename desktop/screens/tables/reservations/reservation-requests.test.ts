/*
 * Checks what the reservation requests report when an answer is lost or another till was faster. A
 * fake bridge stands in for the cloud and maps each method and path to an answer, so a test can
 * let the cloud keep a row and still lose the reply. The result then depends on what the following
 * read of the day shows.
 */
import { reservationForm, reservationInput } from '@core/reservations/reservation-form';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { createsOneRow } from '@screens/base/creates-one-row';
import type { ReservationDto } from '@shared/domain/reservations/reservation';
import { expect, test } from 'vitest';
import { aReservation } from '../../../../tests/fixtures/reservation';
import { moveReservation, newReservation } from './reservation-requests';

/**
 * The fixture has to start on this day, since the look-up takes its path from startsAt.
 */
const DAY = 'GET /reservations?from=2026-12-29';
/**
 * Status 0 without a body is a request that got no answer; it surfaces as common.networkError.
 */
const LOST = { ok: false, status: 0, body: null };
const refusal = (message: string) => ({ ok: false, status: 409, body: { message } });

const elif = aReservation();
const input = reservationInput(reservationForm(elif))!;

test('a booking without an answer is looked for before it is sent again, and then only changed', async () => {
  const kept: ReservationDto[] = [];
  // While true, reading the day fails as well, so nobody can tell whether the booking arrived.
  let isCutOff = true;
  const service = fakeBridge({
    'api:request': cloud({
      'POST /reservations': () => {
        // The cloud keeps the row although the till never hears of it.
        kept.push(elif);
        return LOST;
      },
      [DAY]: () => (isCutOff ? LOST : { ok: true, status: 200, body: kept }),
      'PATCH /reservations/elif': (changes) => ({
        ok: true,
        status: 200,
        body: { ...elif, ...(changes as object) },
      }),
    }),
  });
  const sent = (method: string) => service.asked.filter(({ args }) => args[0] === method).length;

  const book = createsOneRow<ReservationDto>();
  expect(await book(newReservation(input))).toMatchObject({ ok: false, errorKey: 'common.networkError' });
  expect(await book(newReservation(input))).toMatchObject({ ok: false, errorKey: 'common.networkError' });
  isCutOff = false;
  expect(await book(newReservation({ ...input, partySize: 6 }))).toMatchObject({
    ok: true,
    data: { partySize: 6 },
  });
  // The first call posts. The second can't read the day and sends no other POST. The third finds
  // the kept row and patches its party to 6.
  expect([sent('POST'), sent('PATCH')]).toEqual([1, 1]);
});

test('guests whom another till has seated elsewhere do not count as seated here', async () => {
  fakeBridge({
    'api:request': cloud({
      'POST /reservations/elif/status': () => refusal('reservations.invalid_transition'),
      [DAY]: [aReservation({ status: 'SEATED', tableId: 'masa-7' })],
    }),
  });
  // No table is named, so the reservation's own is expected, and masa-7 isn't it.
  expect((await moveReservation(elif, { status: 'SEATED' })).ok).toBe(false);
});

test.each([
  { name: 'another till was faster', answer: refusal('reservations.invalid_transition'), now: 'SEATED' },
  { name: 'the answer was lost', answer: LOST, now: 'SEATED' },
  { name: 'nothing has come of it', answer: LOST, now: 'BOOKED' },
  { name: 'another till has ended it', answer: refusal('reservations.invalid_transition'), now: 'NO_SHOW' },
] as const)('guests count as seated when they are: $name', async ({ answer, now }) => {
  fakeBridge({
    'api:request': cloud({
      'POST /reservations/elif/status': () => answer,
      [DAY]: [aReservation({ status: now })],
    }),
  });
  // The refusal or lost answer is the same kind of failure throughout; only the status found
  // afterwards decides.
  expect((await moveReservation(elif, { status: 'SEATED' })).ok).toBe(now === 'SEATED');
});
