/*
 * Renders the whole launcher on a fake bridge, with `open` choosing the user, the settings, the
 * sync state and when the cloud answers. Tests then swap the bridge's answers and push
 * `orders:changed` to make the tiles read again. They check what a tile says when an answer is
 * missing, late or outdated, what staff and owners may open, and how quitting is confirmed. The
 * last tests cover the launcher's clock and its greetings without rendering anything.
 */
import '@screens/i18n/start';
// The tile fetches its map late; here that would take longer than a test may.
import '@screens/dispatch/live-map/dispatch-map';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { launcherClock } from '@screens/base/launcher-clock';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { UNCONFIGURED } from '@screens/maps/maps-config';
import type { SyncStatus } from '@shared/device/sync-status';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { aDispatchCourier } from '../../../../tests/fixtures/dispatch-board';
import { greetingKey } from './greeting';
import Launcher from './launcher';

const owner = { id: 'user-1', name: 'Deniz', role: 'OWNER', restaurantId: 'restaurant-1' } as const;
const staff = { ...owner, id: 'user-2', role: 'STAFF' } as const;
/**
 * Only these callbacks are handed to the launcher. A test that presses another tile has to add its
 * callback here first.
 */
const WAYS = ['onOpenTables', 'onOpenReports', 'onOpenStaffShifts', 'onOpenSettings'];

// Real timers come back after each test, or the waiting in the next one would stand still.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

type Opening = {
  user?: typeof owner | typeof staff;
  settings?: object;
  sync?: Partial<SyncStatus>;
  // Before the cloud answers.
  wait?: Promise<void>;
};

/**
 * Renders the launcher and lets pending answers settle before it returns. `opened` collects the
 * names of the callbacks in the order they were called, and `service` allows the answers to be
 * changed later.
 */
async function open({ user = owner, settings = {}, sync = {}, wait }: Opening = {}) {
  // Paths that are not listed here bring no usable data, which is why the courier tile has nothing
  // to tell in the tests below.
  const answers = cloud({
    'GET /restaurant/settings': restaurantSettingsDtoSchema.parse(settings),
    'GET /tables/board': { areas: [] },
    'GET /staff-shifts/members': [],
  });
  const service = fakeBridge({
    'session:get': () => user,
    'sync:status': () => sync as SyncStatus,
    'update:status': () => ({}) as never,
    'app:quit': () => {},
    'api:request': async (method, path, body) => {
      // Holds back every cloud answer until `wait` resolves. Without it this passes straight on.
      await wait;
      return answers(method, path, body);
    },
  });
  const opened: string[] = [];
  // Each callback records its own name, so a test can compare names and order instead of keeping a
  // mock for each tile.
  const ways = Object.fromEntries(WAYS.map((way) => [way, () => opened.push(way)]));
  render(<Launcher {...(ways as unknown as ScreenProps['launcher'])} />);
  await act(async () => {});
  return { service, opened };
}

/**
 * Matches part of the accessible name and throws unless exactly one button fits.
 */
const tile = (name: RegExp) => screen.getByRole<HTMLButtonElement>('button', { name });
const press = (name: RegExp) => act(async () => void fireEvent.click(tile(name)));

test('a tile says that nothing goes on only where that is known', async () => {
  const { service } = await open();
  // The text runs together without spaces: the hint `Açık masa yok`, the tag `Salon`, then the
  // title `MasaTakip`. A tile without a hint starts with its tag.
  expect(tile(/MasaTakip/).textContent).toBe('Açık masa yokSalonMasaTakip');
  // The cloud did not tell about couriers.
  expect(tile(/KuryeTakip/).textContent).toBe('TeslimatKuryeTakip');

  // What was known a moment ago may be wrong by now.
  service.answer({ 'api:request': () => ({ ok: false, status: 0, body: null }) });
  // The push makes the tiles read again. That read fails, so the hint has to go although it was
  // true before.
  await act(async () => service.push('orders:changed', undefined));
  expect(tile(/MasaTakip/).textContent).toBe('SalonMasaTakip');

  // Nor does a tile that never heard anything look as if it were about to, at every attempt.
  service.answer({ 'api:request': () => new Promise(() => {}) });
  await act(async () => service.push('orders:changed', undefined));
  // The icon has to stay while the new read hangs, which shows that the tile did not go back to
  // its loading state.
  expect(tile(/KuryeTakip/).querySelector('.lucide-bike')).not.toBeNull();
});

test('a tile waits eight seconds for the cloud, however long the call may take', async () => {
  const { service } = await open();
  // Faked only after opening, which has to settle in real time, and before the push, so that the
  // wait of the next read runs on the fake clock.
  vi.useFakeTimers();
  service.answer({ 'api:request': () => new Promise(() => {}) });
  await act(async () => service.push('orders:changed', undefined));
  // At 7999 ms the old hint is still there. One more millisecond makes 8000, and it goes.
  await act(() => vi.advanceTimersByTimeAsync(7999));
  expect(tile(/MasaTakip/).textContent).toBe('Açık masa yokSalonMasaTakip');
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect(tile(/MasaTakip/).textContent).toBe('SalonMasaTakip');

  // The next read doesn't wait for the one that was given up.
  service.answer({ 'api:request': cloud({ 'GET /tables/board': { areas: [] } }) });
  await act(async () => service.push('orders:changed', undefined));
  expect(tile(/MasaTakip/).textContent).toBe('Açık masa yokSalonMasaTakip');
});

