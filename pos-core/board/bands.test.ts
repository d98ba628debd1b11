/*
 * Checks how rows are sorted into the bands of the board and in which order they stand there,
 * using bare rows and a function that finds the order in each.
 */
import type { OrderChannel, OrderStatus } from '@shared/domain/vocabulary/enumerations';
import { expect, test } from 'vitest';
import { groupByBand } from './bands';

const row = (number: number, status: OrderStatus, createdAt: string, channel: OrderChannel = 'PHONE') => ({
  number,
  order: { status, channel, createdAt: `2026-03-05T${createdAt}:00.000Z` },
});

test('the longest wait stands first, closed orders the latest first, table bills nowhere', () => {
  // Rows 2 and 3 share a time, and so do 7 and 8: each pair has to keep the order in which it came
  // in.
  const rows = [
    row(1, 'READY', '10:30'),
    row(2, 'ACCEPTED', '10:10'),
    row(3, 'PREPARING', '10:10'),
    row(4, 'NEW', '10:40', 'GETIR'),
    row(5, 'PREPARING', '10:00', 'TABLE'),
    row(6, 'CANCELLED', '09:00'),
    row(7, 'DELIVERED', '09:30'),
    row(8, 'COMPLETED', '09:30'),
    row(9, 'ON_THE_WAY', '09:50'),
  ];
  const bands = groupByBand(rows, ({ order }) => order);
  const numbers = Object.entries(bands).map(([band, inBand]) => [band, inBand.map(({ number }) => number)]);
  expect(Object.fromEntries(numbers)).toEqual({
    new: [4],
    toDispatch: [2, 3, 1],
    enRoute: [9],
    closed: [7, 8, 6],
  });
});
