/*
 * Compares moments of which one may have lost its milliseconds, and expects an order only where
 * that loss can't explain the gap.
 */
import { expect, test } from 'vitest';
import { isEarlier, isSameMoment } from './moments';

// With one side on a full second, 1000 ms are allowed: 7.000 + 1 is not before 7.350, but is
// before 8.350.
test.each([
  { at: '18:30:07.000', than: '18:30:07.350', isBefore: false, isSame: true },
  { at: '18:30:07.900', than: '18:30:08.000', isBefore: false, isSame: true },
  { at: '18:30:07.000', than: '18:30:08.350', isBefore: true, isSame: false },
  { at: '18:30:07.000', than: '18:30:08.000', isBefore: true, isSame: false },
  { at: '18:30:07.349', than: '18:30:07.350', isBefore: true, isSame: false },
])('$at and $than, of which one may tell only the second', ({ at, than, isBefore, isSame }) => {
  const [moment, other] = [`2026-12-22T${at}Z`, `2026-12-22T${than}Z`];
  expect(isEarlier(moment, other)).toBe(isBefore);
  expect(isEarlier(other, moment)).toBe(false);
  expect(isSameMoment(moment, other)).toBe(isSame);
});
