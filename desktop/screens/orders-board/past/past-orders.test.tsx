/*
 * Runs the whole past orders screen against a fake bridge and a fake clock. Each test calls open
 * with the answers of the server, then acts through buttons, fields and pushed events, and reads
 * the result from the page. The returned service can change the answers or push events later, and
 * reads counts how often orders were asked for. Texts are looked up in Turkish, as staff see them.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { publishRestaurantSettings } from '@screens/base/restaurant-settings';
import type { OrderDto } from '@shared/domain/orders/order';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import PastOrders from './past-orders';

/**
 * Has to agree with the clock set below: 19:30 UTC is 22:30 in Istanbul, still the 22nd.
 */
const TODAY = '/orders?from=2026-12-22&to=2026-12-22';
const HAKAN = '019b3f60-5a00-7a10-8c00-0000000000b1';

beforeEach(() => {
  // The fake clock also moves along with real time, otherwise the waiting in findBy queries would
  // depend on timers that nobody advances.
  vi.useFakeTimers({ now: Date.parse('2026-12-22T19:30:00.000Z'), shouldAdvanceTime: true });
});
afterEach(() => {
  // Unmounted while the fake timers are still in place, so the screen clears its timers on the
  // same clock that set them.
  cleanup();
  vi.useRealTimers();
});

/**
 * The number also serves as the end of the id and as the minute of creation, so a higher number is
 * a later order. It has to stay below 60 to give a valid time.
 */
const closed = (dailyNumber: number, changes: Partial<OrderDto> = {}) =>
  anOrder({
    id: `019b3f60-5a00-7a10-8c00-${String(dailyNumber).padStart(12, '0')}`,
    dailyNumber,
    status: 'DELIVERED',
    createdAt: `2026-12-22T10:${String(dailyNumber).padStart(2, '0')}:00.000Z`,
    ...changes,
  });

function open(answers: Parameters<typeof cloud>[0], source: 'delivery' | 'table' = 'delivery') {
  // The answers of a test come after the courier list and can replace it.
  const service = fakeBridge({
    'api:request': cloud({
      'GET /dispatch/couriers': [{ id: HAKAN, name: 'Hakan Tunç', phone: '0532', active: true }],
      ...answers,
    }),
  });
  render(<PastOrders initialSource={source} lockSource={false} onEditOrder={() => {}} />);
  // The second argument of a request is its path. The prefix leaves the courier request out of the
  // count.
  const reads = () => service.asked.filter(({ args }) => String(args[1]).startsWith('/orders?')).length;
  return { service, reads };
}

const numbers = () => screen.queryAllByText(/^#\d+$/).map((number) => number.textContent);
const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }));

test('closed orders by tens, and the first ten again after every search', async () => {
  open({
    [`GET ${TODAY}`]: [
      closed(50, { status: 'READY' }),
      closed(51, { channel: 'TABLE' }),
      { id: 'a broken row' },
      ...Array.from({ length: 11 }, (_, index) =>
        closed(index + 1, { customerName: index === 0 ? 'Işıl Irmak' : null }),
      ),
    ],
  });
  // Fourteen rows were answered. The READY order is not closed, the TABLE order belongs to the
  // other source and the broken row is dropped, which leaves eleven.
  expect(await screen.findByText('1–10 / 11')).toBeDefined();
  // The answer ran from 1 to 11, so the list itself puts the newest first, and #1 is alone on the
  // second page.
  expect(numbers()[0]).toBe('#11');
  press('Sonraki sayfa');
  expect(numbers()).toEqual(['#1']);
  fireEvent.change(screen.getByPlaceholderText('Müşteri Ara'), { target: { value: 'IŞIL' } });
  expect(screen.getByText('1–1 / 1')).toBeDefined();
  fireEvent.change(screen.getByPlaceholderText('Müşteri Ara'), { target: { value: '' } });
  expect(screen.getByText('1–10 / 11')).toBeDefined();
});

