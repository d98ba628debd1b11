/*
 * Tests the courier day-end screen against a fake bridge and a fake cloud, with the clock set to a
 * winter evening. `open` renders the screen with default answers; each test then changes answers,
 * moves the clock or pushes events, and looks at which counts and sums appear. An answer may be a
 * function, which lets a test change the outcome between two requests.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import CourierDayEnd from './courier-day-end';

beforeEach(() => {
  // Only `Date` is faked, so real timers still run for the waiting further down. 20:00 UTC is
  // 23:00 in Istanbul, still 22 December.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-22T20:00:00.000Z') });
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * 70,000 kuruş are the ₺700,00 that the tests look for. The courier is absent from the empty list
 * that `open` serves, so his name can only come from the order.
 */
const brought = anOrder({
  courierId: '019b3f60-5a00-7a10-8c00-0000000000d1',
  courierName: 'Yasin Güler',
  status: 'DELIVERED',
  paymentMethod: 'CASH',
  grandTotalKurus: 70_000,
  createdAt: '2026-12-22T15:00:00.000Z',
});
const PATH = 'GET /orders?from=2026-12-22&to=2026-12-22';
const owner = { id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' } as const;

type Answers = Parameters<typeof cloud>[0];

/**
 * The slot has to be in the page because the refresh button is rendered into it through a portal.
 * `others` is spread last, so a test can replace a default answer, even the one for PATH.
 */
async function open(orders: Answers[string], others: Answers = {}) {
  const service = fakeBridge({
    'session:get': () => owner,
    'api:request': cloud({
      'GET /dispatch/couriers': [],
      'GET /restaurant/settings': restaurantSettingsDtoSchema.parse({}),
      [PATH]: orders,
      ...others,
    }),
  });
  await act(async () =>
    render(
      <>
        <div id={TOP_BAR_SLOT_ID.actions} />
        <CourierDayEnd />
      </>,
    ),
  );
  return service;
}

test('the cash of a deleted courier stands under his name, and an order that can not be read is told', async () => {
  // The second entry lacks the fields of an order. It counts among the 2 that were queried and is
  // the 1 that could not be read.
  await open([brought, { id: 'broken' }]);
  expect(screen.getByText('2 sipariş sorgulandı, 1 tanesi okunamadı')).toBeTruthy();
  fireEvent.mouseDown(screen.getByRole('tab', { name: 'Kurye Özeti' }));
  expect(screen.getByRole('region', { name: 'Yasin Güler' }).textContent).toContain(
    'Teslim edilecek nakit₺700,00',
  );
});

test('without the cloud there are no sums, neither old ones nor zero', async () => {
  let isUp = true;
  // `isUp` is looked up at each request, so flipping it makes the next refresh fail after a first
  // read that went well.
  await open(() =>
    isUp ? { ok: true, status: 200, body: [brought] } : { ok: false, status: 0, body: null },
  );
  expect(screen.getByText('1 kayıt')).toBeTruthy();
  isUp = false;
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Yenile' })));
  expect(screen.getByRole('alert').textContent).toContain('Sunucuya ulaşılamadı');
  expect(screen.queryByText(/kayıt|₺/)).toBeNull();
});

test('after midnight the evening counts on, and no sum stands there before that is known', async () => {
  // 22:00 UTC is 01:00 on 23 December in Istanbul. With a day that starts at 5, this hour still
  // belongs to the 22nd, whose window reaches into the next date, so orders are asked for both
  // dates.
  vi.setSystemTime('2026-12-22T22:00:00.000Z');
  const settings = restaurantSettingsDtoSchema.parse({ businessDayStartHour: 5 });
  let isKnown = false;
  const service = await open([], {
    'GET /restaurant/settings': () =>
      isKnown ? { ok: true, status: 200, body: settings } : { ok: false, status: 503, body: null },
    'GET /orders?from=2026-12-22&to=2026-12-23': [brought],
  });
  expect(screen.getByRole('alert')).toBeTruthy();
  expect(screen.queryByText(/kayıt|₺/)).toBeNull();
  isKnown = true;
  await act(async () => service.push('dispatch:feed-status', true));
  expect((await screen.findAllByText('₺700,00')).length).toBeGreaterThan(0);
});

test("tonight's orders leave an earlier day unread", async () => {
  const EARLIER = '/orders?from=2026-12-20&to=2026-12-20';
  const service = await open([brought], {
    [`GET ${EARLIER}`]: [],
    'GET /orders?from=2026-12-21&to=2026-12-21': [],
  });
  for (const _ of [1, 2]) {
    await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Önceki' })));
  }
  service.push('orders:changed', undefined);
  // The pause outlasts the 600 ms of quiet before a refresh, so a read caused by the push would
  // have been asked by now. The one request expected is the first read of that day.
  await act(() => new Promise((resolve) => setTimeout(resolve, 700)));
  expect(service.asked.filter(({ args }) => args[1] === EARLIER)).toHaveLength(1);
});

test('what couriers bring after midnight counts for the evening on which it was ordered', async () => {
  // 21:10 UTC is 00:10 on 23 December in Istanbul, so one step back leads to the evening before.
  vi.setSystemTime('2026-12-22T21:10:00.000Z');
  // The same array is served at each request, so an order pushed into it later shows up in the
  // next answer.
  const orders: object[] = [];
  const service = await open([], { [PATH]: orders });
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Önceki' })));
  expect(screen.queryByText('1 kayıt')).toBeNull();
  orders.push(brought);
  service.push('orders:changed', undefined);
  expect(await screen.findByText('1 kayıt')).toBeTruthy();
});

test('a screen that was left open overnight shows what couriers hand in tonight', async () => {
  // Here the timers are faked along with the date, so that the test can let a minute pass by hand
  // after it has moved the clock to the next evening.
  vi.useFakeTimers({ now: new Date('2026-12-22T20:00:00.000Z') });
  const tonight = { ...brought, createdAt: '2026-12-23T15:00:00.000Z' };
  await open([], { 'GET /orders?from=2026-12-23&to=2026-12-23': [tonight] });
  expect(screen.queryByText('1 kayıt')).toBeNull();
  vi.setSystemTime('2026-12-23T16:00:00.000Z');
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(screen.getByText('1 kayıt')).toBeTruthy();
});
