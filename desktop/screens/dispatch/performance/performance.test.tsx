/*
 * Runs the whole performance screen against a fake bridge that hands out prepared answers in
 * order, and checks which figures or errors are on screen. The clock is fake as well, so the waits
 * between retries pass at once. The reports differ in their number of deliveries, and the headline
 * with that number tells which answer is shown.
 */
import '@screens/i18n/start';
import { fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import CourierPerformance from './performance';

beforeEach(() => {
  // Noon in UTC is afternoon in Istanbul, so both agree on the day that the screen opens with.
  vi.useFakeTimers({ now: new Date('2026-12-22T12:00:00.000Z') });
});
afterEach(() => {
  // Unmounts while the clock is still fake, so that pending retry timers are cleared on the clock
  // that made them.
  cleanup();
  vi.useRealTimers();
});

/**
 * One delivery of 27 minutes makes all the statistics equal.
 */
const stats = { count: 1, avg: 27, median: 27, p90: 27, max: 27 };
const figures = (deliveredCount: number) => ({
  deliveredCount,
  lateCount: 0,
  lateRate: 0,
  cancelledOnRouteCount: 0,
  readyToPickup: stats,
  outbound: stats,
  orderToDoor: stats,
  returnToShop: stats,
  tourCount: 1,
  multiDropTourCount: 0,
  maxTourSize: 1,
  routeMeters: 1000,
  routeMeasuredCount: 1,
  gpsMeters: null,
  minutesPerKm: null,
  onDutyMinutes: 60,
  busyMinutes: 30,
  idleMinutes: 30,
  utilization: 0.5,
  deliveriesPerHour: 1,
  firstDeliveredAt: null,
  lastDeliveredAt: null,
  money: {
    totalKurus: 0,
    cashKurus: 0,
    cardAtDoorKurus: 0,
    mealCardKurus: 0,
    prepaidKurus: 0,
    otherKurus: 0,
    collectedAtDoorKurus: 0,
  },
});
const range = { from: '2026-12-22', to: '2026-12-22' };
const method = {
  lateThresholdMinutes: 45,
  lateThresholdIsDefault: true,
  returnBasis: 'pings',
  returnBasisReason: null,
  gpsAvailable: false,
};
const reportOf = (deliveredCount: number): ServerResult => {
  // With a count above 0 the screen doesn't take the report for an empty one, although its list of
  // couriers is empty.
  const summary = { ...figures(deliveredCount), courierCount: 1, onShiftCourierCount: 1 };
  const hourly = Array.from({ length: 24 }, (_, hour) => ({
    hour: String(hour).padStart(2, '0'),
    deliveredCount: 0,
    lateCount: 0,
    avgOrderToDoorMinutes: null,
  }));
  // The range is the same whichever day was asked for. The screen's hook ties figures to the path
  // of the request, not to this field.
  const body = {
    range,
    method,
    summary,
    previous: null,
    couriers: [],
    hourly,
    daily: [],
    late: [],
    lateTotal: 0,
  };
  return { ok: true, status: 200, body };
};
const refused = (status: number): ServerResult => ({ ok: false, status, body: { message: 'anything' } });

// Answers one request after the other.
async function openWith(...answers: (ServerResult | Promise<ServerResult>)[]) {
  // The answer is taken from the list before it is awaited, so a request that comes while an
  // earlier one still hangs gets the next answer. When the list is used up, 404 follows.
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': async () => (await answers.shift()) ?? refused(404),
  });
  await act(async () => render(<CourierPerformance onSelectTab={() => {}} />));
  // The session is read over the same bridge and must not be counted.
  return { asked: () => service.asked.filter(({ channel }) => channel === 'api:request').length };
}

/**
 * The async form also lets promises settle between timers, which a retry needs to get its answer
 * and set the next timer.
 */
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
const dayBefore = () => act(async () => fireEvent.click(screen.getByRole('button', { name: /^Önceki/ })));

test('while the cloud can not answer the reason stays, until the figures fill in by themselves', async () => {
  let answer = (_: ServerResult) => {};
  // The executor runs at once, so `answer` already settles this promise when the test calls it.
  const late = new Promise<ServerResult>((resolve) => {
    answer = resolve;
  });
  await openWith(refused(503), late);
  expect(screen.getByText(/^Sunucu hatası/)).toBeTruthy();
  // Long enough for the retry to be sent. It hangs on `late`, and the error must not give way to a
  // loading state meanwhile.
  await wait(6000);
  expect(screen.getByText(/^Sunucu hatası/)).toBeTruthy();
  await act(async () => answer(reportOf(12)));
  expect(screen.getByRole('heading', { name: /^12 paket/ })).toBeTruthy();
});

test('whoever may not see the report keeps no earlier figures and does not ask again', async () => {
  const { asked } = await openWith(reportOf(12), refused(403));
  await dayBefore();
  expect(screen.getByText('Bu rapor yalnızca yöneticiye açık')).toBeTruthy();
  expect(screen.queryByText(/12 paket/)).toBeNull();
  await wait(60_000);
  // The first day and the refused one: a whole minute adds no third request.
  expect(asked()).toBe(2);
});

test('earlier figures are not saved under another day, and a late answer never replaces a newer one', async () => {
  let answer = (_: ServerResult) => {};
  const late = new Promise<ServerResult>((resolve) => {
    answer = resolve;
  });
  await openWith(reportOf(12), late, reportOf(7));
  // A function, so that the button is looked up anew after each render.
  const summary = () => screen.getByRole<HTMLButtonElement>('button', { name: 'Özet' });
  expect(summary().disabled).toBe(false);
  await dayBefore();
  expect(summary().disabled).toBe(true);
  await dayBefore();
  // The answer for the middle day comes when the day before it already shows 7, so 99 must be
  // dropped.
  await act(async () => answer(reportOf(99)));
  expect(screen.getByRole('heading', { name: /^7 paket/ })).toBeTruthy();
  expect(summary().disabled).toBe(false);
});

test('back at a day whose figures are known, they stay also when they can not be read again', async () => {
  const { asked } = await openWith(reportOf(12), refused(503), refused(503), refused(503), reportOf(13));
  await dayBefore();
  // The figures of the first day are still remembered, but they don't belong to the day that
  // failed.
  expect(screen.queryByText(/12 paket/)).toBeNull();
  await act(async () => fireEvent.click(screen.getByRole('button', { name: /^Sonraki/ })));
  expect(screen.getByRole('heading', { name: /^12 paket/ })).toBeTruthy();
  expect(screen.queryByText(/^Sunucu hatası/)).toBeNull();
  // Time for two more tries: the fourth request fails like the third, and the fifth brings 13.
  await wait(12_000);
  expect(screen.getByRole('heading', { name: /^13 paket/ })).toBeTruthy();
  expect(asked()).toBe(5);
});
