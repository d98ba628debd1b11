/*
 * Checks the limits on a guest's basket, the defaults of the stored switches and the request that
 * staff receive. Baskets are built from bare quantities with one repeated product id, so size is
 * what differs between them.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import { tableQrOrderInputSchema } from './table-guests';
import { tableQrStoredSchema } from './table-qr';
import { tableRequestDtoSchema } from './table-requests';

const id = '0197a3c2-5b1e-7f00-9d3a-2c4b6a8e0f12';

test.each([
  { name: '20 lines with 40 units', quantities: Array(20).fill(2), issues: [] },
  { name: 'one line with 41 units', quantities: [41], issues: ['tableQr.too_many_units'] },
  { name: 'two lines with 41 units', quantities: [40, 1], issues: ['tableQr.too_many_units'] },
])('guests order $name', ({ quantities, issues }) => {
  const items = quantities.map((qty) => ({ productId: id, qty }));
  const { error } = tableQrOrderInputSchema.safeParse({ submissionId: id, items });

  // The unit rule sits on the array, so its issue points at items as a whole and not at one line.
  expect(error ? listIssues(error) : []).toEqual(issues.map((message) => ({ path: 'items', message })));
});

test('guests never send more than 20 lines', () => {
  // 21 lines of one unit stay below the 40 units allowed, so the line limit is what refuses them.
  const items = Array.from({ length: 21 }, () => ({ productId: id, qty: 1 }));
  expect(tableQrOrderInputSchema.safeParse({ submissionId: id, items }).success).toBe(false);
});

test('a switch that was never stored has its default', () => {
  // Each switch falls back by itself: a stored ordering value does not keep calls from getting its
  // default.
  expect(tableQrStoredSchema.parse({ ordering: true })).toEqual({ ordering: true, calls: true });
  expect(tableQrStoredSchema.parse({})).toEqual({ ordering: false, calls: true });
});

test('staff read what a table orders', () => {
  const request = {
    id,
    tableId: id,
    tableName: 'Bahçe 4',
    areaName: 'Bahçe',
    kind: 'ORDER',
    status: 'PENDING',
    createdAt: '2026-12-22T17:30:00.000Z',
    lines: [{ name: 'Ayran', optionText: null, qty: 2, lineTotalKurus: 8_000, note: null }],
    totalKurus: 8_000,
  };

  // Zod drops unknown keys from a plain object, so equality shows that the schema knows every
  // field of this request.
  expect(tableRequestDtoSchema.parse(request)).toEqual(request);
});
