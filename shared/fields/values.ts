import * as z from 'zod';

// `abort`: rules that compare fields with each other wait until each is well-formed.
const abort = true;

// The 36-character text form. Ids made elsewhere may carry any version digit, so only the form is checked.
export const uuid = z.guid({ abort });

const withSeconds = (text: string) => text.replace(/(?<=T\d\d:\d\d)(?=Z|[+-]\d)/, ':00');
const inMilliseconds = (text: string) => (text.length === 24 ? text : new Date(text).toISOString());

// Clouds write one instant with any digits of the second, or without seconds. Kept in one form, "2026-12-22T18:30:00.000Z",
// it can be compared as text. An explicit offset is refused.
export const instant = z
  .string()
  .overwrite(withSeconds)
  .check(z.iso.datetime({ abort }))
  .overwrite(inMilliseconds);
export const instantWithOffset = z
  .string()
  .overwrite(withSeconds)
  .check(z.iso.datetime({ offset: true, abort }));

// "YYYY-MM-DD", a day that the calendar has.
export const isoDate = z.iso.date({ abort });

export const integer = z.int();
export const latitude = z.number().min(-90, { abort }).max(90, { abort });
export const longitude = z.number().min(-180, { abort }).max(180, { abort });
