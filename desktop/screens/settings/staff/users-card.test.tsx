/*
 * Runs the whole card against a faked bridge, with the Turkish texts on screen. Both tests wait
 * for the edit button to become enabled, as it is locked until the session and the restaurants are
 * known.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { ece } from './staff-user.fake';
import { UsersCard } from './users-card';

afterEach(cleanup);

test('a user who is saved after his dialog was left stands in the list as the cloud has him', async () => {
  // Read by the GET handler at the time of each request, so the test can change what the cloud
  // holds halfway through.
  let users = [ece];
  let answer = (_: ServerResult) => {};
  // Keeps the PATCH open until the test resolves it. The executor runs at once, so answer is
  // already the real resolver when it is called below.
  const sent = new Promise<ServerResult>((resolve) => {
    answer = resolve;
  });
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Ayşe', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /auth/restaurants': [{ id: 'r1', name: 'Kadıköy', role: 'OWNER', current: true }],
      'GET /restaurant/users': () => ({ ok: true, status: 200, body: users }),
      'PATCH /restaurant/users/m1': () => sent,
    }),
  });
  render(<UsersCard onSaved={() => {}} />);
  const edit = await screen.findByRole('button', { name: 'Ece Aydın düzenle' });
  await waitFor(() => expect(edit).toHaveProperty('disabled', false));
  fireEvent.click(edit);
  fireEvent.change(screen.getByLabelText('Ad Soyad'), { target: { value: 'Ece Kaya' } });
  fireEvent.click(screen.getByRole('button', { name: 'Kaydet' }));
  // Leaves the dialog while the save is still under way.
  fireEvent.click(screen.getByRole('button', { name: 'Kapat' }));
  users = [{ ...ece, name: 'Ece Kaya' }];
  answer({ ok: true, status: 200, body: users });
  expect(await screen.findByText('Ece Kaya')).toBeDefined();
});

// The fake has no entry for the owner's restaurants, and one row is unreadable; Ece must still be
// listed and editable.
test('users can be changed also while nobody knows which other restaurants the owner has', async () => {
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Ayşe', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({ 'GET /restaurant/users': [ece, { id: 'unreadable' }] }),
  });
  render(<UsersCard onSaved={() => {}} />);
  const edit = await screen.findByRole('button', { name: 'Ece Aydın düzenle' });
  await waitFor(() => expect(edit).toHaveProperty('disabled', false));
});
