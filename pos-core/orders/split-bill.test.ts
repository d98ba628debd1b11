/*
 * Follows a selection through the splitting of a bill: lines are toggled and stepped, then
 * totalled and turned into the lines of a request. Each step takes the selection that the one
 * before returned, because none is changed in place.
 */
import { expect, test } from 'vitest';
import {
  isFullSplit,
  splitLineAmountKurus,
  splitSelectionTotals,
  stepSplitLine,
  toggleSplitLine,
  toSplitLines,
} from './split-bill';

const lines = [
  { id: 'çay', qty: 3, lineTotalKurus: 1_000 },
  { id: 'künefe', qty: 2, lineTotalKurus: 40_000 },
];

test('the last unit pays what rounding left over', () => {
  // 1000 / 3 rounds to 333, so the third unit brings 334.
  expect([1, 2, 3].map((units) => splitLineAmountKurus(lines[0]!, units))).toEqual([333, 666, 1_000]);
});

test('whole and partial lines go to another table', () => {
  const dessert = toggleSplitLine(lines, new Map(), 'künefe');
  const withTea = stepSplitLine(lines, toggleSplitLine(lines, dessert, 'çay'), 'çay', -2);
  // One tea at 333 and both desserts at 40000.
  expect(splitSelectionTotals(lines, withTea)).toEqual({ units: 3, amountKurus: 40_333 });
  expect(toSplitLines(lines, withTea)).toEqual([{ orderItemId: 'çay', qty: 1 }, { orderItemId: 'künefe' }]);
  expect(isFullSplit(lines, withTea)).toBe(false);
  // 1 + 5 stops at the 3 teas there are, which makes 5 of 5 units.
  expect(isFullSplit(lines, stepSplitLine(lines, withTea, 'çay', 5))).toBe(true);
  expect(toSplitLines(lines, toggleSplitLine(lines, withTea, 'künefe'))).toEqual([
    { orderItemId: 'çay', qty: 1 },
  ]);
  expect(isFullSplit([], new Map())).toBe(false);
});

test('a selection that cannot change stays the same one', () => {
  const one = new Map([['çay', 1]]);
  expect(stepSplitLine(lines, one, 'çay', -1)).toBe(one);
  expect(stepSplitLine(lines, one, 'künefe', 1)).toBe(one);
  expect(toggleSplitLine(lines, one, 'a line that left the bill')).toBe(one);
});
