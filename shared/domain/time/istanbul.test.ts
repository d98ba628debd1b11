/*
 * Checks conversions between UTC instants and Istanbul dates, weekdays and minutes in both
 * directions, then date arithmetic and business days. Instants carry their own offset, so the
 * computer's time zone doesn't matter. Rows from 2015 and 2016 include times two hours from UTC,
 * which a fixed three would get wrong.
 */
import { expect, test } from 'vitest';
import {
  addIsoDays,
  businessDateAt,
  isoDateWeekday,
  istanbulClock,
  istanbulDaysBetween,
  istanbulInstant,
  parseIsoDate,
} from './istanbul';

const at = (iso: string) => new Date(iso);

// 21:30Z is 23:30 the same day at 120 minutes, in January 2016, but 00:30 the next day at 180, in
// July.
test.each([
  { utc: '2026-12-31T20:59:59Z', clock: { date: '2026-12-31', weekday: 'thu', minutes: 1439 } },
  { utc: '2026-12-31T21:00:00Z', clock: { date: '2027-01-01', weekday: 'fri', minutes: 0 } },
  { utc: '2016-01-15T21:30:00Z', clock: { date: '2016-01-15', weekday: 'fri', minutes: 1410 } },
  { utc: '2016-07-15T21:30:00Z', clock: { date: '2016-07-16', weekday: 'sat', minutes: 30 } },
])('at $utc Istanbul reads $clock', ({ utc, clock }) => {
  expect(istanbulClock(at(utc))).toEqual(clock);
});

// 02:30 needs the second look at the offset: read as UTC it gives 180 and a guess of 23:30Z the
// day before, where 120 still holds, hence 00:30Z.
test.each([
  { date: '2026-05-10', minutes: 0, utc: '2026-05-09T21:00:00.000Z' },
  { date: '2026-05-10', minutes: 1440, utc: '2026-05-10T21:00:00.000Z' },
  // Summer time began on 27 March 2016 at 03:00 and never ended.
  { date: '2016-03-27', minutes: 2 * 60 + 30, utc: '2016-03-27T00:30:00.000Z' },
  { date: '2016-03-27', minutes: 4 * 60 + 30, utc: '2016-03-27T01:30:00.000Z' },
  { date: '2015-11-08', minutes: 5 * 60, utc: '2015-11-08T03:00:00.000Z' },
])('$date and $minutes minutes in Istanbul are $utc', ({ date, minutes, utc }) => {
  expect(istanbulInstant(date, minutes).toISOString()).toBe(utc);
});

// The first two fail on their shape, the rest because they roll over: 2026-05-00 would become 30
// April.
test.each([
  ['2026-2-01', 'expected YYYY-MM-DD, got: 2026-2-01'],
  ['2026-02-01T00:00', 'expected YYYY-MM-DD, got: 2026-02-01T00:00'],
  ['2026-02-29', 'not a calendar date: 2026-02-29'],
  ['2026-13-01', 'not a calendar date: 2026-13-01'],
  ['2026-05-00', 'not a calendar date: 2026-05-00'],
])('%s is no date', (text, message) => {
  expect(() => parseIsoDate(text)).toThrow(new RangeError(message));
});

test('days are counted over months, leap days and midnights', () => {
  expect(parseIsoDate('2028-02-29')).toEqual({ y: 2028, m: 2, d: 29 });
  expect(addIsoDays('2026-12-31', 1)).toBe('2027-01-01');
  expect(addIsoDays('2026-03-01', -1)).toBe('2026-02-28');
  expect(isoDateWeekday('2026-12-21')).toBe('mon');

  // Istanbul reads 23:59 on the 9th and 00:01 on the 10th.
  const [beforeMidnight, afterMidnight] = [at('2026-05-09T20:59:00Z'), at('2026-05-09T21:01:00Z')];
  expect(istanbulDaysBetween(beforeMidnight, afterMidnight)).toBe(1);
  expect(istanbulDaysBetween(afterMidnight, beforeMidnight)).toBe(-1);
  expect(istanbulDaysBetween(afterMidnight, at('2026-05-10T20:59:00Z'))).toBe(0);
});

// 04:59 is minute 299, below 5 * 60. Start hours 24, 4.5 and undefined count as 0, and no minute
// is below that.
test.each([
  { startHour: 5, clock: '04:59', businessDate: '2026-05-09' },
  { startHour: 5, clock: '05:00', businessDate: '2026-05-10' },
  { startHour: 24, clock: '00:00', businessDate: '2026-05-10' },
  { startHour: 4.5, clock: '00:00', businessDate: '2026-05-10' },
  { startHour: undefined, clock: '00:00', businessDate: '2026-05-10' },
])('a day that starts at $startHour: $clock on the 10th belongs to $businessDate', (sale) => {
  expect(businessDateAt(at(`2026-05-10T${sale.clock}+03:00`), sale.startHour)).toBe(sale.businessDate);
});
