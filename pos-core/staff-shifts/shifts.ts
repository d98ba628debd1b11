import { minuteToClock, toMinutes } from '@shared/domain/delivery/weekdays';
import {
  addIsoDays,
  istanbulBusinessDate,
  istanbulClock,
  istanbulInstant,
} from '@shared/domain/time/istanbul';
import {
  STAFF_SHIFT_MAX_ENTRY_MS,
  type StaffShiftEntryDto,
  type StaffShiftMemberDto,
} from '@shared/records/shifts/staff-shifts';

const { compare } = new Intl.Collator('tr');

type Inside = StaffShiftMemberDto & { open: NonNullable<StaffShiftMemberDto['open']> };
const isInside = (member: StaffShiftMemberDto): member is Inside => member.open !== null;

// Who is at work comes first, the longest there on top.
export function splitMembers(members: readonly StaffShiftMemberDto[]) {
  const inside = members
    .filter(isInside)
    .sort((a, b) => Date.parse(a.open.clockInAt) - Date.parse(b.open.clockInAt));
  const outside = members.filter((member) => !isInside(member)).sort((a, b) => compare(a.name, b.name));
  return { inside, outside };
}

export type ShiftRange = { from: string; to: string };

// The seven days that end with that one.
export function defaultShiftRange(now: Date): ShiftRange {
  const to = istanbulBusinessDate(now);
  return { from: addIsoDays(to, -6), to };
}

export const rangeQuery = ({ from, to }: ShiftRange, staffUserId: string) =>
  `from=${from}&to=${to}${staffUserId && `&staffUserId=${encodeURIComponent(staffUserId)}`}`;

// A moment as staff read it on the restaurant's clock, wherever this computer thinks it is: a day and "HH:MM".
export type WallTime = { day: string; time: string };

function wallTime(instant: string | Date): WallTime {
  const { date, minutes } = istanbulClock(new Date(instant));
  return { day: date, time: minuteToClock(minutes) };
}

const instantOf = ({ day, time }: WallTime) => istanbulInstant(day, toMinutes(time)).toISOString();

export type EntryDraft = {
  staffUserId: string;
  clockIn: WallTime;
  hasOut: boolean;
  clockOut: WallTime;
  note: string;
};

export const entryDraft = (entry: StaffShiftEntryDto | null, now: Date): EntryDraft => ({
  staffUserId: entry?.staffUserId ?? '',
  clockIn: wallTime(entry?.clockInAt ?? now),
  hasOut: Boolean(entry?.clockOutAt),
  clockOut: wallTime(entry?.clockOutAt ?? now),
  note: entry?.note ?? '',
});

// Nobody works longer than a day, so the two times tell on which day a shift has ended.
export const withEndDay = (draft: EntryDraft): EntryDraft => {
  const { clockIn, clockOut } = draft;
  const day = clockOut.time < clockIn.time ? addIsoDays(clockIn.day, 1) : clockIn.day;
  return { ...draft, clockOut: { ...clockOut, day } };
};

// Null: it ends before it begins, or more than a day later.
export function entryTimes({ clockIn, hasOut, clockOut }: EntryDraft) {
  const clockInAt = instantOf(clockIn);
  if (!hasOut) return { clockInAt, clockOutAt: null };
  const clockOutAt = instantOf(clockOut);
  const spanMs = Date.parse(clockOutAt) - Date.parse(clockInAt);
  return spanMs > 0 && spanMs <= STAFF_SHIFT_MAX_ENTRY_MS ? { clockInAt, clockOutAt } : null;
}

export type EntryChanges = { clockInAt?: string; clockOutAt?: string | null; note?: string | null };

// What staff have changed of a stored entry. Whoever has clocked out since it was opened stays so.
export function entryChanges(opened: EntryDraft, draft: EntryDraft): EntryChanges {
  const times = entryTimes(draft);
  const isSame = (a: WallTime, b: WallTime) => a.day === b.day && a.time === b.time;
  const hasSameOut =
    opened.hasOut === draft.hasOut && (!draft.hasOut || isSame(opened.clockOut, draft.clockOut));
  return {
    ...(times && !isSame(opened.clockIn, draft.clockIn) && { clockInAt: times.clockInAt }),
    ...(times && !hasSameOut && { clockOutAt: times.clockOutAt }),
    ...(opened.note.trim() !== draft.note.trim() && { note: draft.note.trim() || null }),
  };
}
