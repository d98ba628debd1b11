import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ServerResult } from '@shared/device/server-result';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { aReservation } from '../../../../tests/fixtures/reservation';
import Reservations from './reservations';

test('guests who are being entered stay while the ones before them are completed', async () => {
  const seated = aReservation({ status: 'SEATED', startsAt: new Date().toISOString() });
  let complete: (answer: ServerResult) => void = () => {};
  fakeBridge({
    'api:request': cloud({
      [`GET /reservations?from=${istanbulBusinessDate(Date.now())}`]: [seated],
      [`POST /reservations/${seated.id}/status`]: () =>
        new Promise<ServerResult>((resolve) => {
          complete = resolve;
        }),
    }),
  });
  render(
    <>
      <div id={TOP_BAR_SLOT_ID.actions} />
      <Reservations />
    </>,
  );
  fireEvent.click(await screen.findByRole('button', { name: 'Tamamla' }));
  fireEvent.click(screen.getByRole('button', { name: 'Rezervasyon Ekle' }));
  fireEvent.change(screen.getByLabelText('Ad Soyad'), { target: { value: 'Deniz' } });

  await act(async () => complete({ ok: true, status: 200, body: { ...seated, status: 'COMPLETED' } }));
  expect(screen.getByLabelText('Ad Soyad')).toHaveProperty('value', 'Deniz');
});
