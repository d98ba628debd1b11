import { callReportSchema } from '@shared/domain/calls/call-report';
import { customerReportSchema } from '@shared/records/reports/people-reports';
import { shiftDay } from '@shared/records/reports/report-period';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { REGULAR } from '../customers/practice-customers';

cloudTest('the customers of a month: screen and file tell the same sums', async ({ cloud, till }) => {
  const to = cloud.restaurant.orders.at(-1)!.orderDate;
  const period = `from=${shiftDay(to, -20)}&to=${to}`;
  const report = customerReportSchema.parse(
    (await till.ask('GET', `/reports/customers?${period}&limit=50`)).body,
  );
  const { totals, topByOrders, newCustomers, dormant } = report;
  expect(topByOrders[0]).toMatchObject({ customerId: REGULAR.id, name: REGULAR.name });
  expect(totals.newCustomers + totals.returningCustomers).toBe(totals.activeCustomers);
  const active = new Set(topByOrders.map(({ customerId }) => customerId));
  expect(dormant.filter(({ customerId }) => active.has(customerId))).toEqual([]);
  expect(newCustomers.every(({ firstOrderOn }) => firstOrderOn >= shiftDay(to, -20))).toBe(true);

  const csv = await (await till.send('GET', `/reports/customers.csv?${period}`)).text();
  const rows = csv
    .trim()
    .split('\r\n')
    .slice(1)
    .map((line) => line.split(';'));
  expect(rows).toHaveLength(totals.activeCustomers);
  const sumOf = (column: number) =>
    rows.reduce((sum, row) => sum + Math.round(Number(row[column]!.replace(',', '.')) * 100), 0);
  expect([sumOf(2) / 100, sumOf(3)]).toEqual([totals.orderCount, totals.totalKurus]);
});

cloudTest('what becomes of a missed call', async ({ cloud, till }) => {
  // Long before the practice restaurant opened.
  const start = Date.parse('2020-01-01T12:00:00.000Z');
  const ring = (phone: string, minutes: number, outcome: 'ANSWERED' | 'MISSED') => {
    const call = cloud.calls.ring(cloud.restaurant, phone);
    Object.assign(call, {
      calledAt: new Date(start + minutes * 60_000).toISOString(),
      outcome,
      ringSeconds: 12,
    });
    return call.id;
  };
  const reached = ring('0500 000 00 01', 0, 'MISSED');
  ring('0500 000 00 01', 5, 'MISSED');
  const answered = ring('0500 000 00 01', 60, 'ANSWERED');
  const late = ring('0500 000 00 02', 0, 'MISSED');
  ring('0500 000 00 02', 61, 'ANSWERED');
  const { body } = await till.ask('GET', '/reports/calls?from=2020-01-01&to=2020-01-02');
  const { totals, missed, missedCalls, daily, buckets } = callReportSchema.parse(body);
  const callbacks = Object.fromEntries(missedCalls.map(({ id, callback }) => [id, callback?.callId ?? null]));
  expect(callbacks).toMatchObject({ [reached]: answered, [late]: null });
  expect(missed).toMatchObject({ calledBackCount: 2, lostCount: 1, convertedCount: 0 });
  expect(totals).toMatchObject({ callCount: 5, answeredCount: 2, missedCount: 3, timedCount: 5 });
  expect(daily.map(({ callCount }) => callCount)).toEqual([5, 0]);
  expect(buckets[2]).toEqual({ key: 'lt20', answeredCount: 2, missedCount: 3 });
});
