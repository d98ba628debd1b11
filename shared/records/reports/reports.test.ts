/*
 * Feeds hand-built reports through the report schemas and checks what they accept, refuse or fill
 * in. Where a parsed result is compared with its input, the test also proves that no field got
 * lost, because a zod object drops keys it does not know. Each test stands alone; they share only
 * the constants `id` and `range`.
 */
import { expect, test } from 'vitest';
import { dailyReportEmailSchema, heatmapSchema } from './daily-reports';
import { reportOverviewSchema } from './overview';
import { courierPerformanceRowSchema, customerReportLimitSchema, deliveryHeatSchema } from './people-reports';
import { orderRatingInputSchema, publicReviewsDtoSchema } from './ratings';
import { channelReportSchema } from './sales-reports';
import { zReportSchema } from './z-report';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';
const range = { from: '2026-12-22', to: '2026-12-22' };

test('the closing report of a night that runs into the next day', () => {
  // The day starts at 04:00, so the range runs to 03:59 of the next date while `businessDate`
  // stays on the 22nd. The figures agree: 95,000 gross less 5,000 discount is 90,000 net, with the
  // delivery fee already in the gross, and the payments add up to 40,000 + 30,000 + 20,000 =
  // 90,000. The schema itself does not compare these sums.
  const report = {
    businessDate: '2026-12-22',
    startHour: 4,
    range: { from: '2026-12-22', to: '2026-12-23', fromTime: '04:00', toTime: '03:59', basis: 'clock' },
    totals: {
      orderCount: 3,
      grossKurus: 95_000,
      discountKurus: 5_000,
      surchargeKurus: 0,
      deliveryFeeKurus: 4_000,
      netKurus: 90_000,
      cashKurus: 40_000,
    },
    byChannel: [{ channel: 'PHONE', orderCount: 3, totalKurus: 90_000 }],
    byPayment: [
      { method: 'CASH', mealCardBrand: null, paymentLabel: null, orderCount: 1, totalKurus: 40_000 },
      {
        method: 'MEAL_CARD',
        mealCardBrand: 'EDENRED',
        paymentLabel: null,
        orderCount: 1,
        totalKurus: 30_000,
      },
      { method: 'OTHER', mealCardBrand: null, paymentLabel: 'Havale', orderCount: 1, totalKurus: 20_000 },
    ],
    cancellations: { count: 1, totalKurus: 12_000 },
    couriers: [{ courierId: id, name: 'Emre', orderCount: 2, totalKurus: 70_000, cashKurus: 40_000 }],
  };

  expect(zReportSchema.parse(report)).toEqual(report);
  // 23 is the last hour a day can start at; midnight is 0, not 24.
  expect(zReportSchema.safeParse({ ...report, startHour: 24 }).success).toBe(false);
});

test('the daily e-mail needs somebody to read it once it is on', () => {
  // Gives the messages of the refusal, or undefined when the settings are accepted, since a
  // successful parse has no `error`.
  const refusals = (to: string[], enabled = true) =>
    dailyReportEmailSchema.safeParse({ enabled, to, hour: 23 }).error?.issues.map(({ message }) => message);

  expect(refusals(['muhasebe@example.com'])).toBeUndefined();
  expect(refusals([], false)).toBeUndefined();
  expect(refusals([])).toEqual(['dailyReportEmail.no_recipient']);
  // A malformed address yields one issue of its own and not the missing-recipient one as well.
  expect(refusals(['muhasebe'])).toHaveLength(1);
});

test('the heat map of a week counts each of its seven days', () => {
  // One cell is enough: hours without orders may be left out, but `weekdays` must have seven
  // entries.
  const cells = [{ day: 4, hour: 20, orderCount: 9, grandTotalKurus: 310_000 }];

  expect(heatmapSchema.safeParse({ range, cells, weekdays: [1, 1, 1, 1, 1, 1, 1] }).success).toBe(true);
  expect(heatmapSchema.safeParse({ range, cells, weekdays: [1, 1, 1, 1, 1, 1] }).success).toBe(false);
});

