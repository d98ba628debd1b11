/*
 * Checks which past orders the filters let through, in what order, and what a typed search finds.
 * The sample orders differ from one default order only in what a case needs.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { expect, test } from 'vitest';
import { filterPastOrders, matchesPastSearch, type PastOrderFilters } from './past-order-search';

const past = (dailyNumber: number, order: Partial<OrderDto> = {}) =>
  ({
    dailyNumber,
    status: 'DELIVERED',
    channel: 'PHONE',
    paymentMethod: 'CASH',
    createdAt: '2026-03-05T10:00:00.000Z',
    customerName: 'Ayşe Işık',
    customerPhone: '+90 590 000 11 22',
    addressText: 'istanbul, Moda Cd. 53',
    tableName: null,
    ...order,
  }) as OrderDto;

/**
 * Order 1 is an hour older and so comes last. The others share one instant and keep their order
 * here. Order 4 is still on its way and never listed.
 */
const orders = [
  past(1, { createdAt: '2026-03-05T09:00:00.000Z' }),
  past(2, { channel: 'GETIR', status: 'REJECTED', paymentMethod: 'ONLINE_PLATFORM' }),
  past(3, { channel: 'TABLE', status: 'COMPLETED' }),
  past(4, { status: 'ON_THE_WAY' }),
  past(5, { channel: 'WHATSAPP', paymentMethod: 'MEAL_CARD' }),
];

const everything: PastOrderFilters = { source: 'delivery', search: '', payment: 'all', channel: 'all' };

/**
 * A table channel finds nothing among deliveries, while a channel left over from deliveries is
 * ignored for tables.
 */
const views: { change: Partial<PastOrderFilters>; numbers: number[] }[] = [
  { change: {}, numbers: [2, 5, 1] },
  { change: { status: 'cancelled' }, numbers: [2] },
  { change: { status: 'done' }, numbers: [5, 1] },
  { change: { payment: 'CASH' }, numbers: [1] },
  { change: { channel: 'GETIR' }, numbers: [2] },
  { change: { channel: 'TABLE' }, numbers: [] },
  { change: { source: 'table', channel: 'GETIR' }, numbers: [3] },
  { change: { search: 'moda' }, numbers: [2, 5, 1] },
];

test.each(views)('$change lists $numbers', ({ change, numbers }) => {
  const found = filterPastOrders(orders, { ...everything, ...change });
  expect(found.map(({ dailyNumber }) => dailyNumber)).toEqual(numbers);
});

test.each([
  ['', true],
  ['0590 000', true],
  ['5900001122', true],
  ['(590) 000-11', true],
  ['90590', true],
  ['53', true],
  ['22', true],
  ['0-5', false],
  ['AYŞE IŞIK +90', true],
  ['İSTANBUL', true],
  ['Istanbul', false],
])('a search for "%s" finds the order: %s', (search, found) => {
  expect(matchesPastSearch(past(7), search)).toBe(found);
});
