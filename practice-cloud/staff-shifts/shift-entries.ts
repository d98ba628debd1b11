/*
 * Registers the routes that list, add, correct and delete shift entries, and the report that sums
 * them up per staff member. The entries live in the shift book of the restaurant. Adding and
 * correcting both pass through check before anything is stored. List and report share inRange,
 * which validates the query, filters by day and works out the minutes anew, so a shift that is
 * still open counts up to the moment of asking.
 */
import { newId } from '@shared/domain/ids/new-id';
import { istanbulBusinessDate, istanbulDaysBetween, istanbulInstant } from '@shared/domain/time/istanbul';
import {
  type StaffShiftEntryDto,
  type StaffShiftReport,
  staffShiftEntryInputSchema,
  staffShiftEntryPatchInputSchema,
  staffShiftQuerySchema,
} from '@shared/records/shifts/staff-shifts';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import type { Restaurant } from '../core/restaurant';
import { shiftBook } from './shift-book';

const MS_PER_MINUTE = 60_000;
const RANGE_DAYS_MAX = 92;

type ById = { Params: { id: string } };
type Times = Pick<StaffShiftEntryDto, 'clockInAt' | 'clockOutAt'>;

// Whoever is still there has worked until now.
const endOf = ({ clockOutAt }: Times) => (clockOutAt ? Date.parse(clockOutAt) : Date.now());

/**
 * Whole minutes only: 500 minutes and 59 seconds count as 500. An end before the start gives 0,
 * not a negative number.
 */
export const minutesOf = (entry: Times) =>
  Math.max(0, Math.floor((endOf(entry) - Date.parse(entry.clockInAt)) / MS_PER_MINUTE));

