/*
 * Adds, corrects and reports one night shift through the routes, with the refusals on the way. The
 * later numbers build on the corrected entry, so the steps depend on their order.
 */
import type { StaffShiftEntryDto, StaffShiftReport } from '@shared/records/shifts/staff-shifts';
import { expect } from 'vitest';
import { cloudTest } from '../cloud-test';
import { PRACTICE_STAFF, PRACTICE_TEAM } from '../core/accounts';
import { signInAt } from '../till';

cloudTest(
  'a night shift counts once, overlaps nothing, and is paid by the minute',
  async ({ cloud, till }) => {
    const staffUserId = PRACTICE_TEAM[0].id;
    const add = (clockInAt: string, clockOutAt: string) =>
      till.ask('POST', '/staff-shifts/entries', { staffUserId, clockInAt, clockOutAt });
    const range = 'from=2026-11-01&to=2026-11-30';

    // In Istanbul this runs from 22:00 to 06:20, which is 8 hours 20 or 500 minutes, all booked on
    // the day it began.
    const night = await add('2026-11-03T19:00:00Z', '2026-11-04T03:20:00Z');
    expect(night.body).toMatchObject({ day: '2026-11-03', minutes: 500, source: 'MANUAL' });
    // 03:00 lies before the night's end at 03:20, hence the overlap.
    expect((await add('2026-11-04T03:00:00Z', '2026-11-04T09:00:00Z')).body).toMatchObject({
      message: 'staff_shifts.overlap',
    });
    expect((await add('2026-11-05T08:00:00Z', '2099-01-01T08:00:00Z')).status).toBe(400);

    const { id } = night.body as StaffShiftEntryDto;
    const path = `/staff-shifts/entries/${id}`;
    expect((await till.ask('PATCH', path, { clockOutAt: '2026-11-04T03:00:00Z' })).body).toMatchObject({
      minutes: 480,
    });

    await till.ask('PATCH', `/staff-shifts/members/${staffUserId}`, { hourlyWageKurus: 15_000 });
    const report = async (from = till) =>
      (await from.ask('GET', `/staff-shifts/report?${range}`)).body as StaffShiftReport;
    // The corrected shift has 480 minutes, so 8 hours at 15_000 kuruş make 120_000.
    expect((await report()).rows).toMatchObject([{ minutes: 480, days: 1, payKurus: 120_000 }]);
    // Staff are never told a wage.
    expect((await report(await signInAt(cloud, PRACTICE_STAFF))).totalPayKurus).toBeNull();
  },
);
