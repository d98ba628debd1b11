/*
 * Runs the reservations screen against a fake cloud and looks at it the way staff do, by labels,
 * buttons and dialogs. The tests cover what happens around a request: an answer that comes while a
 * form is open, news from another till, and a day that ends while the screen stays open. One test
 * renders the list alone, because it needs to hand over changed rows directly.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ServerResult } from '@shared/device/server-result';
import type { ReservationDto } from '@shared/domain/reservations/reservation';
import { addIsoDays, istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { aReservation } from '../../../../tests/fixtures/reservation';
import { ReservationList } from './reservation-list';
import Reservations from './reservations';

/**
 * Taken from the real clock, as is the screen's own day, so the answers below are keyed to the day
 * that it asks for first.
 */
const today = istanbulBusinessDate(Date.now());
const DAY = `GET /reservations?from=${today}`;
const answer = (body: object): ServerResult => ({ ok: true, status: 200, body });

/**
 * The slot has to be in the page because the screen sends its add button there through a portal.
 * The returned service lets a test push events as the cloud would.
 */
function openReservations(answers: Parameters<typeof cloud>[0]) {
  const service = fakeBridge({ 'api:request': cloud(answers) });
  render(
    <>
      <div id={TOP_BAR_SLOT_ID.actions} />
      <Reservations />
    </>,
  );
  return service;
}

afterEach(cleanup);

test('guests who are being entered stay while the ones before them are completed', async () => {
  const seated = aReservation({ status: 'SEATED', startsAt: new Date().toISOString() });
  let complete: (answer: ServerResult) => void = () => {};
  openReservations({
    [DAY]: [seated],
    // Stays open until the test calls complete, which leaves time to open a form and type a name
    // in between.
    [`POST /reservations/${seated.id}/status`]: () =>
      new Promise<ServerResult>((resolve) => {
        complete = resolve;
      }),
  });
  fireEvent.click(await screen.findByRole('button', { name: 'Tamamla' }));
  fireEvent.click(screen.getByRole('button', { name: 'Rezervasyon Ekle' }));
  fireEvent.change(screen.getByLabelText('Ad Soyad'), { target: { value: 'Deniz' } });

  // By now the dialog isn't the state in which completing began, so the answer must leave it open.
  await act(async () => complete(answer({ ...seated, status: 'COMPLETED' })));
  expect(screen.getByLabelText('Ad Soyad')).toHaveProperty('value', 'Deniz');
});

test('whoever is about to seat guests hears that another till has seated them elsewhere', async () => {
  const booked = aReservation({ startsAt: new Date().toISOString() });
  // Answered through a function, so each read sees the list as it is at that moment, including the
  // later replacement.
  let list = [booked];
  const service = openReservations({ [DAY]: () => answer(list) });
  fireEvent.click(await screen.findByRole('button', { name: 'Oturt' }));
  screen.getByRole('dialog');
  list = [{ ...booked, status: 'SEATED', tableName: 'Masa 7' }];
  // The event makes the screen read the day again; the new status then closes the dialog and shows
  // the toast.
  await act(async () =>
    service.push('orders:reservations-changed', { reservationId: booked.id, date: today }),
  );
  expect(screen.queryByRole('dialog')).toBeNull();
  screen.getByText('Elif Şimşek · Oturdu · Masa 7');
});

test('nobody books for a day that is over', async () => {
  openReservations({ [DAY]: [], [`GET /reservations?from=${addIsoDays(today, -1)}`]: [] });
  fireEvent.click(screen.getByRole('button', { name: 'Önceki' }));
  // The button can be there twice, in the top bar and in the empty list. Both open the same form,
  // so the first will do.
  fireEvent.click(screen.getAllByRole('button', { name: 'Rezervasyon Ekle' })[0]!);
  expect(screen.getByLabelText('Tarih')).toHaveProperty('value', today);
});

test('guests who come at another time keep their row, and the keyboard its place there', () => {
  // The index sets the hour: r1, r2 and r3 start at 16:00, 17:00 and 18:00 UTC.
  const [first, second, third] = ['r1', 'r2', 'r3'].map((id, hour) =>
    aReservation({ id, name: id, startsAt: `2026-12-24T1${6 + hour}:00:00.000Z` }),
  ) as [ReservationDto, ReservationDto, ReservationDto];
  const list = (reservations: ReservationDto[]) => (
    <ReservationList reservations={reservations} isBusy={false} onOpen={() => {}} onComplete={() => {}} />
  );
  const { rerender } = render(list([first, second, third]));
  const edit = () => within(screen.getByRole('row', { name: /r2/ })).getByRole('button', { name: 'Düzenle' });
  const button = edit();
  // r2 moves to 19:00 and so from the middle to the end, under a new heading.
  rerender(list([first, third, { ...second, startsAt: '2026-12-24T19:00:00.000Z' }]));
  // Compares the DOM element itself. An equal button in a rebuilt row would fail here, and would
  // have lost the focus.
  expect(edit()).toBe(button);
});

test('a screen that was left open overnight shows the guests of tonight', async () => {
  // 20:00 UTC is 23:00 in Istanbul. Two hours later it is 01:00 there, on the 25th.
  vi.useFakeTimers({ now: Date.parse('2026-12-24T20:00:00Z') });
  // Registered before anything can fail, so the tests that follow get the real clock back in any
  // case.
  onTestFinished(() => void vi.useRealTimers());
  const onDay = (day: string, name: string) => ({
    [`GET /reservations?from=${day}`]: [aReservation({ name, startsAt: `${day}T17:00:00.000Z` })],
  });
  openReservations({ ...onDay('2026-12-24', 'Yesterday'), ...onDay('2026-12-25', 'Tonight') });
  await act(() => vi.advanceTimersByTimeAsync(2 * 3_600_000));
  screen.getByText('Tonight');
});
