/*
 * Checks which events become toasts and sounds, in which words, and that nothing is told twice.
 * The hook runs against a fake bridge and the real Turkish texts, so the expected strings are what
 * staff read. Some tests also let the line drop or mount the hook a second time, which stands for
 * a restart of the till.
 */
import '@screens/i18n/start';
import type { Pushes } from '@bridge/contract';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { act, cleanup, renderHook } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { useNotices } from './use-notices';

/**
 * Hoisted together with the mock below, which Vitest moves above the imports.
 */
const sounds = vi.hoisted(() => [] as string[]);
vi.mock('@screens/base/sounds/play-chime', () => ({ safePlayAlert: (event: string) => sounds.push(event) }));

afterEach(() => {
  cleanup();
  // The time up to which guests' requests were told is stored here and would reach into the next
  // test.
  localStorage.clear();
  vi.useRealTimers();
});

/**
 * Mounts the hook as signed in and records each toast as the list of its arguments. Undefined ones
 * are dropped, so a toast without a variant is just its text.
 */
function listen() {
  const service = fakeBridge();
  const told: unknown[][] = [];
  renderHook(() => useNotices((...toast) => told.push(toast.filter((part) => part !== undefined)), true));
  sounds.length = 0;
  // Payloads are given as far as a notice reads them.
  const push = <Channel extends keyof Pushes>(channel: Channel, payload: object) =>
    act(() => service.push(channel, payload as Pushes[Channel]));
  return { service, push, told };
}

test('an order is late once, and couriers out of their area are told elsewhere', () => {
  const { push, told } = listen();
  // Of the five alerts below, two are told. The repeated one is known already, while another kind
  // for the same order is new. The courier's return is not meant for this place, and the last
  // payload does not pass the parser.
  const late = { kind: 'order_late', orderId: '0b6f9a64-3c1d-4f0a-9f52-5f6b0c0e1a01', dailyNumber: 12 };
  push('dispatch:staff-alert', late);
  push('dispatch:staff-alert', late);
  push('dispatch:staff-alert', { ...late, kind: 'order_not_delivered' });
  push('dispatch:staff-alert', { kind: 'courier_back', courierId: late.orderId, courierName: 'Ali' });
  push('dispatch:staff-alert', { kind: 'order_late', dailyNumber: 'twelve' });
  expect(told).toEqual([
    ['#12 gecikti', 'warn'],
    ['#12 hâlâ teslim edilmedi', 'err'],
  ]);
  expect(sounds).toEqual(['announcement', 'cancel']);
});

test('only guests who still wait are announced, with what they typed shown as it is', () => {
  const { push, told } = listen();
  // The name holds signs that mean something to the translation and to text replacement. They must
  // come out untouched.
  const request = { requestId: 'r1', kind: 'BILL', tableName: 'Bahçe {{table}} $&', status: 'PENDING' };
  push('orders:table-request', request);
  push('orders:table-request', { ...request, status: 'DONE' });
  expect(told).toEqual([['Bahçe {{table}} $&: hesap istiyor', 'warn', 10_000]]);
  expect(sounds).toEqual(['announcement']);
});

/**
 * Builds a request as the cloud lists it. By default it is a second in the future, so it falls
 * after the moment noted when the hook starts. The two digits complete the id.
 */
const ask = (id: string, kind: string, tableName: string, createdAt = new Date(Date.now() + 1000)) => {
  const request = { id: `0b6f9a64-3c1d-4f0a-9f52-5f6b0c0e1a${id}`, kind, tableName, status: 'PENDING' };
  return { ...request, tableId: request.id, areaName: '', createdAt, lines: [], totalKurus: 0 };
};

