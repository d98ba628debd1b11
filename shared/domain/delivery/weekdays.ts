/*
 * Holds the weekday keys and converts between clock texts and minutes since midnight.
 */
import * as z from 'zod';

export const WEEKDAYS = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

export const MINUTES_PER_DAY = 1440;

// "09:30"; a day ends at 23:59, so "24:00" is refused.
export const hhmmSchema = z.string().regex(/^([01]\d|2[0-3]):[0-5]\d$/, { abort: true });

/**
 * Cuts at fixed positions, so it needs the two-digit form of hhmmSchema: "09:30" → 570.
 */
export const toMinutes = (clockTime: string) =>
  Number(clockTime.slice(0, 2)) * 60 + Number(clockTime.slice(3));

// 75 → "01:15"
export const minuteToClock = (minute: number) =>
  [Math.floor(minute / 60), minute % 60].map((part) => String(part).padStart(2, '0')).join(':');
