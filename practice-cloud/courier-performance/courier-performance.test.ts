/*
 * Checks the courier reports against the practice restaurant's own orders, through the same
 * requests a till makes. Totals, hours, the delivery list and both files must agree for one week,
 * and staff must be refused everywhere.
 */
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import {
  courierDeliveryListSchema,
  courierPerformanceDetailSchema,
} from '@shared/records/couriers/courier-performance';
import { shiftDay } from '@shared/records/reports/report-period';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF } from '../core/accounts';
import { signInAt } from '../till';

cloudTest('a week of couriers adds up to its orders, on screen and in the file', async ({ cloud, till }) => {
  const yesterday = shiftDay(istanbulBusinessDate(Date.now()), -1);
  // Both ends count, so six days back from yesterday makes seven days. Today is left out.
  const week = `from=${shiftDay(yesterday, -6)}&to=${yesterday}`;
  const { body } = await till.ask('GET', `/reports/courier-performance/detail?${week}`);
  const { summary, couriers, hourly } = courierPerformanceDetailSchema.parse(body);
  // Counted straight from the orders, without the report's code, so that an error there can't hide
  // itself.
  const brought = cloud.restaurant.orders.filter(
    ({ orderDate, courierId, status }) =>
      orderDate >= shiftDay(yesterday, -6) && orderDate <= yesterday && courierId && status === 'COMPLETED',
  );
  expect(summary.deliveredCount).toBe(brought.length);
  expect(summary.money.totalKurus).toBe(brought.reduce((sum, order) => sum + order.grandTotalKurus, 0));
  expect(hourly.reduce((sum, hour) => sum + hour.deliveredCount, 0)).toBe(brought.length);

  const [courier] = couriers;
  const list = await till.ask(
    'GET',
    `/reports/courier-performance/deliveries?${week}&courierId=${courier!.courierId}`,
  );
  // The list also holds orders cancelled on the way, while deliveredCount doesn't; the two match
  // only while this courier has none of those.
  expect(courierDeliveryListSchema.parse(list.body).rows).toHaveLength(courier!.deliveredCount);

  const file = await (await till.send('GET', `/reports/courier-performance.csv?${week}`)).text();
  expect(file).toContain(`${courier!.courierName};${courier!.deliveredCount}`);

  const deliveries = await (await till.send('GET', `/reports/courier-deliveries.csv?${week}`)).text();
  // One line more than the deliveries, for the header; trim takes off a line break at the end.
  expect(deliveries.trim().split('\r\n')).toHaveLength(brought.length + 1);

  const staff = await signInAt(cloud, PRACTICE_STAFF);
  for (const report of ['performance/detail', 'performance/deliveries', 'performance.csv', 'deliveries.csv'])
    expect((await staff.ask('GET', `/reports/courier-${report}?${week}`)).status).toBe(403);
});
