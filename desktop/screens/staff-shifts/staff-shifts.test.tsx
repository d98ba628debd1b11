/*
 * Runs the whole screen against a fake bridge and checks what staff are told when part of the
 * cloud can't be reached. `open` renders it with one member at work and lets the member list be
 * read a given number of times before further reads are lost. The tests differ in that number and
 * in the answers they swap in afterwards.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import type { ServerResult } from '@shared/device/server-result';
import type { StaffShiftEntryDto, StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import StaffShifts from './staff-shifts';

afterEach(cleanup);
afterEach(() => vi.useRealTimers());

const clockInAt = '2026-12-22T06:00:00.000Z';
const ece: StaffShiftMemberDto = {
  id: 'm1',
  name: 'Ece Aydın',
  role: 'STAFF',
  hasClockPin: true,
  hourlyWageKurus: null,
  open: { entryId: 'e1', clockInAt },
};
/**
 * Serves both as the answer to a clock-out and as the one readable row of the entries list.
 */
const entry: StaffShiftEntryDto = {
  id: 'e1',
  staffUserId: 'm1',
  staffName: 'Ece Aydın',
  clockInAt,
  clockOutAt: '2026-12-22T14:00:00.000Z',
  source: 'MANUAL',
  note: null,
  autoClosed: false,
  editedByName: null,
  day: '2026-12-22',
  minutes: 480,
};

/**
 * Status 0 stands for a request that got no answer at all.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
/**
 * The async `act` lets the requests started by the click settle before the test goes on.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

let service: ReturnType<typeof fakeBridge>;

// Its first list of members is there as long as `reads` lasts.
async function open(reads: number) {
  // Only `Date` is faked, so timers keep running. The fixed day matters for the entries path
  // below, whose range is the seven days that end on it.
  vi.useFakeTimers({ now: Date.parse('2026-12-22T15:00:00.000Z'), toFake: ['Date'] });
  let left = reads;
  service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /staff-shifts/members': () => (left-- > 0 ? { ok: true, status: 200, body: [ece] } : LOST),
      'GET /staff-shifts/entries?from=2026-12-16&to=2026-12-22': [entry, { id: 'unreadable' }],
      'POST /staff-shifts/members/m1/clock': entry,
    }),
  });
  // The screen's bar buttons are put into slots found by id, so these have to be in the document
  // for `press` to reach them.
  await act(async () =>
    render(
      <>
        <div id={TOP_BAR_SLOT_ID.tabs} />
        <div id={TOP_BAR_SLOT_ID.actions} />
        <StaffShifts onOpenAccounting={() => {}} />
      </>,
    ),
  );
}

test('who has clocked out while the list could not be read again does not seem to be at work without a word', async () => {
  await open(1);
  // The clocking works and the read that follows it is lost. The text takes its time from the
  // entry, 14:00 UTC, which is 17:00 here, and the error has to stand beside the old list.
  await press('Elle çıkış yap · Ece Aydın');
  expect(screen.getByText('Ece Aydın çıkış yaptı · 17:00')).toBeTruthy();
  expect(screen.getByRole('alert').textContent).toContain('Sunucuya ulaşılamadı');
});

test('who has clocked out is told so also when the answer was lost', async () => {
  await open(1);
  service.answer({
    'api:request': cloud({
      'GET /staff-shifts/members': [{ ...ece, open: null }],
      'POST /staff-shifts/members/m1/clock': () => LOST,
    }),
  });
  // No entry comes back, but the list read afterwards shows no open shift. The time told is the
  // faked present, 15:00 UTC or 18:00 here.
  await press('Elle çıkış yap · Ece Aydın');
  expect(screen.getByText('Ece Aydın çıkış yaptı · 18:00')).toBeTruthy();
});

test('shifts are there also when the members can not be read', async () => {
  await open(0);
  expect(screen.getByRole('alert')).toBeTruthy();
  // The entries answer also holds a row that can't be read, and it must not take the good one down
  // with it.
  await press('Kayıtlar');
  expect(screen.getByRole('cell', { name: 'Ece Aydın' })).toBeTruthy();
});
