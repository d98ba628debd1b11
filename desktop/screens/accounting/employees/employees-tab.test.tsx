/*
 * Tests the employees tab as its user meets it, through button names and visible text in Turkish,
 * with the device bridge and the cloud replaced by fakes. A small parent component holds the list
 * and the open state of the add dialog, as the tab itself keeps neither. The tests cover deleting,
 * the draft of a new card, what a save sends, and a statement that fails to load.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { usePress } from '@screens/kit/use-press';
import type { ServerResult } from '@shared/device/server-result';
import type { EmployeeDto } from '@shared/records/accounting/employees';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { afterEach, expect, test } from 'vitest';
import { EmployeesTab, type EmployeesTabProps } from './employees-tab';

afterEach(cleanup);

/**
 * Five days at 120,000 kuruş make the 600,000 of the month; the statement test relies on these
 * numbers.
 */
const okan: EmployeeDto = {
  id: '019b3f60-5a00-7a10-8c00-0000000000e1',
  name: 'Okan Bulut',
  position: 'Komi',
  phone: null,
  payType: 'DAILY',
  dailyWageKurus: 120_000,
  monthlySalaryKurus: 0,
  sgk: false,
  startedOn: null,
  active: true,
  monthCostKurus: 600_000,
  workedDays: 5,
  createdAt: '2026-01-05T08:00:00.000Z',
  staffUserId: null,
  courierId: null,
  source: 'MANUAL',
  hourlyWageKurus: null,
  shiftMinutes: 0,
};
const path = `/employees/${okan.id}`;

type Answers = Parameters<typeof cloud>[0];

// The screen around it reads the list again when the tab asks for it.
function Around({ read, ...props }: Partial<EmployeesTabProps> & { read: () => EmployeeDto[] }) {
  // The function is handed over uncalled, so React calls it for the first list. Later lists come
  // from onReload, which calls it again and thus sees what a test has changed since.
  const [employees, setEmployees] = useState(read);
  const [addOpen, setAddOpen] = useState(false);
  return (
    <EmployeesTab
      employees={employees}
      totalKurus={null}
      errorKey={null}
      isOwner
      pending={false}
      month="2026-12"
      periodControl={
        <button type="button" onClick={() => setAddOpen(true)}>
          Yeni
        </button>
      }
      addOpen={addOpen}
      onOpenAdd={() => setAddOpen(true)}
      onCloseAdd={() => setAddOpen(false)}
      onSubmitEmployee={async () => false}
      wasAdded={async () => false}
      onOpenShiftCard={() => {}}
      onToggleEmployee={() => {}}
      onReload={async () => setEmployees(read())}
      presses={usePress()}
      {...props}
    />
  );
}

/**
 * Answers given by a test come after the defaults and replace those with the same key. Rendering
 * inside an awaited act lets the first reads settle before the test looks at the screen.
 */
async function open(answers: Answers, props: Parameters<typeof Around>[0] = { read: () => [okan] }) {
  const statement = {
    employee: okan,
    from: '2026-12-01',
    to: '2026-12-31',
    totalKurus: 600_000,
    workedDays: 5,
  };
  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /staff-shifts/members': [],
      [`GET ${path}/statement?from=2026-12-01&to=2026-12-31`]: { ...statement, rows: [] },
      ...answers,
    }),
  });
  await act(async () => render(<Around {...props} />));
}

/**
 * The awaited act also waits for promises that the click sets off, such as a save followed by a
 * reload.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByRole('button', { name })));

test('a card with payments stays, and one whose deletion went unanswered goes with its question', async () => {
  let cards = [okan];
  const answers: ServerResult[] = [
    { ok: false, status: 409, body: { message: 'preaccounting.employee_has_payments' } },
    { ok: false, status: 0, body: null },
  ];
  await open(
    {
      [`DELETE ${path}`]: () => {
        // With one answer left this is the second try: the card goes although the answer, status
        // 0, says nothing of it. On the first try two are left, so the card stays.
        if (answers.length === 1) cards = [];
        return answers.shift()!;
      },
    },
    { read: () => cards },
  );
  await press('Kartı sil · Okan Bulut');
  await press('Sil');
  expect(screen.getByRole('dialog').textContent).toContain('Bu kişiye ödeme yazılmış');
  await press('Sil');
  // The dialog closes because the list read again no longer holds the card, not because the
  // deletion was confirmed.
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(screen.getByText('Personel kaydı yok')).toBeTruthy();
});

test('what was typed for a new card outlives its dialog, until the card is saved', async () => {
  let isSaved = false;
  await open({}, { read: () => [okan], onSubmitEmployee: async () => isSaved });
  const name = () => screen.getByRole<HTMLInputElement>('textbox', { name: 'Ad Soyad' });
  await press('Yeni');
  fireEvent.change(name(), { target: { value: 'Ayşe' } });
  await press('Maaşlı');
  await press('Vazgeç');
  await press('Yeni');
  // This save is refused, so the dialog stays open with the name in it.
  await press('Kaydet');
  expect(name().value).toBe('Ayşe');
  isSaved = true;
  await press('Kaydet');
  await press('Yeni');
  expect(name().value).toBe('');
  // The name is cleared for the next card, but the pay type of the saved one is carried over.
  expect(screen.getByRole('button', { name: 'Maaşlı' }).getAttribute('aria-pressed')).toBe('true');
});

test('saving a card sends only what was changed on it', async () => {
  const sent: unknown[] = [];
  await open({
    [`PATCH ${path}`]: (body) => {
      sent.push(body);
      return { ok: true, status: 200, body: okan };
    },
  });
  await press('Ekstre · Okan Bulut');
  expect(screen.getByText('5 gün × ₺1.200,00')).toBeTruthy();
  // The tabs react to the mouse going down, which a fired click alone wouldn't bring about.
  fireEvent.mouseDown(screen.getByRole('tab', { name: 'Bilgiler' }));
  fireEvent.change(screen.getByRole('textbox', { name: 'Telefon' }), { target: { value: '0532' } });
  await press('Kaydet');
  await press('Maaşlı');
  await press('Kaydet');
  // The phone isn't sent a second time. Changing the pay type moves the one wage of the form to
  // the monthly field and sets the daily one to 0, so that both amounts have to be sent.
  expect(sent).toEqual([
    { phone: '0532' },
    { payType: 'MONTHLY', dailyWageKurus: 0, monthlySalaryKurus: 120_000 },
  ]);
});

test('a statement that can not be read is no empty one', async () => {
  await open({});
  await press('Ekstre · Okan Bulut');
  expect(screen.getByText('Bu dönemde kayıt yok')).toBeTruthy();
  // Only December has an answer in the fake, so the month before it can't be read. An alert must
  // show then, and neither the empty text nor a total.
  await press('Geçen ay');
  expect(screen.getByRole('alert')).toBeTruthy();
  expect(screen.queryByText(/Bu dönemde kayıt yok|kayıt · toplam/)).toBeNull();
});
