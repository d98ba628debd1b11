/*
 * Drives the clock dialog through a fake bridge whose cloud answers are scripted for each test.
 * The tests pick a name, type a PIN and check what onDone hears, what was sent and what the list
 * shows afterwards. They dwell on the awkward orders of events: a refused PIN, a lost answer, a
 * slow or changed list, and an attempt to close halfway.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import type { StaffShiftEntryDto, StaffShiftMemberDto } from '@shared/records/shifts/staff-shifts';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { ClockDialog } from './clock-dialog';

afterEach(cleanup);

/**
 * A null open stands for somebody who is not at work, which makes the dialog offer clocking in.
 */
const member = (id: string, name: string, open: StaffShiftMemberDto['open']): StaffShiftMemberDto => ({
  id,
  name,
  role: 'STAFF',
  hasClockPin: true,
  hourlyWageKurus: null,
  open,
});
/**
 * Shown as 09:07 in the list, three hours ahead of the UTC time here.
 */
const atWork = member('m1', 'Ece Aydın', { entryId: 'e1', clockInAt: '2026-03-05T06:07:00.000Z' });

/**
 * From 06:07 to 14:07 makes the 480 minutes. The start equals the one in atWork, so both tell of
 * the same shift.
 */
const entry: StaffShiftEntryDto = {
  id: 'e1',
  staffUserId: 'm1',
  staffName: 'Ece Aydın',
  clockInAt: '2026-03-05T06:07:00.000Z',
  clockOutAt: '2026-03-05T14:07:00.000Z',
  source: 'DESKTOP',
  note: null,
  autoClosed: false,
  editedByName: null,
  day: '2026-03-05',
  minutes: 480,
};

/**
 * The async act lets the first read of the members settle, so a test can look at the list right
 * away.
 */
const open = (onDone = vi.fn(), onClose = () => {}) =>
  act(async () => render(<ClockDialog onClose={onClose} onDone={onDone} />));

/**
 * Keys go to whatever has the focus, so this works only if the pad has taken it without a click.
 * The empty act at the end lets the answer of the punch come through.
 */
async function enterPin() {
  for (const key of ['1', '2', '3', '4', 'Enter'])
    fireEvent.keyDown(document.activeElement as Element, { key });
  await act(async () => {});
}

test('a waiter clocks out at the second attempt, also while the list of staff is slow', async () => {
  // The second row lacks all but its id and has to be dropped, which leaves two names in the list.
  // Can has no clock PIN and so gets a hint in place of the pad.
  const members = [atWork, { id: 'broken' }, { ...member('m2', 'Can', null), hasClockPin: false }];
  // Just the first read is answered. The reread after the refused PIN finds this array empty and
  // gets a promise that never settles, yet the second attempt has to go through.
  const lists: (ServerResult | Promise<ServerResult>)[] = [{ ok: true, status: 200, body: members }];
  const answers: ServerResult[] = [
    { ok: false, status: 403, body: { message: 'staff_shifts.pin_invalid' } },
    { ok: true, status: 201, body: entry },
  ];
  const service = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Kasa', role: 'STAFF', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /staff-shifts/members': () => (lists.shift() ?? new Promise(() => {})) as ServerResult,
      'POST /staff-shifts/punch': () => answers.shift() as ServerResult,
    }),
  });
  const onDone = vi.fn();
  await open(onDone);
  expect(screen.getAllByRole('listitem').map(({ textContent }) => textContent)).toEqual([
    'Ece Aydınİçeride · 09:07',
    'CanDışarıda',
  ]);

  // Without a PIN there is nothing to type, but the way back to the list must stay open.
  fireEvent.click(screen.getByText('Can'));
  screen.getByText(/PIN tanımlı değil/);
  fireEvent.click(screen.getByRole('button', { name: 'Geri' }));

  fireEvent.click(screen.getByText('Ece Aydın'));
  screen.getByText('Çıkış için PIN');
  await enterPin();
  // The refusal has to empty the pad too: 0/6 shows that the next four digits start afresh and
  // aren't added to the old ones.
  expect(screen.getByRole('alert').textContent).toBe('PIN yanlış.');
  screen.getByText('0/6');
  expect(onDone).not.toHaveBeenCalled();

  await enterPin();
  expect(onDone).toHaveBeenCalledExactlyOnceWith(entry, 'out');
  // Both attempts must carry the same action and PIN. The arguments of a request are method, path
  // and body, hence the index 2.
  const punches = service.asked.filter(({ args }) => args[0] === 'POST').map(({ args }) => args[2]);
  expect(punches).toEqual(
    Array(2).fill({
      staffUserId: 'm1',
      action: 'out',
      pin: '1234',
      deviceId: expect.stringMatching(/^device-/),
    }),
  );
});

