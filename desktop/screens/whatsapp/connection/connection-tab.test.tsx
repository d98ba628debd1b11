/*
 * Disconnects a number over a fake bridge that goes silent right after answering the DELETE, then
 * expects the account's name to be gone. As no later read can succeed, the tab can have learned of
 * it only from the DELETE's own answer.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { ConnectionTab } from './connection-tab';

const CONNECTED: WhatsAppAccountDto = {
  exists: true,
  status: 'CONNECTED',
  statusReason: null,
  mode: 'SIMULATED',
  phoneNumberId: null,
  wabaId: null,
  displayPhoneNumber: null,
  verifiedName: 'Çınar Kebap',
  isOnBizApp: false,
  hasToken: false,
  onboardedAt: null,
  lastWebhookAt: null,
  devToolsEnabled: false,
  webhookUrl: null,
  webhookConfigured: false,
  hasAppSecret: false,
  verifyToken: null,
};

test('a number that was just disconnected is shown so, also when the line goes before it can be read again', async () => {
  let isAway = false;
  const showToast = vi.fn();
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': async (method) => {
      if (isAway) return { ok: false, status: 0, body: null };
      // Set while the DELETE is being answered, so that one still succeeds and the requests after
      // it get status 0.
      isAway = method === 'DELETE';
      return { ok: true, status: 200, body: isAway ? { ...CONNECTED, exists: false } : CONNECTED };
    },
  });
  render(<ConnectionTab readOnly={false} showToast={showToast} onOpenInbox={() => {}} />);
  fireEvent.click(await screen.findByRole('button', { name: 'Bağlantıyı kaldır' }));
  // The card's button and the dialog's share this label; the dialog is rendered later, so its
  // button is the last.
  const confirm = screen.getAllByRole('button', { name: 'Bağlantıyı kaldır' }).at(-1)!;
  await act(async () => void fireEvent.click(confirm));
  // Comparing the whole list of calls also rules out an error toast beside the success.
  await vi.waitFor(() => expect(showToast.mock.calls).toEqual([['WhatsApp bağlantısı kaldırıldı']]));
  expect(screen.queryByText('Çınar Kebap')).toBeNull();
});
