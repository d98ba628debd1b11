/*
 * Covers the order of rows in the product, table and payment reports, the fallbacks of the product
 * report, and the addresses the tabs ask for. The sorting cases are built around ties, so each
 * later criterion has to decide at least once.
 */
import type { ProductReportRow, TableReportRow } from '@shared/records/reports/sales-reports';
import { expect, test } from 'vitest';
import { rankedPayments } from './payment-rows';
import { basketEmptyReason, dailyFor, sortProductRows } from './product-rows';
import { tabEndpoint } from './report-tabs';
import { sortedTableRows } from './table-rows';

/**
 * The shares stay 0 because the sort does not read them.
 */
const aProduct = (productName: string, qty: number, totalKurus: number): ProductReportRow => ({
  productId: null,
  productName,
  qty,
  totalKurus,
  qtySharePct: 0,
  revenueSharePct: 0,
});

test('products rank by units or by revenue, equal ones by the Turkish alphabet', () => {
  // Çorba and Cacık are equal in both figures and stand in the wrong order, so only the name
  // comparison can put Cacık first. Ayran leads them by its 900 under either key.
  const rows = [
    aProduct('Çorba', 5, 800),
    aProduct('Dürüm', 2, 5000),
    aProduct('Cacık', 5, 800),
    aProduct('Ayran', 5, 900),
  ];
  const names = (key: 'qty' | 'revenue') => sortProductRows(rows, key).map(({ productName }) => productName);
  expect(names('qty')).toEqual(['Ayran', 'Cacık', 'Çorba', 'Dürüm']);
  expect(names('revenue')).toEqual(['Dürüm', 'Ayran', 'Cacık', 'Çorba']);
});

test('tables rank by bills, then by sales, then by the Turkish alphabet', () => {
  // The cast lets a row carry just the three fields that the sort reads.
  const aTable = (tableName: string, orderCount: number, netKurus: number) =>
    ({ tableName, orderCount, netKurus }) as TableReportRow;
  const rows = [
    aTable('Şömine', 1, 100),
    aTable('Salon', 1, 100),
    aTable('Bahçe', 1, 200),
    aTable('Teras', 2, 50),
  ];
  expect(sortedTableRows(rows).map(({ tableName }) => tableName)).toEqual([
    'Teras',
    'Bahçe',
    'Salon',
    'Şömine',
  ]);
});

test('ways to pay that were used rank by their money', () => {
  const aPayment = (
    payment: 'CASH' | 'CARD' | 'ONLINE' | 'OTHER',
    totalKurus: number,
    orderCount: number,
  ) => ({
    payment,
    totalKurus,
    orderCount,
    sharePct: 0,
  });
  // CARD and CASH tie at 500, and the two orders put CARD first. ONLINE stays for its one order
  // though it took no money, while OTHER has neither and drops out.
  const rows = [
    aPayment('CASH', 500, 1),
    aPayment('OTHER', 0, 0),
    aPayment('ONLINE', 0, 1),
    aPayment('CARD', 500, 2),
  ];
  expect(rankedPayments(rows).map(({ payment }) => payment)).toEqual(['CARD', 'CASH', 'ONLINE']);
});

test('a product without a daily series is replaced by the first, and an empty basket says why', () => {
  const ayran = {
    productName: 'Ayran',
    days: [],
    totalQty: 0,
    dailyAverageQty: 0,
    peakDate: null,
    peakQty: 0,
  };
  expect(dailyFor([ayran], 'Künefe')).toBe(ayran);
  // With no series at all there is nothing to stand in, so the result is null and not undefined.
  expect(dailyFor([], 'Künefe')).toBeNull();

  const empty = { analyzedOrders: 0, pairCount: 0, totalPairs: 0, pairs: [] };
  expect(basketEmptyReason(empty)).toBe('noOrders');
  expect(basketEmptyReason({ ...empty, analyzedOrders: 9 })).toBe('belowSupport');
  // A pair settles the matter before the order count is looked at, so 0 analysed orders still give
  // null.
  expect(basketEmptyReason({ ...empty, pairs: [{ a: 'Ayran', b: 'Dürüm', count: 4 }] })).toBeNull();
});

test('a tab asks for its report, its hours and its channels', () => {
  // The phone tab shares its report with the platform tab, and only the scope at the end tells
  // them apart. The day summary has no scope, and empty times add nothing.
  expect(tabEndpoint('phone', '2025-03-01', '2025-03-05', { fromTime: '09:00' })).toBe(
    '/reports/channel-summary?from=2025-03-01&to=2025-03-05&fromTime=09:00&scope=phone',
  );
  expect(tabEndpoint('daySummary', '2025-03-01', '2025-03-05', {})).toBe(
    '/reports/overview?from=2025-03-01&to=2025-03-05',
  );
});
