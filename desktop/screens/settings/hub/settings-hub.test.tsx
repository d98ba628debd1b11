/*
 * Renders the settings hub for a given role and update status and checks which tiles can be
 * pressed and what they trigger. openHub supplies the fake bridge and returns both the targets
 * that were opened and the service, whose record of requests shows what the update tile asked for.
 * Update states after the first are pushed through that service.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { initialUpdateStatus, type UpdateStatus } from '@shared/device/update-status';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import SettingsHub from './settings-hub';

afterEach(cleanup);

const idle = initialUpdateStatus('1.4.0', true);

/**
 * Menu settings are closed to staff in each case, so the role alone decides whether that tile is
 * enabled.
 */
function openHub(role: 'OWNER' | 'STAFF', update: UpdateStatus) {
  const opened: string[] = [];
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Ayşe', role, restaurantId: 'r1' }),
    'update:status': () => update,
    'update:check': () => ({ ...idle, state: 'checking' }),
    'update:install': () => update,
    'api:request': cloud({
      'GET /restaurant/settings': { staffAccess: { menuSettings: false, customers: false } },
    }),
  });
  render(<SettingsHub onBack={() => {}} onLogout={() => {}} onOpen={(target) => opened.push(target)} />);
  return { service, opened };
}

/**
 * Matches a pattern against the button's whole accessible name, in which the badge or version
 * stands before the title. It waits for the tile, since the session and settings arrive
 * asynchronously.
 */
const tile = (name: RegExp) => screen.findByRole('button', { name });

test('what the owner closed to staff is switched off, and what is to come for everybody', async () => {
  const { opened } = openHub('STAFF', idle);
  expect(await tile(/Kapalı.*Menü Yönetimi/)).toHaveProperty('disabled', true);
  expect(await tile(/Yakında.*Kurye Firmaları/)).toHaveProperty('disabled', true);
  // A tile that staff may use still reports its target, here 'callerId' for the phone tile.
  fireEvent.click(await tile(/Telefon Siparişi Yönetimi/));
  expect(opened).toEqual(['callerId']);
});

test('the last tile looks for a new version, follows it and installs it', async () => {
  const { service } = openHub('OWNER', idle);
  fireEvent.click(await tile(/Sürüm 1.4.0.*Güncelleme/));
  expect(await screen.findByText('Denetleniyor…')).toBeDefined();
  // The raw system message must not reach the tile; an error with ENOSPC is shown as a plain text
  // about the full disk.
  const error = 'ENOSPC: no space left on device, write';
  act(() => service.push('update:changed', { ...idle, state: 'error', error }));
  expect(await screen.findByText('Diskte yer yok')).toBeDefined();
  act(() => service.push('update:changed', { ...idle, state: 'downloaded', nextVersion: '1.5.0' }));
  expect(await screen.findByText('Sürüm 1.5.0 hazır')).toBeDefined();
  // The end anchor matters: without it the pattern would also match the tile while it still reads
  // "Güncelleme".
  fireEvent.click(await tile(/Güncelle$/));
  await waitFor(() => expect(service.asked.at(-1)?.channel).toBe('update:install'));
});

test('a development run is not updated', async () => {
  // The second argument is the only difference from `idle`, and with false the tile is disabled
  // and names a development version.
  openHub('OWNER', initialUpdateStatus('1.4.0', false));
  expect(await tile(/Geliştirme sürümü/)).toHaveProperty('disabled', true);
});
