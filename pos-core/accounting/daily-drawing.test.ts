/*
 * Checks the geometry of the daily chart through the numbers in its SVG paths and slots: where the
 * zero line lies, how far columns and the net line reach, and how wide a column gets. The
 * positions below follow from the drawing's padding and zero line share, so a change there must be
 * made here too.
 */
import { describe, expect, test } from 'vitest';
import { drawDays } from './daily-drawing';

const days = (amounts: readonly (readonly [revenue: number, expense: number])[]) =>
  amounts.map(([revenueKurus, expenseKurus], index) => ({
    date: `2026-12-${String(index + 1).padStart(2, '0')}`,
    revenueKurus,
    expenseKurus,
  }));

const room = { width: 700, height: 242 };
// The plot of that room.
const TOP = 16;
/**
 * The height of 242 less 16 above and 26 below leaves a plot of 200, from 16 to 216.
 */
const BOTTOM = 216;
/**
 * With something below zero, 116 of the 200 units lie above the line and 84 below, which puts it
 * at 132.
 */
const ZERO = TOP + 200 * 0.58;

// How high a column or the net line reaches.
const ends = (path: string | null) => Number(/ ([\d.]+)Q/.exec(path ?? '')?.[1]);

describe('the drawing of the days', () => {
  test('without expenses stands on its lower edge, and its highest scale fills it', () => {
    const { plot, slots, hasDownside, barTopKurus } = drawDays(
      days([
        [20_000, 0],
        [10_000, 0],
      ]),
      room,
    );
    expect({ hasDownside, barTopKurus, zero: plot.zero }).toEqual({
      hasDownside: false,
      barTopKurus: 20_000,
      zero: BOTTOM,
    });
    // The round corner takes the last 4 units.
    expect(ends(slots[0]!.revenue)).toBe(TOP + 4);
    expect(slots[0]!.expense).toBeNull();
  });

  test('hangs expenses below the zero line, and a loss draws the line down', () => {
    const { plot, slots, netTopKurus } = drawDays(
      days([
        [0, 10_000],
        [10_000, 0],
      ]),
      room,
    );
    expect(plot.zero).toBe(ZERO);
    expect(slots.map(({ isLoss }) => isLoss)).toEqual([true, false]);
    // The expense fills the lower part down to 216, and its corner starts 4 units before that.
    expect(ends(slots[0]!.expense)).toBeCloseTo(BOTTOM - 4);
    expect(netTopKurus).toBe(10_000);
    // The net is -10,000 after the first day, the full scale downwards, and back at 0 after the
    // second.
    expect(slots.map(({ netY }) => netY)).toEqual([BOTTOM, ZERO]);
  });

  test('keeps its line on zero when every day comes out even', () => {
    const { slots } = drawDays(
      days([
        [500, 500],
        [500, 500],
      ]),
      room,
    );
    expect(slots.map(({ netY }) => netY)).toEqual([ZERO, ZERO]);
  });

  test.each([
    { name: 'a week', count: 7, width: 700, bar: 39 },
    { name: 'a month', count: 31, width: 900, bar: 762 / 31 - 6 },
    { name: 'a hundred days in a narrow window', count: 100, width: 200, bar: 3 },
  ])('$name has columns of its own width', ({ count, width, bar }) => {
    // The week stops at the widest column. The month has 762 / 31 units a day, less a gap of 6.
    // The hundred days get the smallest plot, 222 units wide, where the lower limit of 3 applies.
    const { slots, slotWidth, washWidth } = drawDays(days(Array(count).fill([100, 0])), {
      width,
      height: 100,
    });
    const [left, right] = [/^M([\d.]+)/, /L([\d.]+) [\d.]+Z$/].map((edge) =>
      Number(edge.exec(slots[0]!.revenue!)![1]),
    );
    expect(right! - left!).toBeCloseTo(bar);
    expect(washWidth).toBeCloseTo(Math.min(slotWidth, bar + 20));
  });
});
