import { hhmmSchema } from '@shared/domain/delivery/weekdays';
import { integer, isoDate } from '@shared/fields/values';
import * as z from 'zod';

export const clockTimeSchema = hhmmSchema;
export const hourOfDaySchema = z.string().regex(/^([01]\d|2[0-3])$/);

// Without clock times orders count on their business date, with them by the moment they were created.
export const reportQuerySchema = z
  .object({
    from: isoDate.optional(),
    to: isoDate.optional(),
    fromTime: clockTimeSchema.optional(),
    toTime: clockTimeSchema.optional(),
  })
  .refine(({ from, to }) => !from || !to || from <= to, {
    path: ['to'],
    message: 'to must be on or after from',
  })
  .refine((query) => query.from !== query.to || windowOpens(query), {
    path: ['toTime'],
    message: 'toTime must be after fromTime on a single day',
  });
export type ReportQuery = z.infer<typeof reportQuerySchema>;

const windowOpens = ({ fromTime, toTime }: { fromTime?: string; toTime?: string }) =>
  !fromTime || !toTime || fromTime < toTime;

// The period that a report answered for. Without a basis it counted by business day.
export const reportRangeSchema = z.object({
  from: isoDate,
  to: isoDate,
  fromTime: clockTimeSchema.optional(),
  toTime: clockTimeSchema.optional(),
  basis: z.enum(['businessDay', 'clock']).optional(),
});
export type ReportRange = z.infer<typeof reportRangeSchema>;

// Seconds or minutes, as the record that holds them says.
export const durationStatsSchema = z.object({
  count: integer.min(0),
  avg: z.number().nullable(),
  median: z.number().nullable(),
  p90: z.number().nullable(),
  max: z.number().nullable(),
});
export type DurationStats = z.infer<typeof durationStatsSchema>;

// Days are plain keys of the calendar, reckoned in UTC: no change of the clocks can move them.
export const DAY_MS = 86_400_000;
export const dayStart = (day: string) => new Date(`${day}T00:00:00.000Z`);
export const isoDay = (instant: Date) => instant.toISOString().slice(0, 10);
export const daysBetween = (from: string, to: string) =>
  Math.round((dayStart(to).getTime() - dayStart(from).getTime()) / DAY_MS);
export const shiftDay = (day: string, delta: number) =>
  isoDay(new Date(dayStart(day).getTime() + delta * DAY_MS));

// Both ends counted.
export const MAX_PERIOD_DAYS = 100;

export const monthQuerySchema = z.object({ month: z.string().regex(/^\d{4}-(0[1-9]|1[0-2])$/) });

export const accountingPeriodQuerySchema = z
  .object({
    month: monthQuerySchema.shape.month.optional(),
    from: isoDate.optional(),
    to: isoDate.optional(),
    fromTime: clockTimeSchema.optional(),
    toTime: clockTimeSchema.optional(),
  })
  .refine(({ month, from, to }) => Boolean(month) !== Boolean(from && to), {
    message: 'preaccounting.period_required',
  })
  .refine(({ from, to }) => !from || !to || from <= to, {
    path: ['from'],
    message: 'preaccounting.range_inverted',
  })
  .refine(({ from, to }) => !from || !to || daysBetween(from, to) < MAX_PERIOD_DAYS, {
    path: ['to'],
    message: 'preaccounting.range_too_long',
  })
  .refine(({ month, fromTime, toTime }) => !month || (!fromTime && !toTime), {
    path: ['fromTime'],
    message: 'preaccounting.clock_needs_range',
  })
  .refine((query) => !query.from || query.from !== query.to || windowOpens(query), {
    path: ['toTime'],
    message: 'preaccounting.window_inverted',
  });
export type AccountingPeriodQuery = z.infer<typeof accountingPeriodQuerySchema>;

// The end is the first moment that no longer belongs to the month.
export function monthDateRange(month: string) {
  const start = dayStart(`${month}-01`);
  return { start, end: new Date(Date.UTC(start.getUTCFullYear(), start.getUTCMonth() + 1, 1)) };
}

export function resolvePeriod({ month, from, to }: AccountingPeriodQuery) {
  if (month) {
    const { start, end } = monthDateRange(month);
    return { from: isoDay(start), to: shiftDay(isoDay(end), -1), start, end };
  }
  // A checked query without a month has both ends.
  return { from: from!, to: to!, start: dayStart(from!), end: dayStart(shiftDay(to!, 1)) };
}