// Entries that are written or corrected by hand, and what they add up to.
export function openShiftEntries({ app, accounts, enter }: Core) {
  const entriesOf = (restaurant: Restaurant) => shiftBook(restaurant).entries;

  // Hands out the stored object itself, so callers can change it in place or find its position in
  // the list.
  function entryOf(restaurant: Restaurant, entryId: string): StaffShiftEntryDto {
    const entry = entriesOf(restaurant).find(({ id }) => id === entryId);
    if (!entry) throw new CloudError(404, 'staff_shifts.entry_not_found');
    return entry;
  }

  // Refuses times in the future and shifts that overlap another of the same person. It stores
  // nothing, so it can be run on a draft.
  function check(restaurant: Restaurant, entry: StaffShiftEntryDto) {
    const { id, staffUserId, clockInAt, clockOutAt } = entry;
    if (Date.parse(clockInAt) > Date.now() || (clockOutAt && Date.parse(clockOutAt) > Date.now())) {
      throw new CloudError(409, 'staff_shifts.future');
    }
    // The entry's own id is skipped, or a correction would collide with its stored self. Both
    // comparisons are strict: a shift that starts at 03:20 may follow one that ends at 03:20.
    const meets = (other: StaffShiftEntryDto) =>
      other.id !== id &&
      other.staffUserId === staffUserId &&
      Date.parse(other.clockInAt) < endOf(entry) &&
      Date.parse(clockInAt) < endOf(other);
    if (entriesOf(restaurant).some(meets)) throw new CloudError(409, 'staff_shifts.overlap');
  }

  function inRange(restaurant: Restaurant, query: unknown) {
    const parsed = staffShiftQuerySchema.safeParse(query);
    if (!parsed.success) throw new CloudError(400, 'staff_shifts.invalid_range');
    const { from, to, staffUserId } = parsed.data;
    // Both ends belong to the range, so a difference of 91 days is a range of 92 and passes, while
    // 92 is refused.
    if (istanbulDaysBetween(istanbulInstant(from, 0), istanbulInstant(to, 0)) >= RANGE_DAYS_MAX) {
      throw new CloudError(400, 'staff_shifts.range_too_long');
    }
    // Days are compared as text, which works for the form 2026-11-03. A night shift belongs wholly
    // to the day it began. The entries are copied, so the fresh minutes do not touch the book.
    const entries = entriesOf(restaurant)
      .filter(
        ({ day, staffUserId: own }) => day >= from && day <= to && (!staffUserId || own === staffUserId),
      )
      .map((entry) => ({ ...entry, minutes: minutesOf(entry) }))
      .sort((a, b) => b.clockInAt.localeCompare(a.clockInAt));
    return { from, to, entries };
  }

  app.get('/staff-shifts/entries', async (request) => {
    return inRange(enter(request).restaurant, request.query).entries;
  });

  app.post('/staff-shifts/entries', async (request) => {
    const { restaurant } = enter(request);
    // The note is taken out so that a missing or empty one is stored as null.
    const { note = null, ...input } = staffShiftEntryInputSchema.parse(request.body);
    const member = accounts.accounts.find(({ id }) => id === input.staffUserId);
    if (!member) throw new CloudError(404, 'staff_shifts.member_not_found');
    const entry: StaffShiftEntryDto = {
      id: newId(),
      ...input,
      staffName: member.name,
      source: 'MANUAL',
      note: note || null,
      autoClosed: false,
      editedByName: null,
      day: istanbulBusinessDate(new Date(input.clockInAt)),
      minutes: minutesOf(input),
    };
    check(restaurant, entry);
    entriesOf(restaurant).push(entry);
    return entry;
  });

  app.patch<ById>('/staff-shifts/entries/:id', async (request) => {
    const { restaurant, user } = enter(request);
    const entry = entryOf(restaurant, request.params.id);
    // Corrections go into a copy first. If check throws, the stored entry is still as it was.
    const changed = {
      ...entry,
      ...staffShiftEntryPatchInputSchema.parse(request.body),
      editedByName: user.name,
      autoClosed: false,
    };
    check(restaurant, changed);
    // The start may have moved to another day, so the day is worked out again with the minutes.
    const day = istanbulBusinessDate(new Date(changed.clockInAt));
    return Object.assign(entry, changed, { day, minutes: minutesOf(changed) });
  });

  app.delete<ById>('/staff-shifts/entries/:id', async (request) => {
    const { restaurant } = enter(request);
    const entries = entriesOf(restaurant);
    // entryOf throws for an unknown id, so indexOf cannot give -1, with which splice would remove
    // the last entry.
    entries.splice(entries.indexOf(entryOf(restaurant, request.params.id)), 1);
    return {};
  });

  app.get('/staff-shifts/report', async (request): Promise<StaffShiftReport> => {
    const { restaurant, user } = enter(request);
    const { from, to, entries } = inRange(restaurant, request.query);
    // Anyone but the owner gets an empty map, so each wage and pay below turns out null without a
    // branch of its own.
    const wages = user.role === 'OWNER' ? shiftBook(restaurant).hourlyWagesKurus : new Map<string, number>();
    // Two shifts on one day count as one in days but two in entries. Pay is rounded once, on the
    // summed minutes.
    const rows = [...groupBy(entries, ({ staffUserId }) => staffUserId)].map(([staffUserId, own]) => {
      const minutes = own.reduce((sum, entry) => sum + entry.minutes, 0);
      const hourlyWageKurus = wages.get(staffUserId) ?? null;
      return {
        staffUserId,
        name: own[0]?.staffName ?? '',
        minutes,
        days: new Set(own.map(({ day }) => day)).size,
        entries: own.length,
        flagged: own.filter(({ autoClosed }) => autoClosed).length,
        open: own.filter(({ clockOutAt }) => clockOutAt === null).length,
        hourlyWageKurus,
        payKurus: hourlyWageKurus === null ? null : Math.round((hourlyWageKurus * minutes) / 60),
      };
    });
    // Rows without a wage drop out here. If none has one, the total is null, which is not the same
    // as 0.
    const pays = rows.flatMap(({ payKurus }) => payKurus ?? []);
    return {
      from,
      to,
      rows,
      totalMinutes: rows.reduce((sum, { minutes }) => sum + minutes, 0),
      totalPayKurus: pays.length > 0 ? pays.reduce((sum, kurus) => sum + kurus, 0) : null,
    };
  });
}
