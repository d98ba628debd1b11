/*
 * Checks how a restaurant's week turns into the hours a platform takes. The helpers build a week
 * from seven days in order; the tests then reduce it to one daily window or convert it day by day,
 * and feed the converted week to the platform's schema, whole and damaged.
 */
import type { DayHours, WeekHours } from '@shared/domain/delivery/opening-hours';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import {
  dailyHoursFromWeekHours,
  platformHoursFromWeekHours,
  platformWorkingHoursSchema,
} from './store-hours';

const open = (open: string, close: string): DayHours => ({ open, close, allDay: false, closed: false });
/**
 * A closed day keeps its times, so a conversion has to look at the flag and not at the hours.
 */
const closed: DayHours = { ...open('10:00', '22:00'), closed: true };
const allDay: DayHours = { ...open('10:00', '22:00'), allDay: true };

/**
 * Days are matched by position, and the cast hides a missing one, so pass exactly seven.
 */
const week = (...days: DayHours[]) =>
  Object.fromEntries(WEEKDAYS.map((day, index) => [day, days[index]])) as WeekHours;
const repeat = (count: number, day: DayHours): DayHours[] => Array(count).fill(day);

// Five days outvote two, and at three against three the earlier window wins. Closed days have no
// vote, so a single day around the clock beats six closed ones. With no open day there is no
// window to find, and the result is null.
test.each([
  {
    name: 'most days',
    hours: week(...repeat(2, open('12:00', '23:00')), ...repeat(5, open('10:00', '22:00'))),
    window: { open: '10:00', close: '22:00' },
  },
  {
    name: 'as many days, the first of the week',
    hours: week(...repeat(3, open('09:00', '17:00')), ...repeat(3, open('10:00', '18:00')), closed),
    window: { open: '09:00', close: '17:00' },
  },
  {
    name: 'around the clock',
    hours: week(allDay, ...repeat(6, closed)),
    window: { open: '00:00', close: '23:59' },
  },
  { name: 'never open', hours: week(...repeat(7, closed)), window: null },
])('one window stands for the week: $name', ({ hours, window }) => {
  expect(dailyHoursFromWeekHours(hours)).toEqual(window);
});

test("the restaurant's own hours are hours that a platform takes", () => {
  // Closing at 02:00 after opening at 18:00 is valid, because an earlier close means the next day.
  const hours = platformHoursFromWeekHours(week(closed, ...repeat(5, open('18:00', '02:00')), allDay));

  expect(platformWorkingHoursSchema.parse(hours)).toEqual(hours);
  expect(hours.days[0]).toEqual({ day: 'mon', open: '10:00', close: '22:00', closed: true });
  expect(hours.days[6]).toEqual({ day: 'sun', open: '00:00', close: '23:59', closed: false });
});

test('a platform week has seven days in their order, each with hours', () => {
  const days = platformHoursFromWeekHours(week(...repeat(7, open('10:00', '22:00')))).days;
  // The assertion on `error` holds only for weeks that fail; a valid one would leave it undefined.
  const issues = (days: object[]) => listIssues(platformWorkingHoursSchema.safeParse({ days }).error!);

  expect(issues(days.slice(1))).toEqual([{ path: 'days', message: 'days must be mon…sun' }]);
  expect(issues(days.toReversed())).toEqual([{ path: 'days', message: 'days must be mon…sun' }]);
  // The third day now opens and closes at 10:00. The order of the week is intact, so only that
  // entry is reported. `with` copies the array and leaves `days` as it was.
  expect(issues(days.with(2, { ...days[2]!, close: '10:00' }))).toEqual([
    { path: 'days.2', message: 'invalid day hours' },
  ]);
});