test('who has clocked in by a press whose answer was lost is told so', async () => {
  let ece = member('m1', 'Ece Aydın', null);
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Kasa', role: 'STAFF', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /staff-shifts/members': () => ({ ok: true, status: 200, body: [ece] }),
      'POST /staff-shifts/punch': () => {
        // The cloud books the shift before the answer gets lost, so the next read of the members
        // finds Ece at work. Status 0 is how an unanswered request looks here.
        ece = atWork;
        return { ok: false, status: 0, body: null };
      },
    }),
  });
  const onDone = vi.fn();
  await open(onDone);
  fireEvent.click(screen.getByText('Ece Aydın'));
  await enterPin();
  // The start comes from the members list and not from an answer to the punch, which is why the
  // result holds three fields and no end.
  const { clockInAt } = entry;
  expect(onDone.mock.calls).toEqual([[{ staffName: 'Ece Aydın', clockInAt, clockOutAt: null }, 'in']]);
});

test('nobody leaves before their PIN is answered, and after a refusal the list shows who is here by now', async () => {
  let members = [atWork];
  // Replaced by the resolver once the punch is sent, so the test decides when the cloud answers.
  let answer = (_: ServerResult) => {};
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Kasa', role: 'STAFF', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /staff-shifts/members': () => ({ ok: true, status: 200, body: members }),
      'POST /staff-shifts/punch': () => new Promise<ServerResult>((resolve) => (answer = resolve)),
    }),
  });
  const onClose = vi.fn();
  await open(undefined, onClose);
  fireEvent.click(screen.getByText('Ece Aydın'));
  await enterPin();
  const pressEscape = () => fireEvent.keyDown(document.activeElement as Element, { key: 'Escape' });
  pressEscape();
  expect(screen.getByRole<HTMLButtonElement>('button', { name: 'Geri' }).disabled).toBe(true);
  expect(onClose).not.toHaveBeenCalled();
  // Changed while the punch is still open. The reread that follows the refusal has to pick this
  // up, or the list would go on showing Ece at work.
  members = [member('m1', 'Ece Aydın', null)];
  await act(async () => answer({ ok: false, status: 403, body: { message: 'staff_shifts.pin_invalid' } }));
  screen.getByText('PIN yanlış.');
  // The same key that did nothing during the punch closes now. As onClose is a mock, the dialog
  // stays mounted and the list can still be checked.
  pressEscape();
  expect(onClose).toHaveBeenCalledOnce();
  fireEvent.click(screen.getByRole('button', { name: 'Geri' }));
  screen.getByText('Dışarıda');
});

test('who came at another till a minute ago is asked to clock out, also before the cloud answers', async () => {
  let answer: unknown = { ok: true, status: 200, body: [member('m1', 'Ece Aydın', null)] };
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Kasa', role: 'STAFF', restaurantId: 'r1' }),
    'api:request': cloud({ 'GET /staff-shifts/members': () => answer as ServerResult }),
  });
  await open();
  screen.getByText('Dışarıda');
  cleanup();
  // Lets one turn of the event loop pass between closing and opening again.
  await new Promise((resolve) => setTimeout(resolve));

  let arrive = (_: ServerResult) => {};
  answer = new Promise<ServerResult>((resolve) => (arrive = resolve));
  await open();
  // The first opening read Ece as out. While the second read hangs, that old row must not appear,
  // since picking it would ask for a clock-in.
  expect(screen.queryByText('Ece Aydın')).toBeNull();
  await act(async () => arrive({ ok: true, status: 200, body: [atWork] }));
  fireEvent.click(screen.getByText('Ece Aydın'));
  screen.getByText('Çıkış için PIN');
});

// An empty array is a proper answer and gets the text for no staff. An object in place of the
// array counts as a server error, and neither may render a list.
test.each([
  { what: 'no staff', body: [], text: 'Personel yok.' },
  { what: 'no list', body: { members: [] }, text: 'Sunucu hatası — lütfen tekrar deneyin' },
])('the cloud answers with $what', async ({ body, text }) => {
  fakeBridge({ 'api:request': cloud({ 'GET /staff-shifts/members': body }) });
  await open();
  screen.getByText(text);
  expect(screen.queryByRole('list')).toBeNull();
});
