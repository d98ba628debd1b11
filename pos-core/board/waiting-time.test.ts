/*
 * Checks how long an order has waited in whole minutes, and from when on it is late.
 */
import { expect, test } from 'vitest';
import { elapsedMinutes, isOverdue } from './waiting-time';

const createdAt = '2026-03-05T10:00:00.000Z';
const after = (minutes: number) => Date.parse(createdAt) + minutes * 60_000;

// Minutes are cut, not rounded: 0.999 of a minute still counts as 0. A creation time in the future
// or one that cannot be read gives 0 as well.
test.each([
  { name: '59,9 seconds', iso: createdAt, now: after(0.999), minutes: 0 },
  { name: 'an hour and a bit', iso: createdAt, now: after(60.5), minutes: 60 },
  { name: 'a clock that is behind', iso: createdAt, now: after(-5), minutes: 0 },
  { name: 'an unreadable time', iso: 'soon', now: after(5), minutes: 0 },
])('$name: $minutes minutes waited', ({ iso, now, minutes }) => {
  expect(elapsedMinutes(iso, now)).toBe(minutes);
});

// At 30.9 minutes the count is 30, which is not above the limit of 30; the order is late from the
// full 31st minute.
test.each([
  { waited: 30.9, limit: 30, closed: false, late: false },
  { waited: 31, limit: 30, closed: false, late: true },
  { waited: 31, limit: 30, closed: true, late: false },
  { waited: 31, limit: 0, closed: false, late: false },
  { waited: 31, limit: undefined, closed: false, late: false },
])(
  '$waited minutes with a limit of $limit, closed $closed: late $late',
  ({ waited, limit, closed, late }) => {
    expect(isOverdue(createdAt, after(waited), limit, closed)).toBe(late);
  },
);
