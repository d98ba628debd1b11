/*
 * Varies one loyal customer a field at a time, so each row that counts 0 shows a single condition
 * failing.
 */
import { expect, test } from 'vitest';
import { countLoyalCustomers } from './loyal-customers';

const NOW = '2026-12-22T12:00:00.000Z';
/**
 * One millisecond short of 60 days before NOW, which makes 59 whole days; at exactly 60 the
 * customer no longer counts.
 */
const loyal = { orderCount: 5, lastOrderAt: '2026-10-23T12:00:00.001Z', archivedAt: null };

test.each([
  { name: 'often enough, and not long ago', customer: loyal, count: 1 },
  { name: 'not often enough', customer: { ...loyal, orderCount: 4 }, count: 0 },
  { name: 'exactly too long ago', customer: { ...loyal, lastOrderAt: '2026-10-23T12:00:00.000Z' }, count: 0 },
  { name: 'never', customer: { ...loyal, lastOrderAt: null }, count: 0 },
  { name: 'no longer kept', customer: { ...loyal, archivedAt: NOW }, count: 0 },
])('a loyal customer ordered $name', ({ customer, count }) => {
  const rule = { loyalMinOrders: 5, loyalWithinDays: 60 };
  expect(countLoyalCustomers([customer], rule, Date.parse(NOW))).toBe(count);
});
