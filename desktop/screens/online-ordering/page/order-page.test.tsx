/*
 * Renders the two panels of the order page against a fake bridge and checks what staff read on the
 * screen. The first import is there for its effect: the tests look for Turkish texts, so
 * translations must be set up before anything renders. Each test sets its own bridge answers, and
 * two of them swap those midway to play a failure or a recovery.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { OrderLinkPanel } from './order-link-panel';
import { OrderPagePanel } from './order-page-panel';

// Without this, `screen` would also find elements of the test before.
afterEach(cleanup);

test('a link is made for a Turkish number only, and a failure keeps the last one', async () => {
  const link = {
    linkId: '019b3f60-0000-7000-8000-000000000001',
    url: 'https://siparis.example/abc',
    expiresAt: new Date(Date.now() + 7 * 86_400_000).toISOString(),
    sent: false,
  };
  const service = fakeBridge({
    'api:request': cloud({ 'POST /order-links': () => ({ ok: true, status: 200, body: link }) }),
  });
  render(<OrderLinkPanel />);
  const enter = (phone: string) => {
    fireEvent.change(screen.getByLabelText('Müşteri telefonu'), { target: { value: phone } });
    fireEvent.click(screen.getByRole('button', { name: 'Oluştur' }));
  };
  enter('+44 20 7946 0000');
  expect(await screen.findByText(/Geçerli bir telefon/)).toBeDefined();
  // Other channels may be used on rendering, so only the cloud requests are counted. The British
  // number must not cause one.
  expect(service.asked.filter(({ channel }) => channel === 'api:request')).toEqual([]);
  enter('0555 000 00 00');
  expect(await screen.findByText('https://siparis.example/abc')).toBeDefined();

  // From here no route is answered, so the next valid number fails at the service and not at the
  // phone check.
  service.answer({ 'api:request': cloud({}) });
  enter('0532 111 22 33');
  expect(await screen.findByRole('alert')).toBeDefined();
  // The result still names the first customer, not the number just typed.
  expect(screen.getByText('0555 000 00 00 için bağlantı')).toBeDefined();
});

test('a delivery that can’t be ordered says why', () => {
  fakeBridge({ 'api:request': cloud({}) });
  // The schema fills in the rest, so the shop has no location here and pickup is the one thing set
  // by hand.
  const settings = restaurantSettingsDtoSchema.parse({ onlinePickupEnabled: false });
  const given = { readOnly: false, now: Date.now(), showToast: vi.fn(), onNavigate: vi.fn() };
  render(<OrderPagePanel settings={settings} {...given} />);
  expect(screen.getByText('Dükkân konumu yok')).toBeDefined();
  expect(screen.getByText('Paket servis ve gel-al kapalı — sipariş alınmıyor.')).toBeDefined();
});

test('settings that could not be read say so, and are asked for until they come', async () => {
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': () => ({ ok: false, status: 503, body: null }),
  });
  const given = { readOnly: false, now: Date.now(), showToast: vi.fn(), onNavigate: vi.fn() };
  // The hook needs a component around it, so that settings arriving later reach the panel as a new
  // prop.
  const Page = () => <OrderPagePanel settings={useRestaurantSettings()} {...given} />;
  render(<Page />);
  await screen.findByText(/Sunucu hatası/);
  // The good answer has to be in place before the push, or a request set off by it would still
  // meet the 503.
  service.answer({ 'api:request': cloud({ 'GET /restaurant/settings': {} }) });
  act(() => service.push('dispatch:feed-status', true));
  await screen.findByRole('switch', { name: /Paket servis/ });
});
