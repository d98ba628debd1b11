/*
 * Renders the whole admin screen against a fake bridge to check that the outcome of a save isn't
 * lost when the tab that started it is no longer shown.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import WhatsAppAdmin from './whatsapp-admin';

afterEach(cleanup);

test('a refused save is told also to whoever looks at another tab by then', async () => {
  let refuse: ((answer: ServerResult) => void) | null = null;
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /restaurant/settings': {},
      'PATCH /restaurant/settings': () =>
        new Promise<ServerResult>((resolve) => {
          // The answer is held back, so the save stays open until the test calls refuse.
          refuse = resolve;
        }),
    }),
  });
  render(<WhatsAppAdmin initialTab="discounts" onOpenInbox={() => {}} />);
  fireEvent.click(await screen.findByRole('switch', { name: 'İlk Siparişe İndirim' }));
  fireEvent.click(await screen.findByRole('button', { name: 'Kaydet' }));
  fireEvent.mouseDown(screen.getByRole('tab', { name: /^Çalışma/ }), { button: 0 });
  // The request goes out some time after the click; until then there is nothing to refuse.
  await waitFor(() => expect(refuse).not.toBeNull());
  refuse!({ ok: false, status: 503, body: null });
  // By now the discounts tab is gone, so the message must come from something that outlives it.
  await screen.findByText('Sunucu hatası — lütfen tekrar deneyin');
});