test('an overview may lack the groups that sold nothing', () => {
  const window = {
    range,
    sales: { orderCount: 1, grossKurus: 20_000, discountKurus: 0, netKurus: 20_000, avgBasketKurus: 20_000 },
    cancellations: { platformCount: 0, platformKurus: 0, totalCount: 0, totalKurus: 0 },
    channels: [{ channel: 'SELF_SERVICE', orderCount: 1, totalKurus: 20_000 }],
    payments: [{ payment: 'CARI', orderCount: 1, totalKurus: 20_000 }],
    operational: { giveawayKurus: 0, wasteKurus: 1_500, staffMealKurus: 0, totalKurus: 1_500 },
  };

  // The same window serves as both periods, so one comparison covers it.
  expect(reportOverviewSchema.parse({ current: window, previous: window }).current).toEqual(window);
});

test('reports of an older cloud still read', () => {
  const perf = { orderCount: 0, netKurus: 0, avgBasketKurus: 0, cancelledKurus: 0 };
  // Lacks `previousPayments` and `previousBySource`, which the schema fills with empty lists.
  const channels = {
    scope: 'platform',
    range,
    previousRange: { from: '2026-12-21', to: '2026-12-21' },
    perf,
    previousPerf: perf,
    payments: [],
    bySource: [{ channel: 'GETIR', orderCount: 0, totalKurus: 0 }],
    loyalty: { newCustomers: 0, returningCustomers: 0 },
    delivery: { avgDistanceMeters: null, totalDiscountKurus: 0 },
    hourly: [],
    previousHourly: [],
  };
  const courier = {
    courierId: id,
    courierName: 'Emre',
    deliveredCount: 2,
    totalKurus: 70_000,
    cashKurus: 40_000,
    cardKurus: 30_000,
    onlineKurus: 0,
    otherKurus: 0,
    avgOutboundMinutes: 11.5,
  };

  expect(channelReportSchema.parse(channels)).toEqual({
    ...channels,
    previousPayments: [],
    previousBySource: [],
  });
  // The missing averages become null and not 0, which would read as a real average of no minutes;
  // counts and sums become 0.
  expect(courierPerformanceRowSchema.parse(courier)).toEqual({
    ...courier,
    avgReturnMinutes: null,
    avgTotalMinutes: null,
    lateCount: 0,
    totalDistanceMeters: 0,
    onDutyMinutes: 0,
  });
});

test('the customer report lists ten customers unless asked for up to fifty', () => {
  expect(customerReportLimitSchema.parse(undefined)).toBe(10);
  // The limit may arrive as text and comes out as a number.
  expect(customerReportLimitSchema.parse('50')).toBe(50);
  expect(customerReportLimitSchema.safeParse('51').success).toBe(false);
});

test('a delivery heat map is refused once it has more cells than the map can draw', () => {
  const cell = { lat: 41.01, lng: 28.97, orderCount: 1, grandTotalKurus: 20_000, district: 'Deniz Mah.' };
  // Each cell holds one order, so `totalOrders` equals the number of cells. `fill` puts the same
  // object in each place, which is enough for a check of the length.
  const heat = (count: number) => ({
    range,
    cellMeters: 250,
    cells: Array(count).fill(cell),
    totalOrders: count,
    missingCoords: 0,
    truncated: false,
  });

  expect(deliveryHeatSchema.safeParse(heat(1500)).success).toBe(true);
  expect(deliveryHeatSchema.safeParse(heat(1501)).success).toBe(false);
});

test('customers rate the courier, and the food if they like', () => {
  // 500 letters and 20 blanks: the parsed comment keeps the letters and loses the blanks at its
  // end.
  const comment = `${'a'.repeat(500)}${' '.repeat(20)}`;

  expect(orderRatingInputSchema.parse({ courierStars: 5, comment }).comment).toHaveLength(500);
  // Stars for the food do not replace those for the courier, which are required.
  expect(orderRatingInputSchema.safeParse({ foodStars: 5 }).success).toBe(false);
  expect(orderRatingInputSchema.safeParse({ courierStars: 6 }).success).toBe(false);
  // Without reviews there is no average, so null goes with a count of 0.
  expect(publicReviewsDtoSchema.safeParse({ average: null, count: 0, items: [] }).success).toBe(true);
});