test('who brought an order', async () => {
  // An id that is not in the courier list, on an order without a courier name. It must end as a
  // dash although the platform flag is set.
  const away = { courierId: '019b3f60-5a00-7a10-8c00-0000000000b9', deliveredByPlatform: true };
  open({
    [`GET ${TODAY}`]: [
      closed(5, { courierId: away.courierId, courierName: 'Soner Acar' }),
      closed(4, { courierId: HAKAN }),
      closed(3, { deliveredByPlatform: true }),
      closed(2, away),
      closed(1),
    ],
  });
  await screen.findByText('Hakan Tunç');
  // The fifth cell of a row is the courier; this index moves with the columns of the delivery
  // list.
  const couriers = screen.getAllByRole('listitem').map((row) => row.children[4]?.textContent);
  expect(couriers).toEqual(['Soner Acar', 'Hakan Tunç', 'Platform kuryesi', '-', '-']);
});

test('a table was paid or removed', async () => {
  const table = { channel: 'TABLE', tableName: 'BAHÇE / B-2' } as const;
  open(
    {
      [`GET ${TODAY}`]: [
        closed(2, { ...table, status: 'COMPLETED' }),
        closed(1, { ...table, status: 'CANCELLED' }),
      ],
    },
    'table',
  );
  await screen.findByText('Ödeme alındı');
  expect(screen.getByText('Masa silindi')).toBeDefined();
  // The channel filter is offered for deliveries only.
  expect(screen.queryByLabelText('Platform')).toBeNull();
});

test('a failed reading is not an empty day', async () => {
  // Without an answer for the orders path the request fails.
  open({});
  expect((await screen.findByRole('alert')).textContent).toBe('Sunucu hatası — lütfen tekrar deneyin');
  expect(screen.queryByText('Sipariş yok')).toBeNull();
});

test('a burst of changes is read once, and a failure of it leaves the list', async () => {
  const { service, reads } = open({ [`GET ${TODAY}`]: [closed(1)] });
  await screen.findByText('#1');
  // From here on only the test lets time pass.
  vi.useFakeTimers({ now: Date.now() });
  // Status 0 with no body plays a line that is down.
  service.answer({ 'api:request': () => ({ ok: false, status: 0, body: null }) });
  // The pushes come at 0, 500 and 1000 ms, and each begins the quiet time of 600 ms again. At 1599
  // ms nothing more has been read; the next millisecond brings the one reading for all three.
  for (const wait of [500, 500, 599]) {
    service.push('orders:changed', undefined);
    await act(() => vi.advanceTimersByTimeAsync(wait));
  }
  expect(reads()).toBe(1);
  await act(() => vi.advanceTimersByTimeAsync(1));
  expect(reads()).toBe(2);
  expect(screen.getByRole('alert')).toBeDefined();
  // The error stands beside the old list and does not replace it.
  expect(numbers()).toEqual(['#1']);
});

test('an open detail shows what another till corrects, and keeps the note that is being typed', async () => {
  const { service } = open({ [`GET ${TODAY}`]: [closed(1)] });
  await screen.findByText('#1');
  press('Detay');
  const dialog = within(screen.getByRole('dialog'));
  fireEvent.click(dialog.getByRole('button', { name: 'Düzenle' }));
  const note = dialog.getByLabelText('Sipariş Notu');
  fireEvent.change(note, { target: { value: 'Kapıda ödedi' } });
  // The same order comes back with another payment method, while the note field holds text that
  // was not saved.
  service.answer({
    'api:request': cloud({ [`GET ${TODAY}`]: [closed(1, { paymentMethod: 'CARD_AT_DOOR' })] }),
  });
  service.push('orders:changed', undefined);
  await act(() => vi.advanceTimersByTimeAsync(600));
  expect(dialog.getByLabelText('Ödeme Yöntemi')).toHaveProperty('value', 'CARD_AT_DOOR');
  expect(note).toHaveProperty('value', 'Kapıda ödedi');
});

