import { addIsoDays, isoDateWeekday, istanbulClock, istanbulInstant } from '@shared/domain/time/istanbul';
import { isoDate } from '@shared/fields/values';
import * as z from 'zod';
import { hhmmSchema, MINUTES_PER_DAY, minuteToClock, toMinutes, type Weekday } from './weekdays';

// The restaurant's open switch is off, or it is outside the opening hours.
export const ONLINE_CLOSED_REASONS = ['switch', 'hours'] as const;
export type OnlineClosedReason = (typeof ONLINE_CLOSED_REASONS)[number];

// `open` and `close` stay in the record when a flag makes them idle, so that the form remembers them.
const dayHoursBase = z.object({
  open: hhmmSchema,
  // At or before `open`: on the next day.
  close: hhmmSchema,
  allDay: z.boolean(),
  closed: z.boolean(),
});
export type DayHours = z.infer<typeof dayHoursBase>;

export const dayHoursValid = ({ open, close, allDay, closed }: DayHours) =>
  allDay || closed ? allDay !== closed : open !== close;

const INVALID_DAY_HOURS = 'invalid day hours';

export const dayHoursSchema = dayHoursBase.refine(dayHoursValid, INVALID_DAY_HOURS);

export const weekHoursSchema = z.object({
  mon: dayHoursSchema,
  tue: dayHoursSchema,
  wed: dayHoursSchema,
  thu: dayHoursSchema,
  fri: dayHoursSchema,
  sat: dayHoursSchema,
  sun: dayHoursSchema,
} satisfies Record<Weekday, typeof dayHoursSchema>);
export type WeekHours = z.infer<typeof weekHoursSchema>;

// Replaces the rule of one date and means nothing on any other.
export const todayHoursSchema = dayHoursBase
  .extend({ date: isoDate })
  .refine(dayHoursValid, INVALID_DAY_HOURS);
export type TodayHours = z.infer<typeof todayHoursSchema>;

export const WEEKDAY_LABELS_TR: Readonly<Record<Weekday, string>> = {
  mon: 'Pazartesi',
  tue: 'Salı',
  wed: 'Çarşamba',
  thu: 'Perşembe',
  fri: 'Cuma',
  sat: 'Cumartesi',
  sun: 'Pazar',
};

export type OpeningHours = { onlineHours: WeekHours; onlineHoursToday: TodayHours | null };

// Instants in milliseconds; the end is no longer open.
type OpenWindow = { start: number; end: number };

const LOOKAHEAD_DAYS = 7;

export const ruleFor = (date: string, { onlineHours, onlineHoursToday }: OpeningHours): DayHours =>
  onlineHoursToday?.date === date ? onlineHoursToday : onlineHours[isoDateWeekday(date)];

export function windowOf(date: string, { open, close, allDay, closed }: DayHours): OpenWindow | null {
  if (closed) return null;
  const from = allDay ? 0 : toMinutes(open);
  const to = allDay ? MINUTES_PER_DAY : toMinutes(close);
  return {
    start: istanbulInstant(date, from).getTime(),
    end: istanbulInstant(date, to > from ? to : to + MINUTES_PER_DAY).getTime(),
  };
}

// Begins with yesterday, whose evening may last past midnight.
export function windowsAround(today: string, hours: OpeningHours): OpenWindow[] {
  const windows: OpenWindow[] = [];
  for (let offset = -1; offset <= LOOKAHEAD_DAYS; offset++) {
    const date = addIsoDays(today, offset);
    const window = windowOf(date, ruleFor(date, hours));
    if (window) windows.push(window);
  }
  return windows.sort((a, b) => a.start - b.start);
}

// Windows that touch or overlap are one run: nobody closes in between.
export function runEnd(windows: readonly OpenWindow[], now: number) {
  let end: number | null = null;
  for (const window of windows) {
    if (end === null) {
      if (window.start <= now && now < window.end) end = window.end;
    } else if (window.start <= end) {
      end = Math.max(end, window.end);
    }
  }
  return end;
}

// As the settings hold them; without week hours only the switch counts.
export type OnlineSwitches = {
  isOpen: boolean;
  onlineHours: WeekHours | null;
  onlineHoursToday: TodayHours | null;
};

export type OnlineOpenState = {
  open: boolean;
  reason: OnlineClosedReason | null;
  nextOpeningAt: Date | null;
  closesAt: Date | null;
};

export function onlineOpenState(
  { isOpen, onlineHours, onlineHoursToday }: OnlineSwitches,
  now: Date | number,
): OnlineOpenState {
  if (!isOpen) return { open: false, reason: 'switch', nextOpeningAt: null, closesAt: null };
  if (!onlineHours) return { open: true, reason: null, nextOpeningAt: null, closesAt: null };

  const today = istanbulClock(now).date;
  const windows = windowsAround(today, { onlineHours, onlineHoursToday });
  const end = runEnd(windows, Number(now));
  if (end !== null) {
    const horizon = istanbulInstant(today, (LOOKAHEAD_DAYS + 1) * MINUTES_PER_DAY).getTime();
    return { open: true, reason: null, nextOpeningAt: null, closesAt: end < horizon ? new Date(end) : null };
  }
  const next = windows.find(({ start }) => start > Number(now));
  return { open: false, reason: 'hours', nextOpeningAt: next ? new Date(next.start) : null, closesAt: null };
}

// "bugün 18:00", "yarın 09:30", "Cuma 09:30"
export function openingLabelTr(opening: Date | number, now: Date | number) {
  const { date, weekday, minutes } = istanbulClock(opening);
  const today = istanbulClock(now).date;
  const time = minuteToClock(minutes);
  if (date === today) return `bugün ${time}`;
  return date === addIsoDays(today, 1) ? `yarın ${time}` : `${WEEKDAY_LABELS_TR[weekday]} ${time}`;
}
