/*
 * Renders the top bar on a faked bridge and checks what it offers to whom, and what it tells about
 * cloud and network. Each test goes through open, which takes props for the bar and the
 * surroundings it stands in, and returns the bridge so that events can be pushed. Two portals
 * beside the bar play a screen that fills its slots. Elements are found by their Turkish names,
 * which is why the texts are started first.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { setInternetCheck } from '@screens/base/internet-check';
import type { Nav } from '@screens/base/views/screen-props';
import { whatsAppLive } from '@screens/base/whatsapp/live-store';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import type { SyncStatus } from '@shared/device/sync-status';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { AppTopBar } from './app-top-bar';

const owner = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
const staff = { ...owner, id: 'user-2', role: 'STAFF' } as const;

/**
 * Only the status differs between the tests; the other fields complete the account.
 */
const account = (status: string) => ({
  exists: true,
  status,
  mode: null,
  statusReason: null,
  phoneNumberId: null,
  wabaId: null,
  displayPhoneNumber: null,
  verifiedName: null,
  isOnBizApp: false,
  hasToken: true,
  onboardedAt: null,
  lastWebhookAt: null,
  devToolsEnabled: false,
  webhookUrl: null,
  webhookConfigured: true,
});

// The unread count and the internet check live outside the React tree, so cleanup alone would
// carry 150 unread messages or a switched-off check into the next test.
afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
  whatsAppLive.reset();
  setInternetCheck(true);
});

/**
 * The settings pass through their schema, so a test names only what matters to it.
 */
type Opening = { user?: typeof owner | typeof staff; settings?: object; whatsApp?: string };

async function open(
  bar: Partial<Parameters<typeof AppTopBar>[0]> = {},
  { user = owner, settings = {}, whatsApp = 'DISCONNECTED' }: Opening = {},
) {
  const service = fakeBridge({
    'session:get': () => user,
    'sync:status': () => {
      // The first question for the status fails, so the bar goes on checking until a test pushes a
      // status.
      throw new Error('the database is locked');
    },
    'api:request': cloud({
      'GET /restaurant/settings': restaurantSettingsDtoSchema.parse(settings),
      'GET /whatsapp/account': account(whatsApp),
    }),
  });
  // Answers every property with a function that does nothing, since no test here presses a button.
  const nav = new Proxy({}, { get: () => () => {} }) as Nav;
  render(
    <>
      <AppTopBar active={null} module="orders" nav={nav} {...bar} />
      <TopBarPortal slot="tabs">sekmeler</TopBarPortal>
      <TopBarPortal slot="actions">Yenile</TopBarPortal>
    </>,
  );
  // Lets the answers of the bridge arrive and be rendered before a test looks.
  await act(async () => {});
  return service;
}

const strip = (name: string) => screen.getByRole('navigation', { name });
const tabs = () =>
  within(strip('Ana gezinme'))
    .getAllByRole('button')
    .map((tab) => tab.textContent);
/**
 * Asks for all matches, because queryByRole throws when two buttons share a name, as the logo and
 * the house do.
 */
const has = (name: string) => screen.queryAllByRole('button', { name }).length > 0;

test.each<[string, Parameters<typeof open>, string[]]>([
  ['an owner', [], ['Sipariş Ekranı', 'Geçmiş Siparişler', 'Raporlar', 'Kurye Gün Sonu']],
  ['an owner at the tables', [{ module: 'tables' }], ['Masalar', 'Geçmiş Siparişler', 'Raporlar']],
  ['staff', [{}, { user: staff }], ['Sipariş Ekranı', 'Geçmiş Siparişler', 'Kurye Gün Sonu']],
  [
    'staff without past orders',
    [{}, { user: staff, settings: { staffAccess: { pastOrders: false } } }],
    ['Sipariş Ekranı', 'Kurye Gün Sonu'],
  ],
])('the tabs of %s', async (_who, opening, expected) => {
  await open(...opening);
  expect(tabs()).toEqual(expected);
});

// Such a page has no slot for tabs, so what a screen sends there appears nowhere; the slot for
// actions remains.
test('a page with a way back has its title in place of tabs, and no ways elsewhere', async () => {
  await open({ back: { label: 'Menü Yönetimi', onBack: () => {} } });
  expect(strip('Menü Yönetimi').textContent).toBe('Menü Yönetimi');
  expect(['Geri', 'Ana Menü', 'Yeni Sipariş', 'Ayarlar'].filter(has)).toEqual(['Geri']);
  expect(screen.getByText('Yenile')).toBeTruthy();
  expect(screen.queryByText('sekmeler')).toBeNull();
});

// Tabs of its own win over the title and the way back, so the way home returns. The settings stay
// away all the same, since they depend on back alone.
test('a module with tabs of its own shows those, also where there is a way back', async () => {
  await open({ module: 'dispatch', back: { label: 'Kurye Sevk', onBack: () => {} } });
  expect(strip('Kurye Sevk').textContent).toBe('sekmeler');
  expect(['Geri', 'Ana Menü', 'Yeni Sipariş', 'Ayarlar'].filter(has)).toEqual(['Ana Menü']);
});

test('WhatsApp is offered while its number is connected, with what is unread', async () => {
  await open({}, { whatsApp: 'CONNECTED' });
  expect(has('WhatsApp Mesajları')).toBe(true);
  act(() => whatsAppLive.setTotalUnread(150));
  expect(has('WhatsApp Mesajları, 99+ okunmamış')).toBe(true);
  // Takes the first bar out of the page; its WhatsApp button would otherwise be found below.
  cleanup();
  await open({}, { whatsApp: 'ERROR' });
  expect(screen.queryByRole('button', { name: /WhatsApp/ })).toBeNull();
});

test('the bar tells whether the cloud and the network are there', async () => {
  // Comes before open, because the bar reads this while it renders.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  const service = await open();
  const network = () => screen.queryByRole('status')?.textContent;
  expect(screen.getByText('Bağlantı kontrol ediliyor…')).toBeTruthy();
  expect(network()).toBe('İnternet bağlantısı yok');

  const status = { online: false, pendingCount: 3, failedCount: 1 } as SyncStatus;
  act(() => service.push('sync:changed', status));
  expect(screen.getByText('Çevrimdışı')).toBeTruthy();
  act(() => service.push('sync:changed', { ...status, online: true }));
  expect(screen.getByRole('img', { name: 'Çevrimiçi' })).toBeTruthy();

  // The browser still says offline here, so it is the check alone that takes the warning away.
  act(() => setInternetCheck(false));
  expect(network()).toBeUndefined();
});
