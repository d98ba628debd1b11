/*
 * Checks what cash is expected for a period, how a count compares with it, and which key a count
 * is kept under.
 */
import { expect, test } from 'vitest';
import { cashCountExpected, cashCountKey, cashCountOutcome } from './cash-count';

// The week expects 9000 - 2500 = 6500 and ignores the ledger's 100,000. Where the figure it needs
// is null, the answer is null and not 0.
test('a month is counted against its ledger, any other period against its own cash', () => {
  const cash = { inKurus: 9000, outKurus: 2500 };
  expect(cashCountExpected('month', 100_000, cash)).toBe(100_000);
  expect(cashCountExpected('month', null, cash)).toBeNull();
  expect(cashCountExpected('week', 100_000, cash)).toBe(6500);
  expect(cashCountExpected('day', 100_000, null)).toBeNull();
});

// A count of 0 means nothing was counted yet, so it is not reported as 5000 short.
test.each([
  { counted: 0, outcome: null },
  { counted: 5000, outcome: { kind: 'match', diffKurus: 0 } },
  { counted: 5001, outcome: { kind: 'over', diffKurus: 1 } },
  { counted: 4500, outcome: { kind: 'short', diffKurus: -500 } },
])('$counted kuruş counted where 5000 are expected', ({ counted, outcome }) => {
  expect(cashCountOutcome(counted, 5000)).toEqual(outcome);
});

test('a count belongs to one period', () => {
  expect(cashCountKey({ mode: 'month', anchor: '2025-03-17' })).toBe('month:2025-03');
  expect(cashCountKey({ mode: 'day', anchor: '2025-03-04' })).toBe('day:2025-03-04:2025-03-04');
  expect(cashCountKey({ mode: 'week', anchor: '2025-03-04' })).toBe('week:2025-03-03:2025-03-09');
});
