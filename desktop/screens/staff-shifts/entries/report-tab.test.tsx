/*
 * Checks that a report on screen is marked as outdated once other days are chosen, while the
 * answer for those days is still on its way. The first range is answered at once and the second
 * never, so the state in between holds still long enough to be looked at.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { StaffShiftReport } from '@shared/records/shifts/staff-shifts';
import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ReportTab } from './report-tab';

afterEach(cleanup);

const report: StaffShiftReport = {
  from: '2026-12-14',
  to: '2026-12-20',
  rows: [
    {
      staffUserId: 'm1',
      name: 'Ece Aydın',
      minutes: 2400,
      days: 5,
      entries: 5,
      flagged: 0,
      open: 0,
      hourlyWageKurus: 15_000,
      payKurus: 600_000,
    },
  ],
  totalMinutes: 2400,
  totalPayKurus: 600_000,
};

test("last week's pay never passes for that of the days chosen since", async () => {
  fakeBridge({
    'api:request': cloud({
      'GET /staff-shifts/report?from=2026-12-14&to=2026-12-20': report,
      'GET /staff-shifts/report?from=2026-12-21&to=2026-12-23': () => new Promise(() => {}),
    }),
  });
  const tab = {
    members: [],
    isBusy: false,
    change: vi.fn(),
    showToast: vi.fn(),
    onFilter: vi.fn(),
    revision: 0,
  };
  const days = (from: string, to: string) => <ReportTab {...tab} filter={{ from, to, staffUserId: '' }} />;
  // One row gets no total row under it, so the amount stands on screen once and `getByText` finds
  // a single match.
  const isOutdated = () => screen.getByText('₺6.000,00').closest('[aria-busy="true"]') !== null;

  const { rerender } = render(days('2026-12-14', '2026-12-20'));
  // Lets the first answer arrive and be drawn before anything is looked up.
  await act(async () => {});
  expect(isOutdated()).toBe(false);
  rerender(days('2026-12-21', '2026-12-23'));
  expect(isOutdated()).toBe(true);
});
