import type { Weekday } from '@shared/domain/delivery/weekdays';

// Restaurants work on Istanbul time, whatever time zone the computer is set to.
// Dates are texts, "YYYY-MM-DD"; clock minutes count from Istanbul's midnight.

type Instant = Date | number;

export type IstanbulClock = { date: string; weekday: Weekday; minutes: number };

const MS_PER_MINUTE = 60_000;
const MS_PER_HOUR = 3_600_000;
const MS_PER_DAY = 86_400_000;

const WEEKDAYS_FROM_SUNDAY = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'] as const;

// Making it takes as long as everything else that the first screen begins with, so that waits for the first question.
let offsetFormatter: Intl.DateTimeFormat | undefined;

// Clocks change on the hour. A list asks for a few hours in turns.
const offsetMinutesByHour = new Map<number, number>();

// Minutes east of UTC: 180 since 2016, before that 120 or 180 by season.
export function istanbulOffsetMinutes(instant: Instant): number {
  const hour = Math.floor(Number(instant) / MS_PER_HOUR);
  const known = offsetMinutesByHour.get(hour);
  if (known !== undefined) return known;
  const offsetMinutes = readOffsetMinutes(instant);
  offsetMinutesByHour.set(hour, offsetMinutes);
  return offsetMinutes;
}

function readOffsetMinutes(instant: Instant): number {
  offsetFormatter ??= new Intl.DateTimeFormat('en-US', {
    timeZone: 'Europe/Istanbul',
    timeZoneName: 'longOffset',
  });
  const zone = offsetFormatter.formatToParts(instant).find((part) => part.type === 'timeZoneName');
  const [, sign, hours, minutes = 0] = zone?.value.match(/GMT([+-])(\d{1,2}):?(\d{2})?/) ?? [];
  if (!sign) return 0;
  return (sign === '-' ? -1 : 1) * (Number(hours) * 60 + Number(minutes));
}

// A date whose UTC fields read what the clock on an Istanbul wall shows.
const wallClock = (instant: Instant) =>
  new Date(Number(instant) + istanbulOffsetMinutes(instant) * MS_PER_MINUTE);

const isoDateOf = (utc: Date) => utc.toISOString().slice(0, 10);

// The plain calendar date; a business day that starts later is asked for with businessDateAt.
export const istanbulBusinessDate = (instant: Instant): string => isoDateOf(wallClock(instant));

export function istanbulClock(instant: Instant): IstanbulClock {
  const wall = wallClock(instant);
  const date = isoDateOf(wall);
  return { date, weekday: isoDateWeekday(date), minutes: wall.getUTCHours() * 60 + wall.getUTCMinutes() };
}

export function parseIsoDate(text: string): { y: number; m: number; d: number } {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text);
  if (!parts) throw new RangeError(`expected YYYY-MM-DD, got: ${text}`);
  const [y, m, d] = [Number(parts[1]), Number(parts[2]), Number(parts[3])];
  // The 30th of February rolls over into March.
  if (isoDateOf(new Date(Date.UTC(y, m - 1, d))) !== text) {
    throw new RangeError(`not a calendar date: ${text}`);
  }
  return { y, m, d };
}

function utcMidnight(date: string): number {
  const { y, m, d } = parseIsoDate(date);
  return Date.UTC(y, m - 1, d);
}

export const addIsoDays = (date: string, days: number): string =>
  isoDateOf(new Date(utcMidnight(date) + days * MS_PER_DAY));

// Counts midnights, not hours: 23:59 and 00:01 are one day apart.
export const istanbulDaysBetween = (from: Instant, to: Instant): number =>
  (utcMidnight(istanbulBusinessDate(to)) - utcMidnight(istanbulBusinessDate(from))) / MS_PER_DAY;

export const isoDateWeekday = (date: string): Weekday =>
  WEEKDAYS_FROM_SUNDAY[new Date(utcMidnight(date)).getUTCDay()]!;

// When the wall clock shows that time; minutes may go past midnight, 1440 is the next day's.
export function istanbulInstant(date: string, minutes: number): Date {
  const wallAsUtc = utcMidnight(date) + minutes * MS_PER_MINUTE;
  // The offset that holds at the wall time read as UTC may change before the real instant: ask again there.
  const guess = wallAsUtc - istanbulOffsetMinutes(wallAsUtc) * MS_PER_MINUTE;
  return new Date(wallAsUtc - istanbulOffsetMinutes(guess) * MS_PER_MINUTE);
}

// A missing or broken setting means that the business day starts at midnight.
export const normalStartHour = (hour: unknown): number =>
  Number.isInteger(hour) && (hour as number) >= 1 && (hour as number) <= 23 ? (hour as number) : 0;

// With start hour 4, what is sold at 03:59 on the 10th belongs to the 9th.
export function businessDateAt(now: Instant, startHour: unknown): string {
  const { date, minutes } = istanbulClock(now);
  return minutes < normalStartHour(startHour) * 60 ? addIsoDays(date, -1) : date;
}
