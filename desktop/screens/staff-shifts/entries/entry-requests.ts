import { type EntryChanges, rangeQuery, type WallTime } from '@core/staff-shifts/shifts';
import { apiRequest } from '@screens/base/api';
import { rowsOf } from '@screens/base/cloud-read';
import { orDoneAnyway } from '@screens/base/done-anyway';
import type { Refusable } from '@screens/base/refusable';
import { type StaffShiftEntryDto, staffShiftEntryDtoSchema } from '@shared/records/shifts/staff-shifts';

const PATH = '/staff-shifts/entries';
const pathOf = ({ id }: StaffShiftEntryDto) => `${PATH}/${encodeURIComponent(id)}`;

export const shiftEntries = rowsOf(staffShiftEntryDtoSchema);

type NewEntry = { staffUserId: string; clockInAt: string; clockOutAt: string | null; note?: string };

// Sent again, one that is there already would only be refused for meeting itself.
export async function addEntry(entry: NewEntry, { day }: WallTime): Promise<Refusable> {
  const answer = await apiRequest('POST', PATH, entry);
  const ofThatDay = `${PATH}?${rangeQuery({ from: day, to: day }, entry.staffUserId)}`;
  return orDoneAnyway(answer, ofThatDay, shiftEntries, (entries) =>
    entries.some(({ clockInAt }) => Date.parse(clockInAt) === Date.parse(entry.clockInAt)),
  );
}

export const changeEntry = (entry: StaffShiftEntryDto, changes: EntryChanges) =>
  apiRequest('PATCH', pathOf(entry), changes);

// One that is gone already, by another till or by a press whose answer was lost, is deleted as well.
export async function deleteEntry(entry: StaffShiftEntryDto): Promise<Refusable> {
  const answer = await apiRequest('DELETE', pathOf(entry));
  return !answer.ok && answer.status === 404 ? { ok: true } : answer;
}
