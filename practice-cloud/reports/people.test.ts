/*
 * Tests the customer and call reports through the till's requests. One test tells new, returning
 * and dormant customers apart, one compares the CSV files with the totals on screen, and one
 * follows missed calls to their callbacks. The last builds its own calls in a period of its own,
 * so its counts can be exact.
 */
import { callReportSchema } from '@shared/domain/calls/call-report';
import { customerReportSchema } from '@shared/records/reports/people-reports';
import { shiftDay } from '@shared/records/reports/report-period';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { REGULAR } from '../customers/practice-customers';

cloudTest('who is new and who stays away is told apart from who comes back', async ({ cloud, till }) => {
  const to = cloud.restaurant.orders.at(-1)!.orderDate;
  // Both ends count, so this is a period of 21 days.
  const from = shiftDay(to, -20);
  const { body } = await till.ask('GET', `/reports/customers?from=${from}&to=${to}&limit=50`);
  const { totals, topByOrders, newCustomers, dormant } = customerReportSchema.parse(body);
  expect(topByOrders[0]).toMatchObject({ customerId: REGULAR.id, name: REGULAR.name });
  expect(totals.newCustomers + totals.returningCustomers).toBe(totals.activeCustomers);
  const active = new Set(topByOrders.map(({ customerId }) => customerId));
  // Nobody who ordered in the period may also be listed as staying away.
  expect(dormant.filter(({ customerId }) => active.has(customerId))).toEqual([]);
  expect(newCustomers.every(({ firstOrderOn }) => firstOrderOn >= from)).toBe(true);
});

cloudTest('the files of a month and of an evening hold the sums on screen', async ({ cloud, till }) => {
  // Makes enough orders for the month, 31 days from day -30 to the last, and for the evening to
  // have sales.
  cloud.reports.sellMuch(cloud.restaurant, 31, 60);
  const day = cloud.restaurant.orders.at(-1)!.orderDate;
  const month = `from=${shiftDay(day, -30)}&to=${day}`;
  const evening = `from=${day}&to=${day}&fromTime=18:00&toTime=23:00`;
  const rowsOf = async (report: string, period: string) => {
    const csv = await (await till.send('GET', `/reports/${report}.csv?${period}`)).text();
    // Drops the heading row and turns the decimal comma into a point, so that Number can read
    // "12,50".
    const lines = csv.trim().split('\r\n').slice(1);
    return lines.map((line) => line.split(';').map((cell) => cell.replace(',', '.')));
  };
  // Adds whole hundredths and divides once at the end, so that fractions such as 0.1 + 0.2 leave
  // no error in the sum.
  const sumOf = (rows: string[][], column: number) =>
    rows.reduce((sum, row) => sum + Math.round(Number(row[column]) * 100), 0) / 100;

  for (const period of [month, evening]) {
    const { body } = await till.ask('GET', `/reports/customers?${period}`);
    const { totals } = customerReportSchema.parse(body);
    const customers = await rowsOf('customers', period);
    expect(totals.orderCount).toBeGreaterThan(0);
    // The customers file has one row per active customer, with orders in column 2 and lira in
    // column 3, hence the factor 100 to reach kuruş.
    expect([customers.length, sumOf(customers, 2), sumOf(customers, 3) * 100]).toEqual([
      totals.activeCustomers,
      totals.orderCount,
      totals.totalKurus,
    ]);

    const calls = callReportSchema.parse((await till.ask('GET', `/reports/calls?${period}`)).body);
    const rung = await rowsOf('calls', period);
    // Column 5 of the calls file adds up to the calls that led to an order.
    expect([rung.length, sumOf(rung, 5)]).toEqual([calls.totals.callCount, calls.totals.convertedCount]);
  }
});

cloudTest('what becomes of a missed call', async ({ cloud, till }) => {
  // Long before the practice restaurant opened.
  const start = Date.parse('2020-01-01T12:00:00.000Z');
  const ring = (phone: string, minutes: number, outcome: 'ANSWERED' | 'MISSED') => {
    const call = cloud.calls.ring(cloud.restaurant, phone);
    // Overwrites the call in place, since the report must see the same object that ring stored.
    Object.assign(call, {
      calledAt: new Date(start + minutes * 60_000).toISOString(),
      outcome,
      ringSeconds: 12,
    });
    return call.id;
  };
  const reached = ring('0500 000 00 01', 0, 'MISSED');
  ring('0500 000 00 01', 5, 'MISSED');
  // This one call answers both missed calls of the number, 60 and 55 minutes after them.
  const answered = ring('0500 000 00 01', 60, 'ANSWERED');
  const late = ring('0500 000 00 02', 0, 'MISSED');
  // At 61 minutes it no longer counts as a callback, while 60 minutes above still does.
  ring('0500 000 00 02', 61, 'ANSWERED');
  const { body } = await till.ask('GET', '/reports/calls?from=2020-01-01&to=2020-01-02');
  const { totals, missed, missedCalls, daily, buckets } = callReportSchema.parse(body);
  const callbacks = Object.fromEntries(missedCalls.map(({ id, callback }) => [id, callback?.callId ?? null]));
  expect(callbacks).toMatchObject({ [reached]: answered, [late]: null });
  // Two missed calls share one callback and the third has none: 2 called back, 1 lost.
  expect(missed).toMatchObject({ calledBackCount: 2, lostCount: 1, convertedCount: 0 });
  expect(totals).toMatchObject({ callCount: 5, answeredCount: 2, missedCount: 3, timedCount: 5 });
  // All calls fall on the first day; the second is listed with 0 rather than left out.
  expect(daily.map(({ callCount }) => callCount)).toEqual([5, 0]);
  // Every call rang for 12 seconds, so all five land in the bucket below 20.
  expect(buckets[2]).toEqual({ key: 'lt20', answeredCount: 2, missedCount: 3 });
});
