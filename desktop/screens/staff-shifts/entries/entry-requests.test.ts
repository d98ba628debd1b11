/*
 * Checks that adding and deleting an entry count as done when the cloud has done the work but its
 * answer doesn't say so.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { StaffShiftEntryDto } from '@shared/records/shifts/staff-shifts';
import { expect, test } from 'vitest';
import { addEntry, deleteEntry } from './entry-requests';

/**
 * Written without milliseconds, unlike the times sent below, so a match has to compare instants
 * and not text.
 */
const entry: StaffShiftEntryDto = {
  id: 'e1',
  staffUserId: 'm1',
  staffName: 'Ece Aydın',
  clockInAt: '2026-12-22T06:00:00Z',
  clockOutAt: null,
  source: 'MANUAL',
  note: null,
  autoClosed: false,
  editedByName: null,
  day: '2026-12-22',
  minutes: 0,
};

test('an entry counts as written or deleted when only the answer was lost', async () => {
  fakeBridge({
    'api:request': cloud({
      'POST /staff-shifts/entries': () => ({ ok: false, status: 0, body: null }),
      'GET /staff-shifts/entries?from=2026-12-22&to=2026-12-22&staffUserId=m1': [entry],
      'DELETE /staff-shifts/entries/e1': () => ({
        ok: false,
        status: 404,
        body: { message: 'staff_shifts.entry_not_found' },
      }),
    }),
  });
  // The day, not the time of 09:00, decides which entries are looked through.
  const written = (clockInAt: string) =>
    addEntry({ staffUserId: 'm1', clockInAt, clockOutAt: null }, { day: '2026-12-22', time: '09:00' });

  // 06:00 is found in that day's list and counts as written. 06:01 isn't there, so the failure
  // stands.
  expect(await written('2026-12-22T06:00:00.000Z')).toMatchObject({ ok: true });
  expect(await written('2026-12-22T06:01:00.000Z')).toMatchObject({ ok: false });
  expect(await deleteEntry(entry)).toEqual({ ok: true });
});
