/*
 * Checks when online ordering is open, when that changes next, which day rules are accepted and
 * how an opening time is worded. Cases are written as Istanbul wall times, which the at helper
 * turns into instants, so they do not depend on the time zone of the machine. The builders fill a
 * whole week with one rule and let a case replace single days.
 */
import { istanbulInstant } from '@shared/domain/time/istanbul';
import { describe, expect, test } from 'vitest';
import {
  type DayHours,
  dayHoursSchema,
  onlineOpenState,
  openingLabelTr,
  type TodayHours,
  type WeekHours,
} from './opening-hours';
import { toMinutes } from './weekdays';

const hours = (open: string, close: string): DayHours => ({ open, close, allDay: false, closed: false });
/**
 * The times stay filled in beside the flag but have no effect on the opening window.
 */
const allDay: DayHours = { ...hours('09:00', '22:00'), allDay: true };
const closed: DayHours = { ...hours('09:00', '22:00'), closed: true };

const week = (day: DayHours, change: Partial<WeekHours> = {}): WeekHours => ({
  mon: day,
  tue: day,
  wed: day,
  thu: day,
  fri: day,
  sat: day,
  sun: day,
  ...change,
});

// "2026-12-22 01:00" on an Istanbul wall; the 21st is a Monday.
const at = (wall: string) => istanbulInstant(wall.slice(0, 10), toMinutes(wall.slice(11)));

describe('online ordering', () => {
  // A case without closesAt or nextOpeningAt expects null there, not merely an unchecked value.
  type Case = {
    name: string;
    week: WeekHours | null;
    today?: TodayHours;
    now: string;
    open: boolean;
    closesAt?: string;
    nextOpeningAt?: string;
  };
  // Closing before opening means the next day: Monday's window ends on Tuesday at 02:00.
  const evening = week(hours('18:00', '02:00'));

  // At 01:00 on Tuesday it is still Monday's window that is open, and the closing minute itself is
  // already closed. Windows that touch at midnight form one run, so Monday 10:00 lasts until
  // Wednesday 03:00. A week open all day has no closing time to report. With Monday as the sole
  // open day, the next opening is found a full seven days ahead.
  test.each<Case>([
    {
      name: 'is open past midnight',
      week: evening,
      now: '2026-12-22 01:00',
      open: true,
      closesAt: '2026-12-22 02:00',
    },
    {
      name: 'is closed on the minute',
      week: evening,
      now: '2026-12-22 02:00',
      open: false,
      nextOpeningAt: '2026-12-22 18:00',
    },
    { name: 'never closes', week: week(allDay), now: '2026-12-21 12:00', open: true },
    {
      name: 'goes on into the next day',
      week: week(closed, { mon: hours('10:00', '00:00'), tue: allDay, wed: hours('00:00', '03:00') }),
      now: '2026-12-21 12:00',
      open: true,
      closesAt: '2026-12-23 03:00',
    },
    { name: 'never opens', week: week(closed), now: '2026-12-21 12:00', open: false },
    {
      name: 'opens again on the same weekday',
      week: week(closed, { mon: hours('10:00', '12:00') }),
      now: '2026-12-21 12:00',
      open: false,
      nextOpeningAt: '2026-12-28 10:00',
    },
    {
      name: 'is closed for today only',
      week: week(hours('09:00', '22:00')),
      today: { ...closed, date: '2026-12-21' },
      now: '2026-12-21 12:00',
      open: false,
      nextOpeningAt: '2026-12-22 09:00',
    },
    {
      name: "forgets yesterday's change",
      week: week(hours('09:00', '22:00')),
      today: { ...closed, date: '2026-12-20' },
      now: '2026-12-21 12:00',
      open: true,
      closesAt: '2026-12-21 22:00',
    },
    {
      name: 'has no change without week hours',
      week: null,
      today: { ...closed, date: '2026-12-21' },
      now: '2026-12-21 12:00',
      open: true,
    },
  ])('$name', ({ week, today, now, open, closesAt, nextOpeningAt }) => {
    // Here week is the case's own value, which hides the builder of the same name.
    const settings = { isOpen: true, onlineHours: week, onlineHoursToday: today ?? null };
    expect(onlineOpenState(settings, at(now))).toEqual({
      open,
      reason: open ? null : 'hours',
      closesAt: closesAt ? at(closesAt) : null,
      nextOpeningAt: nextOpeningAt ? at(nextOpeningAt) : null,
    });
  });

  // The switch is looked at before the hours, so even a week open all day gives the reason
  // "switch".
  test('is closed while the switch is off, whatever the hours', () => {
    const settings = { isOpen: false, onlineHours: week(allDay), onlineHoursToday: null };
    expect(onlineOpenState(settings, at('2026-12-21 12:00'))).toMatchObject({
      open: false,
      reason: 'switch',
    });
  });
});

// Equal times are refused unless a flag makes them idle, and the two flags exclude each other. The
// clock format needs two-digit hours and ends at 23:59.
test.each([
  { day: hours('09:00', '22:00'), accepted: true },
  { day: hours('09:00', '09:00'), accepted: false },
  { day: { ...hours('09:00', '09:00'), closed: true }, accepted: true },
  { day: { ...allDay, closed: true }, accepted: false },
  { day: hours('09:00', '24:00'), accepted: false },
  { day: hours('9:00', '22:00'), accepted: false },
])('the day rule $day: $accepted', ({ day, accepted }) => {
  expect(dayHoursSchema.safeParse(day).success).toBe(accepted);
});

// Midnight belongs to the day that begins, so 00:00 on the 22nd is already "yarın" on Monday the
// 21st. From two days ahead the weekday is named.
test.each([
  ['2026-12-21 18:05', 'bugün 18:05'],
  ['2026-12-22 00:00', 'yarın 00:00'],
  ['2026-12-23 09:30', 'Çarşamba 09:30'],
])('on Monday evening an opening at %s is "%s"', (opening, label) => {
  expect(openingLabelTr(at(opening), at('2026-12-21 17:00'))).toBe(label);
});
