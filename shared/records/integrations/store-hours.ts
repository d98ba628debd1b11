import type { DayHours, WeekHours } from '@shared/domain/delivery/opening-hours';
import { hhmmSchema, WEEKDAYS } from '@shared/domain/delivery/weekdays';
import * as z from 'zod';

// A platform knows one opening window a day, and no day that is open around the clock.

export const platformDayHoursSchema = z
  .object({
    day: z.enum(WEEKDAYS),
    open: hhmmSchema,
    // Before `open`: on the next day.
    close: hhmmSchema,
    closed: z.boolean(),
  })
  .refine(({ open, close, closed }) => closed || open !== close, 'invalid day hours');
export type PlatformDayHours = z.infer<typeof platformDayHoursSchema>;

const isWholeWeek = (days: PlatformDayHours[]) =>
  days.length === WEEKDAYS.length && days.every(({ day }, index) => day === WEEKDAYS[index]);

export const platformWorkingHoursSchema = z.object({
  days: z.array(platformDayHoursSchema).refine(isWholeWeek, 'days must be mon…sun'),
  // Days with a lunch break on the platform, which writing these hours removes.
  splitDays: z.array(z.enum(WEEKDAYS)).optional(),
});
export type PlatformWorkingHours = z.infer<typeof platformWorkingHoursSchema>;

export const platformWorkingHoursInputSchema = platformWorkingHoursSchema.extend({
  // The owner agreed to lose the lunch breaks.
  confirmSplit: z.boolean().optional(),
});

export const platformDailyHoursInputSchema = z
  .object({ open: hhmmSchema, close: hhmmSchema })
  .refine(({ open, close }) => open !== close, 'open and close must differ');
export type PlatformDailyHoursInput = z.infer<typeof platformDailyHoursInputSchema>;

const platformWindow = ({ allDay, open, close }: DayHours): PlatformDailyHoursInput =>
  allDay ? { open: '00:00', close: '23:59' } : { open, close };

export const platformHoursFromWeekHours = (week: WeekHours): PlatformWorkingHours => ({
  days: WEEKDAYS.map((day) => ({ day, ...platformWindow(week[day]), closed: week[day].closed })),
});

// The window that most days have; the earlier in the week, when several have as many.
export function dailyHoursFromWeekHours(week: WeekHours): PlatformDailyHoursInput | null {
  const windows = WEEKDAYS.map((day) => week[day])
    .filter(({ closed }) => !closed)
    .map(platformWindow)
    .filter(({ open, close }) => open !== close);
  const daysWith = ({ open, close }: PlatformDailyHoursInput) =>
    windows.filter((window) => window.open === open && window.close === close).length;

  const most = Math.max(...windows.map(daysWith));
  return windows.find((window) => daysWith(window) === most) ?? null;
}
