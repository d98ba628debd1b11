/*
 * Checks how a branch's shares and minutes are written, with a decimal comma and a dash for what
 * isn't known.
 */
import type { BranchFigures } from '@shared/domain/branches/branches';
import { expect, test } from 'vitest';
import { minutesText, shareCells } from './branch-texts';

// Counts are all orders, then delivered, at a table and fetched. One of 3 is 33.3%, written with
// one decimal; a whole share has none.
test.each([
  { counts: [40, 12, 0, 28], shares: ['%30', '%0', '%70'] },
  { counts: [3, 1, 2, 0], shares: ['%33,3', '%66,7', '%0'] },
  // Nothing was closed: no share is known, not one of 0.
  { counts: [0, 0, 0, 0], shares: ['—', '—', '—'] },
])('of $counts.0 orders the ways they were served have $shares', ({ counts, shares }) => {
  const [orderCount, deliveryCount, dineInCount, pickupCount] = counts;
  const figures = { orderCount, deliveryCount, dineInCount, pickupCount } as BranchFigures;
  expect(shareCells(figures)).toEqual(shares);
});

test('minutes have a comma, and unknown ones a dash', () => {
  expect([minutesText(23.5, 'dk'), minutesText(null, 'dk')]).toEqual(['23,5 dk', '—']);
});
