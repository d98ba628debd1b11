/*
 * Checks the input rules for shift entries, wages and day ranges, and the text for a length of
 * time.
 */
import { listIssues } from '@shared/fields/issues';
import { expect, test } from 'vitest';
import type * as z from 'zod';
import {
  formatShiftMinutes,
  staffShiftEntryInputSchema,
  staffShiftEntryPatchInputSchema,
  staffShiftQuerySchema,
  staffWageInputSchema,
} from './staff-shifts';

const issuesOf = (record: z.ZodType, value: unknown) => {
  const { error } = record.safeParse(value);
  return error ? listIssues(error) : [];
};

const clockInAt = '2026-12-20T08:00:00+03:00';
const invalidSpan = [{ path: 'clockOutAt', message: 'staff_shifts.invalid_span' }];

// The clock-in is 05:00 UTC. Exactly 24 hours later is still accepted and one minute more is not;
// an end equal to the start spans 0 and is refused. Null means the shift is still open, so there
// is no span to judge.
test.each([
  { clockOutAt: null, issues: [] },
  { clockOutAt: '2026-12-20T17:30:00+03:00', issues: [] },
  { clockOutAt: '2026-12-21T05:00:00.000Z', issues: [] },
  { clockOutAt: '2026-12-21T05:01:00.000Z', issues: invalidSpan },
  { clockOutAt: '2026-12-20T05:00:00.000Z', issues: invalidSpan },
])('an entry from $clockOutAt back to eight in the morning', ({ clockOutAt, issues }) => {
  const entry = { staffUserId: 'ayse', clockInAt, clockOutAt };
  expect(issuesOf(staffShiftEntryInputSchema, entry)).toEqual(issues);
});

test('a change carries at least one field; one end alone is left to the cloud', () => {
  const nothing = [{ path: '', message: 'Nothing to update' }];

  expect(issuesOf(staffShiftEntryPatchInputSchema, {})).toEqual(nothing);
  // Null is a change, as it removes the note; only a missing field counts as none.
  expect(issuesOf(staffShiftEntryPatchInputSchema, { note: null })).toEqual([]);
  // This end would be refused beside the same clock-in, but alone there is nothing to compare it
  // with.
  expect(issuesOf(staffShiftEntryPatchInputSchema, { clockOutAt: clockInAt })).toEqual([]);
  expect(issuesOf(staffWageInputSchema, {})).toEqual(nothing);
  expect(issuesOf(staffWageInputSchema, { hourlyWageKurus: null })).toEqual([]);
});

test('a range of days runs forwards', () => {
  expect(issuesOf(staffShiftQuerySchema, { from: '2026-12-20', to: '2026-12-20' })).toEqual([]);
  expect(issuesOf(staffShiftQuerySchema, { from: '2026-12-21', to: '2026-12-20' })).toEqual([
    { path: '', message: 'staff_shifts.invalid_range' },
  ]);
  // As text, "2026-1-5" sorts after "2026-01-01", so the range check would add a second issue if
  // the failed pattern did not abort first.
  expect(issuesOf(staffShiftQuerySchema, { from: '2026-1-5', to: '2026-01-01' })).toMatchObject([
    { path: 'from' },
  ]);
});

test.each([
  { minutes: 0, text: '0 dk' },
  { minutes: 45, text: '45 dk' },
  { minutes: 60, text: '1 sa' },
  { minutes: 125, text: '2 sa 5 dk' },
])('$minutes minutes are $text', ({ minutes, text }) => {
  expect(formatShiftMinutes(minutes)).toBe(text);
});
