/*
 * Follows shifts from the member list to the changes that are sent. Most cases share one fixed
 * moment, 21:30 UTC, which is already 00:30 of the next day in İstanbul, so a slip into UTC would
 * show as a wrong day.
 */
import type { StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import { expect, test } from 'vitest';
import {
  defaultShiftRange,
  entryChanges,
  entryDraft,
  entryTimes,
  rangeQuery,
  splitMembers,
  withEndDay,
} from './shifts';

const member = (name: string, clockInAt?: string): StaffShiftMemberDto => ({
  id: name,
  name,
  role: 'STAFF',
  hasClockPin: true,
  hourlyWageKurus: null,
  open: clockInAt ? { entryId: name, clockInAt } : null,
});

test('who has been there longest comes first, the others in Turkish order', () => {
  // Ali's 09:00 at +03:00 is 06:00 UTC, half an hour after Emre's 05:30. Among the others, Turkish
  // puts every C before Ç.
  const { inside, outside } = splitMembers([
    member('Derya'),
    member('Çağla'),
    member('Ali', '2026-12-23T09:00:00+03:00'),
    member('Cansu'),
    member('Emre', '2026-12-23T05:30:00Z'),
  ]);
  expect([inside, outside].map((members) => members.map(({ name }) => name))).toEqual([
    ['Emre', 'Ali'],
    ['Cansu', 'Çağla', 'Derya'],
  ]);
});

// Past midnight in İstanbul, still the day before elsewhere.
const NOW = new Date('2026-12-22T21:30:00Z');

test('the range is the last seven days of the restaurant', () => {
  // Both ends count: the 17th to the 23rd is seven days. An empty id leaves its parameter out.
  expect(rangeQuery(defaultShiftRange(NOW), '')).toBe('from=2026-12-17&to=2026-12-23');
  expect(rangeQuery({ from: 'a', to: 'b' }, 'x')).toBe('from=a&to=b&staffUserId=x');
});

test('times are typed by the clock of the restaurant', () => {
  const draft = entryDraft(null, NOW);
  expect(draft).toMatchObject({ clockIn: { day: '2026-12-23', time: '00:30' }, hasOut: false });

  const night = { ...draft, hasOut: true, clockIn: { day: '2026-12-22', time: '22:00' } };
  // İstanbul is three hours ahead of UTC, so 22:00 becomes 19:00 and 06:00 becomes 03:00.
  expect(entryTimes({ ...night, clockOut: { day: '2026-12-23', time: '06:00' } })).toEqual({
    clockInAt: '2026-12-22T19:00:00.000Z',
    clockOutAt: '2026-12-23T03:00:00.000Z',
  });
  expect(entryTimes({ ...night, clockOut: { day: '2026-12-22', time: '06:00' } })).toBeNull();
  // A shift of no length is refused as well.
  expect(entryTimes({ ...night, clockOut: night.clockIn })).toBeNull();
  // Exactly 24 hours still fits; one minute more does not.
  expect(entryTimes({ ...night, clockOut: { day: '2026-12-23', time: '22:00' } })).not.toBeNull();
  expect(entryTimes({ ...night, clockOut: { day: '2026-12-23', time: '22:01' } })).toBeNull();
});

test.each([
  ['09:00', '17:00', '2026-12-22'],
  ['18:00', '02:00', '2026-12-23'],
])("yesterday's shift from %s to %s ends on %s", (from, to, day) => {
  const clockIn = { day: '2026-12-22', time: from };
  // The draft starts with an end on the 24th, which neither row expects: the day is worked out
  // from the two times alone. 02:00 is earlier than 18:00, so that shift ends a day later.
  const draft = { ...entryDraft(null, NOW), clockIn, clockOut: { day: '2026-12-24', time: to } };
  expect(withEndDay(draft).clockOut).toEqual({ day, time: to });
});

test('whoever has clocked out meanwhile is not sent back to work by a corrected beginning', () => {
  const opened = entryDraft(null, NOW);
  const edited = { ...opened, clockIn: { day: '2026-12-22', time: '22:00' }, note: ' ' };
  // Neither draft has an end, so clockOutAt is left out; a null there would mean taking the end
  // away. The blank note equals the empty one once trimmed.
  expect(entryChanges(opened, edited)).toEqual({ clockInAt: '2026-12-22T19:00:00.000Z' });
  // Here the end was there and has been removed, so null is sent. The beginning is the same in
  // both and stays out.
  expect(entryChanges({ ...edited, hasOut: true, note: 'Gece' }, edited)).toEqual({
    clockOutAt: null,
    note: null,
  });
});
