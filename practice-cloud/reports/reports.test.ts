import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';

cloudTest('report files hold the sales of the period', async ({ cloud, till }) => {
  const yesterday = cloud.restaurant.orders.at(-1)!.orderDate;
  const sold = cloud.restaurant.orders.filter(
    ({ orderDate, status }) => orderDate === yesterday && status === 'COMPLETED',
  );
  const read = async (file: string) => {
    const response = await till.send('GET', `/reports/${file}?from=${yesterday}&to=${yesterday}`);
    return Buffer.from(await response.arrayBuffer());
  };
  const kurus = sold.reduce((sum, { grandTotalKurus }) => sum + grandTotalKurus, 0);
  const row = `${yesterday};${sold.length};${String(kurus / 100).replace('.', ',')}`;
  expect((await read('day-summary.csv')).toString()).toBe(`\uFEFFGün;Sipariş;Tutar\r\n${row}\r\n`);

  const workbook = await read('day-summary.xlsx');
  expect(workbook.includes(`<v>${kurus / 100}</v>`)).toBe(true);
  expect((await till.ask('GET', '/reports/secrets.csv')).status).toBe(404);
});