test('an open detail follows its order also on to another page', async () => {
  const { service } = open({ [`GET ${TODAY}`]: [closed(1)] });
  await screen.findByText('#1');
  press('Detay');
  // Ten newer orders fill the first page and push #1 to the second. The detail still has to find
  // it, so it must look through all orders and not just the visible page.
  const newer = Array.from({ length: 10 }, (_, index) => closed(index + 2));
  service.answer({
    'api:request': cloud({ [`GET ${TODAY}`]: [...newer, closed(1, { note: 'Kapıda ödedi' })] }),
  });
  service.push('orders:changed', undefined);
  await act(() => vi.advanceTimersByTimeAsync(600));
  within(screen.getByRole('dialog')).getByText('Kapıda ödedi');
});

test('changes of tonight leave days that are over unread', async () => {
  const { service, reads } = open({
    [`GET ${TODAY}`]: [closed(2)],
    'GET /orders?from=2026-12-21&to=2026-12-21': [closed(1)],
  });
  await screen.findByText('#2');
  // While the business date is null, the hook takes every period as still going on. The starting
  // hour is published so that the 21st can count as over.
  publishRestaurantSettings(restaurantSettingsDtoSchema.parse({ businessDayStartHour: 5 }));
  press('Önceki');
  await screen.findByText('#1');
  const change = async () => {
    service.push('orders:changed', undefined);
    await act(() => vi.advanceTimersByTimeAsync(600));
    return reads();
  };
  // One reading for each of the two days; the push added none.
  expect(await change()).toBe(2);
  press('Sonraki');
  await screen.findByText('#2');
  // Counted only now, because the way back to today may have read again by itself.
  const before = reads();
  expect(await change()).toBe(before + 1);
});

test('whoever comes back an hour later, without a line, finds the last list until somebody else signs in', async () => {
  const { service } = open({ [`GET ${TODAY}`]: [closed(1)] });
  await screen.findByText('#1');
  // Unmounts the screen, while the query client lives on and keeps the last list.
  cleanup();
  service.answer({ 'api:request': () => ({ ok: false, status: 0, body: null }) });
  await act(() => vi.advanceTimersByTimeAsync(3_600_000));
  const comeBack = () =>
    render(<PastOrders initialSource="delivery" lockSource={false} onEditOrder={() => {}} />);
  comeBack();
  // Checked without waiting: the list has to be there in the first render, before the request has
  // failed.
  expect(numbers()).toEqual(['#1']);
  expect(await screen.findByRole('alert')).toBeDefined();
  expect(numbers()).toEqual(['#1']);

  const another = { id: 'u2', name: 'Mert', role: 'STAFF', restaurantId: 'r1' } as const;
  // The kept list belongs to the user who read it, so a new session user gets nothing.
  await act(async () => service.push('session:changed', another));
  expect(numbers()).toEqual([]);
});

test('hours that end before they begin are not asked for', async () => {
  const { reads } = open({ [`GET ${TODAY}`]: [closed(1)], [`GET ${TODAY}&fromTime=18:00`]: [closed(2)] });
  await screen.findByText('#1');
  press('Özel');
  press('Özel tarih ve saat aralığı');
  fireEvent.change(screen.getByLabelText('Başlangıç saati · Saat'), { target: { value: '18' } });
  await screen.findByText('#2');
  // 18:00 to 12:00 runs backwards. The list empties, and the two readings counted below are the
  // whole day and the day from 18:00.
  fireEvent.change(screen.getByLabelText('Bitiş saati · Saat'), { target: { value: '12' } });
  expect(screen.getByText('Aralık düzeltilene kadar liste yenilenmedi')).toBeDefined();
  expect(numbers()).toEqual([]);
  expect(reads()).toBe(2);
});
