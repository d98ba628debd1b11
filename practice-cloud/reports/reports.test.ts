/*
 * Checks the reports from outside, by asking for them as the till does. One test reads many
 * reports with the schemas the screens use; the others pin down the edges of a period, who may see
 * the branches, the format of files and the count over a long period. Several tests change the
 * practice restaurant's orders or settings in place before they ask, and then expect the answer to
 * follow.
 */
import { branchReportSchema } from '@shared/domain/branches/branches';
import { callReportSchema } from '@shared/domain/calls/call-report';
import { istanbulInstant } from '@shared/domain/time/istanbul';
import { heatmapSchema, hourlySchema } from '@shared/records/reports/daily-reports';
import { hourlyComparisonSchema, reportOverviewSchema } from '@shared/records/reports/overview';
import {
  cancellationsSchema,
  courierReportSchema,
  customerReportSchema,
} from '@shared/records/reports/people-reports';
import { shiftDay } from '@shared/records/reports/report-period';
import {
  channelReportSchema,
  paymentReportSchema,
  productReportSchema,
  tableReportSchema,
} from '@shared/records/reports/sales-reports';
import { zReportSchema } from '@shared/records/reports/z-report';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { isClosed } from '../core/order-record';
import { signInAt } from '../till';

/**
 * Keys are the names in the address, so each report is parsed with the schema that belongs to it.
 */
const RECORDS = {
  overview: reportOverviewSchema,
  'hourly-comparison': hourlyComparisonSchema,
  hourly: hourlySchema,
  heatmap: heatmapSchema,
  'channel-summary': channelReportSchema,
  tables: tableReportSchema,
  products: productReportSchema,
  payments: paymentReportSchema,
  couriers: courierReportSchema,
  cancellations: cancellationsSchema,
  calls: callReportSchema,
  customers: customerReportSchema,
  branches: branchReportSchema,
  'z-report': zReportSchema,
};

cloudTest(
  'the screens can read every report of a month, and of a day without sales',
  async ({ cloud, till }) => {
    const lastDay = cloud.restaurant.orders.at(-1)!.orderDate;
    // The second period lies before the practice orders, so that reports must cope with empty
    // lists.
    const days = [
      [shiftDay(lastDay, -30), lastDay],
      ['2020-01-01', '2020-01-01'],
    ];
    for (const [name, record] of Object.entries(RECORDS)) {
      for (const [from, to] of days) {
        // The Z report is asked by date, the others by from and to; sending all three lets one
        // address serve both.
        const { body } = await till.ask('GET', `/reports/${name}?from=${from}&to=${to}&date=${to}`);
        expect(record.safeParse(body).error, `${name} from ${from}`).toBeUndefined();
      }
    }
  },
);

cloudTest('a Z report runs to the hour at which the next business day begins', async ({ cloud, till }) => {
  const { orders, settings } = cloud.restaurant;
  settings.businessDayStartHour = 6;
  // Takes two sold orders, as cancelled ones would add nothing to the totals.
  const [early, late] = orders.filter(isClosed).slice(-2);
  const at = (date: string, minutes: number) => istanbulInstant(date, minutes).toISOString();
  // At 05:59 the order still belongs to the business day of 1 January, although its orderDate is
  // the 2nd.
  Object.assign(early!, { createdAt: at('2020-01-02', 5 * 60 + 59), orderDate: '2020-01-02' });
  // One minute later, at 06:00 sharp, the next business day has begun, so the end of the window is
  // exclusive.
  Object.assign(late!, { createdAt: at('2020-01-02', 6 * 60), orderDate: '2020-01-02' });

  const { range, totals } = zReportSchema.parse(
    (await till.ask('GET', '/reports/z-report?date=2020-01-01')).body,
  );
  // The early order is the day's single sale; counting the late one as well would give 2.
  expect(totals).toMatchObject({ orderCount: 1, netKurus: early!.grandTotalKurus });
  expect(range).toMatchObject({ from: '2020-01-01', fromTime: '06:00', to: '2020-01-02', toTime: '06:00' });
  // The other reports agree over the same hours.
  const hours = 'from=2020-01-01&fromTime=06:00&to=2020-01-02&toTime=06:00';
  const { body } = await till.ask('GET', `/reports/overview?${hours}`);
  expect(reportOverviewSchema.parse(body).current.sales.netKurus).toBe(totals.netKurus);
});

cloudTest('a window that ends at 23:59 holds the last minute of the day', async ({ cloud, till }) => {
  const last = cloud.restaurant.orders.findLast(isClosed)!;
  // This is 23:59:59 in Istanbul. An end of 23:59 taken as an exclusive instant would lose the
  // order, so the whole minute has to count.
  last.createdAt = '2020-01-02T20:59:59.000Z';
  const { body } = await till.ask('GET', '/reports/overview?from=2020-01-02&to=2020-01-02&toTime=23:59');
  expect(reportOverviewSchema.parse(body).current.sales.netKurus).toBe(last.grandTotalKurus);
});

cloudTest('staff are told nothing of the other branches', async ({ cloud }) => {
  const staff = await signInAt(cloud, PRACTICE_STAFF);
  // A signed-in user is refused with 403, which differs from the 404 for a report that does not
  // exist.
  expect((await staff.ask('GET', '/reports/branches')).status).toBe(403);
});

cloudTest('report files open in a Turkish Excel', async ({ cloud, till }) => {
  const day = cloud.restaurant.orders.at(-1)!.orderDate;
  const read = async (file: string) => {
    const response = await till.send('GET', `/reports/${file}?from=${day}&to=${day}`);
    return Buffer.from(await response.arrayBuffer());
  };
  // The expected figures are worked out from the orders themselves, not from another report.
  const sold = cloud.restaurant.orders.filter((order) => order.orderDate === day && isClosed(order));
  const kurus = sold.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0);
  // 125050 kuruş is "1250.5" here: the CSV needs it as "1250,5", the workbook keeps the point.
  const lira = String(kurus / 100);

  const csv = (await read('day-summary.csv')).toString();
  // The byte order mark tells Excel that the text is UTF-8, and the semicolon separates cells
  // because the comma is the Turkish decimal sign.
  expect(csv.startsWith('\uFEFFBölüm;Kalem;Adet;Tutar\r\n')).toBe(true);
  expect(csv).toContain(`\r\nSatış;Net ciro;${sold.length};${lira.replace('.', ',')}\r\n`);
  expect((await read('day-summary.xlsx')).includes(`<v>${lira}</v>`)).toBe(true);
  expect((await till.ask('GET', '/reports/secrets.csv')).status).toBe(404);
});

cloudTest('a hundred busy days are reported, each order once', async ({ cloud, till }) => {
  // 100 days of 300 orders make the 30,000 expected at the end.
  cloud.reports.sellMuch(cloud.restaurant, 100, 300);
  const lastDay = cloud.restaurant.orders.at(-1)!.orderDate;
  // Going back 99 days covers 100, as both ends count.
  const { body } = await till.ask('GET', `/reports/overview?from=${shiftDay(lastDay, -99)}&to=${lastDay}`);
  const { sales, cancellations } = reportOverviewSchema.parse(body).current;
  // Sold and cancelled orders together give the full number, so none is missing or counted in
  // both.
  expect(sales.orderCount + cancellations.totalCount).toBe(30_000);
});