test('tiles that the cloud brings come into places that were kept for them', async () => {
  let answer = () => {};
  const wait = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await open({ settings: { homeModules: { stock: true } }, wait });
  // Reads the whole row through the parent of a tile that is always there. A kept place has no
  // text and shows up as an empty string.
  const row = () =>
    [...(tile(/Ön Muhasebe/).parentElement?.children ?? [])].map(({ textContent }) => textContent);
  // No count has been stored, so four places are kept between the fixed tiles. Once the answer is
  // in, only the stock tile is left of them.
  expect(row()).toEqual(['Ön Muhasebe', 'Raporlar', '', '', '', '', 'Ayarlar']);
  await act(async () => answer());
  expect(row()).toEqual(['Ön Muhasebe', 'Raporlar', 'Stok', 'Ayarlar']);
});

test('a computer that draws no maps tells of its couriers in words', async () => {
  // The courier stands exactly at the shop's point and was located just now, so the tile has a
  // position to show and tries the map.
  const lastPing = { lat: 41, lng: 29, recordedAt: new Date().toISOString() };
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { service } = await open();
  const board = { orders: [], couriers: [aDispatchCourier({ lastPing, activeLoad: 1 })] };
  const config = { ...UNCONFIGURED, shop: { lat: 41, lng: 29 } };
  service.answer({ 'api:request': cloud({ 'GET /dispatch/board': board, 'GET /maps/config': config }) });
  await act(async () => service.push('orders:changed', undefined));
  // Nothing draws in a test either.
  await waitFor(() => {
    expect(warn).toHaveBeenCalled();
    expect(tile(/1 kurye vardiyada · 1 yolda/).querySelector('[inert]')).toBeNull();
  });
});

test('couriers are told of in words before anybody knows where they are', async () => {
  const { service } = await open();
  // Without a last position no courier counts as located, so the map is not tried at all and the
  // words come from the hint.
  const board = { orders: [], couriers: [aDispatchCourier({ lastPing: null })] };
  service.answer({ 'api:request': cloud({ 'GET /dispatch/board': board }) });
  await act(async () => service.push('orders:changed', undefined));
  await waitFor(() => tile(/1 kurye vardiyada · 0 yolda/));
});

test('what is closed to staff says so; they clock in where owners see the shifts', async () => {
  const settings = { staffAccess: { tables: false }, homeModules: { staffShifts: true } };
  const atTill = await open({ user: staff, settings });
  // Tables are closed by the settings given here. Reports are closed to staff without being named
  // in them, and the caller tile stays open.
  expect([/MasaTakip/, /Raporlar/, /CallerID/].map((name) => tile(name).disabled)).toEqual([
    true,
    true,
    false,
  ]);
  expect(tile(/MasaTakip/).textContent).toContain('Kapalı');
  await press(/Personel Mesai/);
  expect(screen.getByRole('dialog', { name: 'Giriş / Çıkış' })).toBeTruthy();
  // The clock-in dialog belongs to the launcher itself, so none of the callbacks may have been
  // called.
  expect(atTill.opened).toEqual([]);
  // Removes the first launcher before the second is rendered, or each tile would be found twice
  // and `getByRole` would throw.
  cleanup();

  const atOffice = await open({ settings });
  await press(/MasaTakip/);
  await press(/Personel Mesai/);
  expect(atOffice.opened).toEqual(['onOpenTables', 'onOpenStaffShifts']);
});

// Pending and failed records are added up for the question: 2 and 1 give the 3 in the first case.
// With both at 0 the plain question is asked.
test.each([
  { sync: { pendingCount: 2, failedCount: 1 }, question: /^3 gönderilmemiş kayıt var/ },
  { sync: { pendingCount: 0, failedCount: 0 }, question: /^Uygulama kapatılsın mı/ },
])('whoever quits is asked: $question', async ({ sync, question }) => {
  const { service } = await open({ sync });
  const hasQuit = () => service.asked.some(({ channel }) => channel === 'app:quit');
  await press(/Uygulamayı kapat/);
  expect(screen.getByText(question)).toBeTruthy();
  await press(/Vazgeç/);
  expect(hasQuit()).toBe(false);

  await press(/Uygulamayı kapat/);
  // The text occurs more than once while the dialog is open, and the last occurrence is the
  // dialog's own button.
  await act(async () => void fireEvent.click(screen.getAllByText('Uygulamayı kapat').at(-1) as Element));
  expect(hasQuit()).toBe(true);
});

// Turkey is three hours ahead of Greenwich, so the cases sit on both sides of each limit: 01:59 is
// 04:59 there and still night, 02:00 is 05:00 and morning, 15:00 is 18:00 and evening, 20:00 is
// 23:00 and night again.
test.each([
  ['01:59', 'launcher.greetNight'],
  ['02:00', 'launcher.greetMorning'],
  ['08:59', 'launcher.greetMorning'],
  ['09:00', 'launcher.greetDay'],
  ['15:00', 'launcher.greetEvening'],
  ['19:59', 'launcher.greetEvening'],
  ['20:00', 'launcher.greetNight'],
])('at %s in Greenwich a restaurant in Turkey reads %s', (time, key) => {
  const { hour } = launcherClock(Date.parse(`2026-12-22T${time}:30Z`), 'restaurant', 'tr');
  expect(greetingKey(hour)).toBe(key);
});

test('the launcher’s clock is that of the restaurant, or of this computer', () => {
  // 21:05 in Greenwich is 00:05 of the next day in Turkey, so the date has to move on to the 23rd
  // together with the hour.
  const now = Date.parse('2026-12-22T21:05:00Z');
  expect(launcherClock(now, 'restaurant', 'tr')).toEqual({
    date: '23 Aralık Çarşamba',
    time: '00:05',
    hour: 0,
  });
  // The zone of the computer running the test is not fixed, so the expected hour is taken from its
  // own `Date`.
  expect(launcherClock(now, 'device', 'en').hour).toBe(new Date(now).getHours());
});
