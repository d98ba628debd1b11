/*
 * Checks the settling of a day with the couriers in its three steps: `dayEndWindow` turns dates,
 * hours and the start of the business day into a span of time, `broughtOrders` keeps the delivered
 * orders within it, and `courierHandover` sums them by courier and payment. The later tests share
 * one window, a day that begins at six.
 */
import { expect, test } from 'vitest';
import { anOrder } from '../../tests/fixtures/order';
import { broughtOrders, courierHandover, dayEndWindow, NO_FILTERS } from './day-end';

/**
 * A delivered order of one courier at 15:00 in Istanbul, well inside the window; each test changes
 * what it is about.
 */
const brought = (changes: Parameters<typeof anOrder>[0]) =>
  anOrder({
    courierId: 'ferhat',
    courierName: 'Ferhat',
    status: 'DELIVERED',
    createdAt: '2026-05-01T12:00:00.000Z',
    ...changes,
  });

const day = { from: '2026-05-01', to: '2026-05-01' };
const clock = (fromTime = '', toTime = '') => ({ fromTime, toTime });

/**
 * From 03:00 UTC on May 1st to 03:00 UTC on May 2nd, as Istanbul is three hours ahead.
 */
const window = dayEndWindow(day, clock(), 6);

// `asks` are the days to request, `runs` the span in Istanbul time. The end is exclusive and the
// last minute counts in full, so 03:00 becomes 03:01. A start hour of 24 is treated as midnight,
// and hours that give no valid span leave the whole business day.
test.each([
  { name: 'midnight', hour: 0, asks: ['2026-05-01', '2026-05-01'], runs: ['05-01T00:00', '05-02T00:00'] },
  { name: 'six', hour: 6, asks: ['2026-05-01', '2026-05-02'], runs: ['05-01T06:00', '05-02T06:00'] },
  {
    name: 'an hour that is none',
    hour: 24,
    asks: ['2026-05-01', '2026-05-01'],
    runs: ['05-01T00:00', '05-02T00:00'],
  },
  // The cloud keeps those orders under the day before.
  {
    name: 'six, and hours before it',
    hour: 6,
    times: clock('01:00', '03:00'),
    asks: ['2026-04-30', '2026-05-01'],
    runs: ['05-01T01:00', '05-01T03:01'],
  },
  {
    name: 'six, and hours that can not be',
    hour: 6,
    times: clock('18:00', '17:00'),
    asks: ['2026-05-01', '2026-05-02'],
    runs: ['05-01T06:00', '05-02T06:00'],
  },
  {
    name: 'six, and an end before it',
    hour: 6,
    times: clock('', '02:00'),
    asks: ['2026-05-01', '2026-05-02'],
    runs: ['05-01T06:00', '05-02T06:00'],
  },
])('a day that begins at $name', ({ hour, times = clock(), asks: [from, to], runs }) => {
  expect(dayEndWindow(day, times, hour)).toEqual({
    days: { from, to },
    fromMs: Date.parse(`2026-${runs[0]}+03:00`),
    untilMs: Date.parse(`2026-${runs[1]}+03:00`),
  });
});

// 02:59:40 UTC is 05:59:40 in Istanbul, twenty seconds before the window closes. An order exactly
// at the start belongs to it, one exactly at the end to the next day.
test('an order counts to the last second of the window, and only when a courier has brought it', () => {
  const orders = [
    brought({ id: 'late', createdAt: '2026-05-02T02:59:40.000Z' }),
    brought({ id: 'next day', createdAt: '2026-05-02T03:00:00.000Z' }),
    brought({ id: 'first', createdAt: '2026-05-01T03:00:00.000Z', status: 'COMPLETED' }),
    brought({ id: 'under way', status: 'ON_THE_WAY' }),
    brought({ id: 'fetched', courierId: null }),
  ];
  expect(broughtOrders(orders, window, NO_FILTERS).map(({ id }) => id)).toEqual(['late', 'first']);
});

test('each courier hands in the cash, and equal payments keep their order', () => {
  const orders = [
    brought({ grandTotalKurus: 5000, paymentMethod: 'OTHER', paymentLabel: 'Çek' }),
    brought({ grandTotalKurus: 8000, paymentMethod: 'MEAL_CARD', mealCardBrand: 'SODEXO' }),
    brought({ grandTotalKurus: 8000, paymentMethod: 'MEAL_CARD' }),
    brought({ grandTotalKurus: 12_000, paymentMethod: 'CASH' }),
    // Deleted since: no list of couriers names him any more.
    brought({ grandTotalKurus: 40_000, paymentMethod: 'CASH', courierId: 'yasin', courierName: 'Yasin' }),
  ];
  // The second argument tells which payment method an order is counted under; here it is the
  // order's own.
  const [first, second] = courierHandover(
    broughtOrders(orders, window, NO_FILTERS),
    ({ paymentMethod }) => paymentMethod,
  );
  expect(first).toMatchObject({ courierName: 'Yasin', cashKurus: 40_000 });
  // 5000 + 8000 + 8000 + 12,000 = 33,000, of which only the 12,000 in cash are handed in.
  expect(second).toMatchObject({ count: 4, totalKurus: 33_000, cashKurus: 12_000 });
  // A key is made of method, card brand and label, so meal cards with and without a brand stay
  // apart. The amounts fall from 12,000 to 5000; of the two with 8000 the one without a brand
  // stands first, although it was given second.
  expect(second?.payments.map(({ key }) => key)).toEqual([
    'CASH||',
    'MEAL_CARD||',
    'MEAL_CARD|SODEXO|',
    'OTHER||Çek',
  ]);
});
