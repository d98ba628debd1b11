/*
 * Models the period a report covers as a mode with an anchor day, and derives everything else from
 * that pair. periodRange gives the first and last day, which the query, the steps of a custom
 * range and the mode switch build on. Selections are never changed in place: a move returns a new
 * one, while a jump or a switch hands back the old object when nothing differs. Days are plain
 * strings with the year first, so comparing them as text also compares them in time.
 */
import { type ClockWindow, type DayRange, EMPTY_TIMES, timesQuery, wireTimes } from '@core/clock-window';
import { daysBetween, MAX_PERIOD_DAYS, shiftDay } from '@shared/records/reports/report-period';
import { firstDayOf, lastDayOf, monthOf, shiftMonth, weekEnd, weekStart } from './calendar';

export const PERIOD_MODES = ['day', 'week', 'month', 'custom'] as const;
export type PeriodMode = (typeof PERIOD_MODES)[number];

// What staff picked: any day of the week or month, or the first day of their own range.
export type PeriodSelection = {
  mode: PeriodMode;
  anchor: string;
  // The last day of a custom range; without it the range is one day.
  until?: string;
};

export function periodRange({ mode, anchor, until }: PeriodSelection): DayRange {
  switch (mode) {
    case 'day':
      return { from: anchor, to: anchor };
    case 'week':
      return { from: weekStart(anchor), to: weekEnd(anchor) };
    case 'month':
      return { from: firstDayOf(monthOf(anchor)), to: lastDayOf(monthOf(anchor)) };
    case 'custom':
      return { from: anchor, to: until ?? anchor };
  }
}

// Only a custom range can be narrowed by clock times.
export const timesForMode = (mode: PeriodMode, times: ClockWindow): ClockWindow =>
  mode === 'custom' ? times : EMPTY_TIMES;

export function periodQueryString(selection: PeriodSelection, times: ClockWindow = EMPTY_TIMES): string {
  // A month goes out by name and skips the clock times, which could not apply to it anyway.
  if (selection.mode === 'month') return `month=${monthOf(selection.anchor)}`;
  const { from, to } = periodRange(selection);
  return `from=${from}&to=${to}${timesQuery(wireTimes(timesForMode(selection.mode, times)))}`;
}

/**
 * Both ends count as days, hence the 1: with a limit of 100 days, an end of 2025-03-10 allows a
 * start 99 days earlier, on 2024-12-01.
 */
export const earliestStartFor = (end: string) => shiftDay(end, 1 - MAX_PERIOD_DAYS);

const earlier = (a: string, b: string) => (a < b ? a : b);
const later = (a: string, b: string) => (a > b ? a : b);

// Staff may pick the ends in any order, leave one empty or pick too long a range: its last days stay.
export function setCustomRange(from: string, to: string, today: string): PeriodSelection {
  // An empty end borrows the other one, giving a single day; with both empty the range is today.
  const start = from || to || today;
  const end = to || from || today;
  // The last day has to be settled first, because the earliest allowed start is counted back from
  // it.
  const until = earlier(later(start, end), today);
  // The start is held to today as well, or two future days would leave it after the last day.
  const anchor = later(earlier(earlier(start, end), today), earliestStartFor(until));
  return { mode: 'custom', anchor, until };
}

export function shiftPeriod(selection: PeriodSelection, delta: number): PeriodSelection {
  const { mode, anchor } = selection;
  switch (mode) {
    case 'day':
      return { ...selection, anchor: shiftDay(anchor, delta) };
    case 'week':
      return { ...selection, anchor: shiftDay(anchor, delta * 7) };
    case 'month':
      // Going through the month string drops the day, so an anchor on the 31st never meets a month
      // that lacks one.
      return { ...selection, anchor: firstDayOf(shiftMonth(monthOf(anchor), delta)) };
    case 'custom': {
      const { from, to } = periodRange(selection);
      // daysBetween leaves out one end, so 1 to 7 March gives 6 + 1 = 7; a delta of -1 then yields
      // 22 to 28 February, right up against the old range.
      const days = delta * (daysBetween(from, to) + 1);
      return { ...selection, anchor: shiftDay(from, days), until: shiftDay(to, days) };
    }
  }
}

export function canStepForward(selection: PeriodSelection, today: string): boolean {
  const { mode, anchor } = selection;
  switch (mode) {
    case 'day':
      return anchor < today;
    case 'week':
      // Comparing Mondays makes any two days of one week equal, wherever the anchor lies in it.
      return weekStart(anchor) < weekStart(today);
    case 'month':
      return monthOf(anchor) < monthOf(today);
    case 'custom':
      return periodRange(selection).to < today;
  }
}

export function jumpToDay(selection: PeriodSelection, day: string, today: string): PeriodSelection {
  const target = earlier(day, today);
  switch (selection.mode) {
    case 'custom':
      // The target takes the place of the first day and the old last day stays; setCustomRange
      // swaps the two if the target is later.
      return unlessSame(selection, setCustomRange(target, selection.until ?? target, today));
    case 'month':
      return unlessSame(selection, { ...selection, anchor: firstDayOf(monthOf(target)) });
    default:
      return unlessSame(selection, { ...selection, anchor: target });
  }
}

export function switchMode(selection: PeriodSelection, mode: PeriodMode, today: string): PeriodSelection {
  const { from, to } = periodRange(selection);
  if (mode === 'custom') return unlessSame(selection, setCustomRange(from, to, today));
  // Both ends are included, so a period that starts or ends today also leads to today.
  const anchor = from <= today && today <= to ? today : selection.anchor;
  // The fresh object leaves out until, which would otherwise linger after a custom range. The
  // outer check is needed because jumpToDay compares with this fresh object, not with the
  // selection that came in.
  return unlessSame(selection, jumpToDay({ mode, anchor }, anchor, today));
}

// Picking what is picked already changes nothing, so no screen draws or reads again.
const unlessSame = (before: PeriodSelection, after: PeriodSelection) =>
  before.mode === after.mode && before.anchor === after.anchor && before.until === after.until
    ? before
    : after;
