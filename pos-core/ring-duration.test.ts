/*
 * Checks the text for a ringing time at the borders between units, and which kind of cell a call
 * gets.
 */
import { expect, test } from 'vitest';
import { formatRingDuration, ringCell } from './ring-duration';

// 59.5 rounds to 60 and 3599.6 to 3600, so both are told in the next larger unit.
test.each([
  [0.5, '<1 sn'],
  [1.4, '1 sn'],
  [59.4, '59 sn'],
  [59.5, '1 dk'],
  [61, '1 dk 01 sn'],
  [3599.6, '1 sa'],
  [3725, '1 sa 02 dk'],
])('%f seconds are "%s"', (seconds, text) => {
  expect(formatRingDuration(seconds)).toBe(text);
});

test.each([
  { outcome: 'ANSWERED', ringSeconds: 4, cell: { kind: 'answered', text: '4 sn' } },
  { outcome: 'MISSED', ringSeconds: 12.3, cell: { kind: 'rang', text: '12 sn' } },
  { outcome: null, ringSeconds: 12, cell: { kind: 'none' } },
  { outcome: 'MISSED', ringSeconds: null, cell: { kind: 'none' } },
] as const)('$outcome after $ringSeconds seconds: $cell.kind', ({ cell, ...call }) => {
  // A missing outcome or a missing time is enough for an empty cell.
  expect(ringCell(call)).toEqual(cell);
});
