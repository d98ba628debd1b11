/*
 * Tests the device key panel against a fake bridge whose cloud answers are set route by route.
 * Each test renders the panel through open, which also waits for the first list, then presses
 * buttons by their Turkish labels and checks the texts that appear. The i18n import has to be
 * there for those texts. Answers can be swapped halfway through a test by way of the service that
 * open returns.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { CallerIdDeviceDto } from '@shared/domain/calls/caller-id-devices';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { CallerIdDevicesPanel } from './caller-id-devices-panel';

/**
 * A key in use that has never reported: lastSeenAt and revokedAt are both null. Tests spread it
 * and change only the fields they are about.
 */
const phone: CallerIdDeviceDto = {
  id: '019b3f60-0000-7000-8000-000000000001',
  name: 'Kasa telefonu',
  keyPrefix: 'MKCID-ABCD',
  createdAt: '2026-12-01T09:00:00.000Z',
  lastSeenAt: null,
  revokedAt: null,
};
const key = 'MKCID-ABCDEFGHIJKLMNOPQRSTUVWXYZ';
/**
 * Gives a function that answers with a 409. The message is a key, which the panel turns into the
 * text that the tests look for.
 */
const refused = (message: string) => () => ({ ok: false as const, status: 409, body: { message } });

// Unmounts the panel, or the next test's queries would also find the texts of this one.
afterEach(cleanup);

async function open(answers: Parameters<typeof cloud>[0], ownerOnly = false) {
  const service = fakeBridge({ 'api:request': cloud(answers) });
  render(<CallerIdDevicesPanel ownerOnly={ownerOnly} serverUrl="https://bulut.example" />);
  // Lets the first read settle and its state reach the screen before a test looks at it.
  await act(async () => {});
  return service;
}

/**
 * getByRole throws unless exactly one button matches, so a missing or doubled button fails the
 * test at the press.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

test('a new key is shown once, and the failed try before it keeps the name', async () => {
  const service = await open({
    'GET /calls/devices': [],
    'POST /calls/devices': refused('calls.devices_not_migrated'),
  });
  await press('Yeni Anahtar');
  // The spaces around the name are deliberate: the body checked below has to arrive without them.
  await act(async () =>
    fireEvent.change(screen.getByLabelText('Cihaz adı'), { target: { value: ' Kasa telefonu ' } }),
  );
  await press('Anahtar Üret');
  expect(screen.getByRole('alert').textContent).toMatch(/^Veritabanı güncellemesi bekleniyor/);

  const bodies: unknown[] = [];
  // From here on making a key succeeds. The name isn't typed again, so finding it in the body
  // proves that the failed try kept it.
  service.answer({
    'api:request': cloud({
      'GET /calls/devices': [phone],
      'POST /calls/devices': (body) => {
        bodies.push(body);
        return { ok: true, status: 200, body: { device: phone, key } };
      },
    }),
  });
  await press('Anahtar Üret');
  expect(bodies).toEqual([{ name: 'Kasa telefonu' }]);
  expect(screen.getByText(key)).toBeTruthy();
  await press('Tamam');
  expect(screen.queryByText(key)).toBeNull();
  // The first list was empty, so a count of 1 shows that the list was read again after the key was
  // made.
  expect(screen.getByText('1 aktif')).toBeTruthy();
});

test('a key that could not be revoked stays, and its question too', async () => {
  await open({ 'GET /calls/devices': [phone] });
  // The first press opens the question and the second confirms it, as both buttons carry the same
  // label. No answer for DELETE is set up, and the test expects the failure.
  await press('İptal et');
  await press('İptal et');
  expect(screen.getByText('Anahtar iptal edilemedi.')).toBeTruthy();
  expect(screen.getByText(/Kasa telefonu anahtarı iptal edilsin mi/)).toBeTruthy();
});

test('staff see the keys and change none', async () => {
  const lost = { ...phone, id: '019b3f60-0000-7000-8000-000000000002', revokedAt: phone.createdAt };
  await open({ 'GET /calls/devices': [phone, lost] }, true);
  expect(screen.getByText('1 aktif')).toBeTruthy();
  expect(screen.getByText('İptal edilenler (1)')).toBeTruthy();
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test('a list that could not be read is an error, not an empty one, and not one key shorter', async () => {
  await open({ 'GET /calls/devices': refused('calls.devices_not_migrated') });
  expect(screen.getByRole('alert').textContent).toMatch(/^Veritabanı güncellemesi bekleniyor/);
  expect(screen.queryByText(/Henüz anahtar yok/)).toBeNull();

  cleanup();
  // One row with a null createdAt fails the whole list, so the good row must not be shown either.
  await open({ 'GET /calls/devices': [phone, { ...phone, createdAt: null }] });
  expect(screen.getByRole('alert').textContent).toMatch(/^Sunucu hatası/);
  expect(screen.queryByText('Kasa telefonu')).toBeNull();
});