test('what guests ask for while the line is down is told once it is back, together and once', async () => {
  const { service, push, told } = listen();
  const heard = ask('01', 'BILL', 'Salon 1');
  // Told at once through the push. Its id is then known, so the later list must not bring it up
  // again.
  push('orders:table-request', { ...heard, requestId: heard.id });
  // Older than the start of the till, so it is passed over although it is still pending.
  const ofYesterday = ask('02', 'WAITER', 'Salon 2', new Date(Date.now() - 86_400_000));
  const list = [heard, ofYesterday, ask('03', 'ORDER', 'Salon 3'), ask('04', 'WAITER', 'Salon 4')];
  // The trip through JSON turns the dates into texts, as they would arrive over the network.
  service.answer({ 'api:request': cloud({ 'GET /table-qr/requests': JSON.parse(JSON.stringify(list)) }) });
  // The line goes down, comes back, and reports itself up once more; the last step must add
  // nothing.
  for (const isConnected of [false, true, true]) {
    await act(async () => service.push('dispatch:feed-status', isConnected));
  }
  expect(told.map(([text]) => text)).toEqual([
    'Salon 1: hesap istiyor',
    'Salon 3: QR sipariş onay bekliyor · Salon 4: garson çağırıyor',
  ]);
  // Two sounds for three requests: those found together share one toast and one sound.
  expect(sounds).toEqual(['announcement', 'announcement']);
});

test('a till that is restarted while the line is down still tells what guests asked for, and nothing twice', async () => {
  // Only the date is faked. Timers and promises run as usual, so the awaited steps can finish.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-12-24T18:00:00Z') });
  // Created at 18:00:00, the very moment that is stored when it is told. The comparison is strict,
  // so after the restart it counts as told.
  const heard = ask('01', 'BILL', 'Salon 1', new Date());
  listen().push('orders:table-request', { ...heard, requestId: heard.id });
  // Unmounting loses the ids kept in memory; only the stored time is left to tell old from new.
  cleanup();
  const list = [heard, ask('02', 'ORDER', 'Salon 2')];
  // The second request dates from 18:00:01, before this restart but after the stored 18:00:00. If
  // the new start noted its own time, the request would be lost.
  vi.setSystemTime('2026-12-24T18:10:00Z');
  const { service, told } = listen();
  service.answer({ 'api:request': cloud({ 'GET /table-qr/requests': JSON.parse(JSON.stringify(list)) }) });
  await act(async () => service.push('dispatch:feed-status', true));
  expect(told.map(([text]) => text)).toEqual(['Salon 2: QR sipariş onay bekliyor']);
});

// Each row is one event and the toasts it must cause; an empty list means silence. The print rows
// show that the name is trimmed, that a blank one gives way to a general wording, and that the
// order number stands in for a missing table.
test.each([
  {
    channel: 'print:station',
    payload: { phase: 'printing', requestedByName: ' Ali ', tableName: 'Salon 4', dailyNumber: 17 },
    told: [['Ali istedi — adisyon basılıyor · Salon 4', 'ok']],
  },
  {
    channel: 'print:station',
    payload: { phase: 'failed', requestedByName: '', tableName: null, dailyNumber: 17 },
    told: [['Mobil istek basılamadı · #17 — yazıcıyı kontrol edin', 'err']],
  },
  { channel: 'print:station', payload: { phase: 'printed', requestedByName: 'Ali' }, told: [] },
  {
    channel: 'orders:kitchen-ready',
    payload: { tableName: 'SALON / SALON-4', dailyNumber: 17 },
    told: [['Masa SALON-4 hazır', 'ok']],
  },
  {
    channel: 'update:changed',
    payload: { state: 'downloaded', nextVersion: '2.1.0' },
    told: [["Yeni sürüm 2.1.0 indi — Ayarlar › Genel › Güncelleme'den tek tuşla kurun"]],
  },
  { channel: 'update:changed', payload: { state: 'downloaded', manualInstall: true }, told: [] },
  {
    // The name of a whole group of texts is no text.
    channel: 'integration:alert',
    payload: { messageKey: 'integrations.alert' },
    told: [['Platform entegrasyonunda sorun oluştu — Entegrasyonlar ekranını kontrol edin', 'warn']],
  },
] as const)('$channel $payload.phase is told as $told', ({ channel, payload, told }) => {
  const till = listen();
  till.push(channel, payload);
  expect(till.told).toEqual(told);
});
