import * as z from 'zod';

// The 36-character text form. Ids made elsewhere may carry any version digit, so only the form is checked.
export const uuid = z.guid();

// "2026-12-22T18:30:00.000Z"; an explicit offset is refused.
export const instant = z.iso.datetime();
export const instantWithOffset = z.iso.datetime({ offset: true });

// "YYYY-MM-DD", a day that the calendar has.
export const isoDate = z.iso.date();

export const integer = z.int();
export const latitude = z.number().min(-90).max(90);
export const longitude = z.number().min(-180).max(180);
