/*
 * Renders the accounting page against a cloud kept in memory and checks what staff see, what is
 * booked and what is sent when answers are lost, refused, late or overtaken by another till.
 * `accountsCloud` installs the fake bridge and hands out its live state: tests change `booked`,
 * `people` or `till` to play another till, and replace `faults` to disturb the line. It has to run
 * before `open`, because the page asks for its figures as soon as it is rendered. `press` and
 * `type` then do what a hand at the till does, by the Turkish labels.
 */
import '@screens/i18n/start';
import type { HttpMethod } from '@bridge/contract';
import { shiftMonth } from '@core/reports/calendar';
import { monthTitle } from '@core/reports/period-titles';
import { fakeBridge } from '@screens/base/bridge.fake';
import { formatMoney } from '@screens/base/format';
import type { ServerResult } from '@shared/device/server-result';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { addIsoDays, istanbulBusinessDate } from '@shared/domain/time/istanbul';
import type { EmployeeDto } from '@shared/records/accounting/employees';
import type { CreateExpenseInput, ExpenseDto, ExpenseOverviewDto } from '@shared/records/accounting/expenses';
import { resolvePeriod } from '@shared/records/reports/report-period';
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import Accounting from './accounting';

afterEach(cleanup);

/**
 * Read once from the clock, and all other dates count from it. For `2026-03-14`, `month` is
 * `2026-03` and `monthBefore` is `2026-02`.
 */
const today = istanbulBusinessDate(Date.now());
const month = today.slice(0, 7);
const monthBefore = shiftMonth(month, -1);

/**
 * A number as an id in the form of a UUID: 1 ends in `000000000001`. The full 36 characters
 * matter, as `accountsCloud` finds ids in a path by that length.
 */
const idOf = (number: number) => `019b3f60-5a00-7a10-8c00-${String(number).padStart(12, '0')}`;

/**
 * A rent of ₺100,00, paid today in cash, unless `changes` says otherwise: it is spread last and
 * wins.
 */
const expense = (number: number, changes: Partial<ExpenseDto> = {}): ExpenseDto => ({
  id: idOf(number),
  category: 'RENT',
  amountKurus: 10_000,
  paidVia: 'CASH',
  isPaid: true,
  note: null,
  employeeId: null,
  employeeName: null,
  spentOn: today,
  createdAt: '2026-01-05T08:00:00.000Z',
  title: null,
  vendor: null,
  documentNo: null,
  vatRate: null,
  dueOn: null,
  ...changes,
});

/**
 * Somebody known from shifts only: `source` is `SHIFT`, and the `id` is that of the staff user. A
 * wage for her first needs a card of its own, which the last test follows.
 */
const ece: EmployeeDto = {
  id: idOf(900),
  name: 'Ece Aydın',
  position: null,
  phone: null,
  payType: 'MONTHLY',
  dailyWageKurus: 0,
  monthlySalaryKurus: 0,
  sgk: false,
  startedOn: null,
  active: true,
  monthCostKurus: 0,
  workedDays: 0,
  createdAt: '2026-01-05T08:00:00.000Z',
  staffUserId: idOf(900),
  courierId: null,
  source: 'SHIFT',
  hourlyWageKurus: null,
  shiftMinutes: 0,
};

const ok = (body: unknown): ServerResult => ({ ok: true, status: 200, body });
/**
 * Status 0 is no answer at all, so the call may have been carried out or not. 400 is an answer,
 * and nothing was booked.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
const REFUSED: ServerResult = { ok: false, status: 400, body: null };
const SETTINGS = restaurantSettingsDtoSchema.parse({});

// A cloud with one restaurant's expenses. `before` may answer in its place, `after` loses what it answers.
function accountsCloud(booked: ExpenseDto[], people: EmployeeDto[] = []) {
  const sent: string[] = [];
  const till = { openingKurus: 0 as number | null, previousClosingKurus: null as number | null };
  const faults = {
    before: (_call: string): ServerResult | Promise<ServerResult | null> | null => null,
    after: (_call: string): ServerResult | null => null,
  };

  function answer(method: HttpMethod, path: string, body: unknown): ServerResult {
    const { pathname, searchParams } = new URL(path, 'https://cloud.test');
    const query = Object.fromEntries(searchParams);
    const id = pathname.split('/').at(-1);
    if (method === 'POST' && pathname === '/expenses') {
      // Through JSON, as on a real line: absent fields vanish. Otherwise their `undefined` would
      // overwrite the defaults of `expense` in the spread below.
      const input: CreateExpenseInput = JSON.parse(JSON.stringify(body));
      const created = { ...expense(booked.length + 100), ...input, employeeId: input.employeeId ?? null };
      booked.push(created);
      return ok(created);
    }
    // Any other POST makes an employee's card, and that card replaces the whole list. With one
    // person in it, the card gets the id of 501, and the entry known from shifts is gone.
    if (method === 'POST') {
      const card = { ...ece, ...(body as object), id: idOf(500 + people.length), source: 'MANUAL' as const };
      people.splice(0, people.length, card);
      return ok(card);
    }
    if (method === 'DELETE') {
      // Changed in place, because the test holds this same array.
      booked.splice(0, booked.length, ...booked.filter((each) => each.id !== id));
      return ok({});
    }
    // Answers `ece` whatever was sent and changes nothing; a test can only see in `sent` that the
    // call was made.
    if (method === 'PATCH') return ok(ece);
    if (pathname === '/restaurant/settings') return ok(SETTINGS);
    if (pathname === '/employees') return ok([...people]);
    if (pathname === '/expenses/audit') return ok([{ id: 'unreadable' }]);
    // What follows depends on a period. Both of its ends count, and the dates can be compared as
    // text because the year comes first.
    const { from, to } = resolvePeriod(query);
    const rows = booked.filter(({ spentOn }) => spentOn >= from && spentOn <= to);
    const totalKurus = rows.reduce((sum, { amountKurus }) => sum + amountKurus, 0);
    if (pathname === '/expenses') return ok(rows);
    if (pathname === '/expenses/summary') return ok({ month, totalKurus, byCategory: [] });
    if (pathname === '/expenses/cash') {
      const none = {
        cashIncomeKurus: 0,
        cashExpenseKurus: 0,
        todayCashIncomeKurus: 0,
        todayCashExpenseKurus: 0,
      };
      // `till` is spread anew for each answer, so what a test writes into it shows at the next
      // reading. `month` is the current one, whatever period was asked for.
      return ok({ month, closingKurus: 0, ...none, ...till });
    }
    if (pathname === '/expenses/overview') {
      const totals = { from, to, revenueKurus: 0, expenseKurus: totalKurus, netKurus: -totalKurus };
      const overview: ExpenseOverviewDto = {
        ...totals,
        unpaidKurus: 0,
        unpaidCount: 0,
        expenseCount: rows.length,
        cashRevenueKurus: 0,
        cashExpenseKurus: 0,
        revenueByMethod: [],
        previous: totals,
        days: [],
      };
      return ok(overview);
    }
    return { ok: false, status: 404, body: null };
  }

  fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': async (method, path, body) => {
      const call = `${method} ${path}`;
      // Noted before `faults.before` has its say, so a call that is lost on the way counts as
      // sent. Readings are left out.
      if (method !== 'GET') sent.push(`${method} ${path.replace(/[0-9a-f-]{36}/, ':id')}`);
      // Null from `before` lets the call through. `after` is asked when `answer` has already
      // changed the lists, which is how an expense gets booked and its answer lost. Both are
      // looked up at each call, so a test may swap them while the page is open.
      const instead = await faults.before(call);
      if (instead) return instead;
      const answered = answer(method, path, body);
      return faults.after(call) ?? answered;
    },
  });
  return { booked, people, sent, faults, till };
}

// The line breaks with the answer to this call. Answers how it is mended.
function breakLineAt(faults: ReturnType<typeof accountsCloud>['faults'], broken: string) {
  // The call named by `broken` is still carried out; only its answer is lost, and `before` then
  // stops what follows. Mending puts both faults back to rest and leaves in place what was booked.
  let isDown = false;
  faults.before = () => (isDown ? LOST : null);
  faults.after = (call) => {
    isDown = call === broken;
    return isDown ? LOST : null;
  };
  return () => void Object.assign(faults, { before: () => null, after: () => null });
}

// A new expense waits for its answer. Null: what the cloud says.
function holdExpenses(
  faults: ReturnType<typeof accountsCloud>['faults'],
  answer: ServerResult | null = null,
) {
  // The expense waits in `before`, so it is booked when it arrives and not when the button is
  // pressed. `arrive` frees the one sent last and does nothing if none was sent yet.
  let arrive = () => {};
  faults.before = (call) =>
    call === 'POST /expenses' ? new Promise((resolve) => (arrive = () => resolve(answer))) : null;
  return () => act(async () => arrive());
}

/**
 * `act` is awaited so that the answers to the page's first questions are in before a test looks.
 */
async function open() {
  await act(async () =>
    render(
      <>
        <div id="topbar-tabs-slot" />
        <div id="topbar-actions-slot" />
        <Accounting />
      </>,
    ),
  );
}

/**
 * Takes the first of several buttons with that name and throws if there is none. A string has to
 * be the whole name: `Ödendi` does not find `Ödendi olarak işaretle`.
 */
const press = (name: string | RegExp) =>
  act(async () => fireEvent.click(screen.getAllByRole('button', { name })[0]!));

/**
 * Looks only inside the open dialog, and throws if there is none or more than one.
 */
const field = <Control extends HTMLElement>(label: string) =>
  within(screen.getByRole('dialog')).getByLabelText<Control>(label);

const type = (label: string, value: string) =>
  act(async () => {
    // The focus comes first because an amount field treats its text differently at rest: `90`
    // turns into `90,00` once it is left. Nothing here leaves the field; a test that needs this
    // does it itself.
    fireEvent.focus(field(label));
    fireEvent.change(field(label), { target: { value } });
  });

test('an expense whose answer was lost is booked once, however often it is saved', async () => {
  // A receipt equal to the one typed below is booked already, so finding such a one in the list
  // does not prove that the save arrived.
  const { booked, faults } = accountsCloud([expense(1, { amountKurus: 1_250, category: 'RAW_MATERIAL' })]);
  await open();
  await press('Gider Ekle');
  await type('Tutar', '12,50');
  // The line breaks with the save.
  let isDown = false;
  faults.before = () => (isDown ? LOST : null);
  faults.after = (call) => {
    if (call !== 'POST /expenses') return null;
    isDown = true;
    return LOST;
  };
  // The button's name goes on with the total, as in `Kaydet (₺90,00)`. The bracket in the pattern
  // keeps it apart from `Kaydet ve yenisi`.
  await press(/^Kaydet \(/);
  expect(booked).toHaveLength(2);
  // Booked, and yet the dialog stays: the page has heard nothing and can't know that the save got
  // through.
  expect(screen.getByRole('dialog')).toBeTruthy();
  isDown = false;
  await press(/^Kaydet \(/);
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(booked).toHaveLength(2);

  // What was typed anew after another loss is not booked beside what had arrived.
  faults.after = (call) => {
    if (call !== 'POST /expenses') return null;
    isDown = true;
    return LOST;
  };
  await press('Gider Ekle');
  await type('Tutar', '80');
  await press(/^Kaydet \(/);
  isDown = false;
  await type('Tutar', '90');
  await press(/^Kaydet \(/);
  // The lost ₺80,00 is reported as booked, while the 90 typed since stays in the field, unsaved.
  expect(screen.getByText('Gider eklendi: Hammadde · ₺80,00')).toBeTruthy();
  // With its kuruş, if the field has had time to lose the focus while it rested.
  expect(field<HTMLInputElement>('Tutar').value).toMatch(/^90(,00)?$/);
  // Takes the ₺80,00 out again and checks that it came alone, which leaves two expenses for the
  // next step.
  expect(booked.splice(2)).toHaveLength(1);
  await press('Kapat');

  // The same once more is another receipt.
  faults.after = () => null;
  await press('Gider Ekle');
  await type('Tutar', '12,50');
  await press(/^Kaydet \(/);
  expect(booked).toHaveLength(3);
});

test('an expense and a card that can not be read hide no others, and count', async () => {
  // A category that the types don't allow; `as never` gets it past them.
  const odd = { category: 'FUEL' } as never;
  const staff: EmployeeDto = { ...ece, monthCostKurus: 50_000 };
  const { booked, faults } = accountsCloud(
    [expense(1), expense(2), expense(3, odd)],
    [staff, { ...staff, id: idOf(901), startedOn: 'yesterday' }],
  );
  await open();
  expect(screen.queryAllByRole('alert')).toEqual([]);
  // Three times ₺100,00: the expense that can't be read is counted, too.
  expect(screen.getByRole('row', { name: /^Toplam/ }).textContent).toMatch(/3 kayıt.*₺300,00/);
  // The total is that of the list, also while the overview is still on its way.
  booked.push(expense(4));
  faults.before = (call) => (call.includes('/overview') ? new Promise(() => {}) : null);
  await press('Yenile');
  expect(screen.getByRole('row', { name: /^Toplam/ }).textContent).toMatch(/4 kayıt.*₺400,00/);
  faults.before = () => null;
  await press('Personel');
  expect(screen.getByRole('row', { name: /Ece Aydın/ }).textContent).toContain('₺500,00');
  // Two cards of ₺500,00 each, though only one of them has a row that can be read.
  expect(screen.getByText('₺1.000,00')).toBeTruthy();

  // Neither can the next one.
  faults.after = (call) => {
    // The list and the answer hold the same object, so the new expense is unreadable in both. The
    // dialog has to close all the same, since the expense is booked.
    if (call === 'POST /expenses') Object.assign(booked.at(-1)!, odd);
    return null;
  };
  await press('Giderler');
  await press('Gider Ekle');
  await type('Tutar', '80');
  await press(/^Kaydet \(/);
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(booked).toHaveLength(5);
});

test('an old bill is due in its own year, also when its day is put right last', async () => {
  const { booked } = accountsCloud([]);
  // While this is typed, the bill is still dated today, so it seems to be due 190 days before it
  // was written. The due day has to survive that until the bill's own day, 200 days back, is
  // entered.
  const due = addIsoDays(today, -190);
  await open();
  await press('Gider Ekle');
  await type('Tutar', '80');
  await press('Ödenmedi');
  await type('Vade', due);
  await act(async () => fireEvent.blur(field('Vade')));
  await type('Tarih', addIsoDays(today, -200));
  await press(/^Kaydet \(/);
  expect(booked[0]?.dueOn).toBe(due);
});

test('a receipt whose answer was lost is cleared when it turns out to be booked, and the next may be just like it', async () => {
  const { booked, faults } = accountsCloud([]);
  const mend = breakLineAt(faults, 'POST /expenses');
  await open();
  await press('Gider Ekle');
  await type('Tutar', '12,50');
  await press(/^Kaydet \(/);
  // With the line down, closing can't settle whether the receipt arrived, so what was typed is
  // kept for the next opening.
  await press('Kapat');
  // Still offline: it is the same receipt.
  await press('Gider Ekle');
  expect(field<HTMLInputElement>('Tutar').value).toBe('12,50');
  mend();
  // This time closing finds the receipt booked: it is reported, and the form starts empty.
  await press('Kapat');
  expect(screen.getByText('Gider eklendi: Hammadde · ₺12,50')).toBeTruthy();
  await press('Gider Ekle');
  expect(field<HTMLInputElement>('Tutar').value).toBe('0,00');
  await type('Tutar', '12,50');
  await press(/^Kaydet \(/);
  expect(booked).toHaveLength(2);
});

test('a save that takes long clears what it saved, also in the dialog opened since, and leaves the next receipt', async () => {
  const { booked, faults } = accountsCloud([]);
  const arrive = holdExpenses(faults);
  await open();
  await press('Gider Ekle');
  await type('Tutar', '80');
  await press(/^Kaydet \(/);
  await press('Kapat');
  await press('Gider Ekle');
  // The dialog was closed and opened again meanwhile, but it still shows the receipt that was on
  // its way, so the arrival clears it.
  await arrive();
  expect(field<HTMLInputElement>('Tutar').value).toBe('0,00');

  await type('Tutar', '90');
  await type('Açıklama', 'Un');
  const amount = field('Tutar');
  await press('Kaydet ve yenisi');
  await type('Tutar', '95');
  await arrive();
  // The 95 belongs to the next receipt and survives the arrival of the ₺90,00. The description was
  // part of the saved one and goes with it.
  expect(field<HTMLInputElement>('Tutar').value).toBe('95');
  expect(field<HTMLInputElement>('Açıklama').value).toBe('');
  expect(booked.map(({ amountKurus }) => amountKurus)).toEqual([8_000, 9_000]);

  await press('Kaydet ve yenisi');
  await arrive();
  // A hand that is on its way there still meets it.
  expect(field('Tutar')).toBe(amount);
  expect(field<HTMLInputElement>('Tutar').value).toBe('0,00');
});

// `keys` are the values that the amount takes while ₺90,00 is on its way, and `total` is what the
// button shows after the answer. Without `answer` the cloud books the receipt. `left` takes the
// focus away at the end, when an emptied field could fall back to an older amount.
test.each([
  { name: 'the same amount typed once more stays', keys: ['9', '90'], total: '₺90,00' },
  { name: 'an emptied field brings no saved amount back', keys: ['7', ''], left: true, total: '₺0,00' },
  { name: 'a refused receipt comes back', answer: REFUSED, keys: [], total: '₺90,00' },
  { name: 'a refused receipt leaves what was typed since', answer: REFUSED, keys: ['75'], total: '₺75,00' },
])('the next receipt begins with the press: $name', async ({ answer = null, keys, left, total }) => {
  const { faults } = accountsCloud([]);
  const arrive = holdExpenses(faults, answer);
  await open();
  await press('Gider Ekle');
  await type('Açıklama', 'Un');
  await type('Tutar', '90');
  await press('Kaydet ve yenisi');
  expect(document.activeElement).toBe(field('Tutar'));
  // Not through `type`, which would focus the field itself: the press has to have put the focus
  // there already.
  for (const value of keys) fireEvent.change(field('Tutar'), { target: { value } });
  await arrive();
  if (left) await act(async () => field('Tutar').blur());
  expect(screen.getByRole('button', { name: `Kaydet (${total})` })).toBeTruthy();
  // After a refusal the description returns, even where a newly typed amount stays.
  expect(field<HTMLInputElement>('Açıklama').value).toBe(answer ? 'Un' : '');
});

test('figures stand under their own month until the next one is read as a whole', async () => {
  const { faults } = accountsCloud([
    expense(1, { title: 'Bu ayın kirası' }),
    expense(2, { title: 'Eski kira', spentOn: `${monthBefore}-01` }),
  ]);
  await open();
  const strip = () => screen.getByRole('region', { name: 'Dönem özeti' }).textContent;
  let answerLate = (_: ServerResult) => {};
  const late = new Promise<ServerResult>((resolve) => {
    answerLate = resolve;
  });
  // Only the list of the month before is held back. The other figures arrive at once and must not
  // be shown under either month until the list is settled.
  faults.before = (call) => (call === `GET /expenses?month=${monthBefore}` ? late : null);
  await press(/^Önceki/);
  expect(strip()).toContain(monthTitle(month, 'tr'));
  expect(screen.getByText('Bu ayın kirası')).toBeTruthy();

  // A failure ends the waiting as well: the strip moves on to the other month, and the rows of the
  // old one go.
  await act(async () => answerLate({ ok: false, status: 503, body: null }));
  expect(strip()).toContain(monthTitle(monthBefore, 'tr'));
  expect(screen.queryByText('Bu ayın kirası')).toBeNull();
  // The invitation to add an expense would pass the month off as empty, when in fact it could not
  // be read.
  expect(screen.getByRole('region', { name: 'Gider Kayıtları' }).textContent).not.toContain('Gider ekle');
  expect(screen.getAllByRole('alert').length).toBeGreaterThan(0);
});

test('a month that is picked for the employees takes the place of a range of days', async () => {
  accountsCloud([]);
  await open();
  await press('Özel');
  await press('Personel');
  // Each step is awaited, as the next one starts from the month that it set. Five of them have to
  // count from the current month and not from the range of days.
  for (let step = 0; step < 5; step++) await press('Önceki');
  expect(screen.getByText(monthTitle(shiftMonth(month, -5), 'tr'))).toBeTruthy();
});

test('a day and its month show the till as it is by then', async () => {
  const { till } = accountsCloud([]);
  await open();
  for (const [name, openingKurus] of [
    ['Gün', 28_500],
    ['Ay', 28_600],
  ] as const) {
    // A new figure before each press: an answer kept from the day's view would show ₺285,00 where
    // the month has ₺286,00.
    till.openingKurus = openingKurus;
    await press(name);
    expect(screen.getByText(formatMoney(openingKurus))).toBeTruthy();
  }
});

test('an expense that another till has put right meanwhile is not corrected a second time', async () => {
  const { booked, sent } = accountsCloud([expense(1)]);
  await open();
  await press('Düzelt');
  // How another till's correction looks from here: the old expense is gone, and another one with
  // its own id has taken its place.
  booked.splice(0, 1, expense(2, { amountKurus: 20_000 }));
  await press(/^Düzeltmeyi kaydet/);
  // A correction books a new expense and deletes the old one. Sent now, it would leave this
  // expense booked twice.
  expect(sent).toEqual([]);
  expect(screen.getByRole('dialog')).toBeTruthy();
});

test('a bill that another till pays meanwhile stays paid as it was paid there', async () => {
  const bill = expense(1, { isPaid: false, title: 'Un' });
  const paid = expense(1, { paidVia: 'BANK', title: 'Un' });
  const { booked, sent } = accountsCloud([bill]);
  await open();
  await press('Düzelt');
  booked.splice(0, 1, paid);
  await type('Tutar', '120');
  await press(/^Düzeltmeyi kaydet/);
  // The amount comes from this till, the payment from the other one: what counts is the bill as it
  // stands at the save, not as it was when the dialog opened.
  expect(booked).toMatchObject([{ amountKurus: 12_000, isPaid: true, paidVia: 'BANK' }]);

  booked.splice(0, 1, bill);
  await press('Yenile');
  sent.length = 0;
  await press('Ödendi olarak işaretle');
  booked.splice(0, 1, paid);
  await press('Nakit');
  await press('Ödendi');
  // The wish is fulfilled, though by the other till, so the page reports the payment and sends
  // none.
  expect(screen.getByText('Gider ödendi: Un · ₺100,00')).toBeTruthy();
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(sent).toEqual([]);
});

test('a bill that another till has deleted meanwhile is gone here, too', async () => {
  const { booked, sent } = accountsCloud([expense(1, { isPaid: false, title: 'Un' })]);
  await open();
  await press('Ödendi olarak işaretle');
  booked.splice(0);
  await press('Nakit');
  await press('Ödendi');
  // The page tells of the deletion instead of a failure, and no payment goes out for a bill that
  // is gone.
  expect(screen.getByText('Gider silindi')).toBeTruthy();
  expect(screen.queryByText('Un')).toBeNull();
  expect(sent).toEqual([]);
});

test.each([
  { name: 'is finished when it is left', next: () => press('Kapat'), amountKurus: 12_000 },
  {
    name: 'gives way to what was typed since',
    next: async () => {
      await type('Tutar', '130');
      await press(/^Düzeltmeyi kaydet/);
    },
    amountKurus: 13_000,
  },
])('a correction whose answer was lost $name', async ({ next, amountKurus }) => {
  const { booked, faults } = accountsCloud([expense(1)]);
  await open();
  await press('Düzelt');
  await type('Tutar', '120');
  const mend = breakLineAt(faults, 'POST /expenses');
  await press(/^Düzeltmeyi kaydet/);
  // The corrected expense has arrived, but with the line down the old one could not be deleted, so
  // both stand there for now.
  expect(booked).toHaveLength(2);
  mend();
  await next();
  // One is left either way: ₺120,00 if the dialog is just closed, ₺130,00 if that was typed and
  // saved since.
  expect(booked).toMatchObject([{ amountKurus }]);
  expect(screen.getByText('Gider düzeltildi')).toBeTruthy();
  expect(screen.queryByRole('dialog')).toBeNull();
});

test('a card whose answer was lost is made once, and told to whoever leaves it', async () => {
  const { people, faults, sent } = accountsCloud([]);
  await open();
  await press('Personel');
  const mend = breakLineAt(faults, 'POST /employees');
  await press('Personel Ekle');
  await type('Ad Soyad', 'Ali');
  await press('Kaydet');
  mend();
  // Leaving the dialog settles what became of the card. The single POST in `sent` shows that it
  // was found and not made again.
  await press('Kapat');
  expect(people).toMatchObject([{ name: 'Ali' }]);
  expect(screen.getByText('Personel eklendi')).toBeTruthy();
  await press('Personel Ekle');
  expect(field<HTMLInputElement>('Ad Soyad').value).toBe('');
  expect(sent).toEqual(['POST /employees']);
});

test("a new card whose answer was lost isn't looked for among the older ones that nobody could read", async () => {
  const ali: EmployeeDto = { ...ece, id: idOf(901), name: 'Ali', staffUserId: null, source: 'MANUAL' };
  const { faults, sent } = accountsCloud([], [ali]);
  // The employees can't be read from the start, so the page doesn't know that there is an Ali
  // already.
  faults.before = (call) => (call.startsWith('GET /employees') ? LOST : null);
  await open();
  await press('Personel');
  await press('Personel Ekle');
  await type('Ad Soyad', 'Ali');
  // Now the list can be read, but the new card never reaches the cloud.
  faults.before = (call) => (call === 'POST /employees' ? LOST : null);
  await press('Kaydet');
  await press('Kaydet');
  // The older Ali is not taken for the new card, so the second press sends it once more.
  expect(sent).toEqual(['POST /employees', 'POST /employees']);
  expect(screen.getByRole('dialog')).toBeTruthy();
});

test('the cash that another till has entered for the month is not replaced by that of the month before', async () => {
  const { sent, till } = accountsCloud([]);
  Object.assign(till, { openingKurus: null, previousClosingKurus: 30_000 });
  await open();
  till.openingKurus = 28_500;
  // The page still offers the ₺300,00 left from the month before, while ₺285,00 has been entered
  // elsewhere. The press must bring up that figure and send nothing.
  await press(/₺300,00/);
  expect(sent).toEqual([]);
  expect(screen.getByText('₺285,00')).toBeTruthy();
});

test("a wage for somebody without a link to shifts or couriers doesn't go to another's card", async () => {
  // Neither of the two has a `staffUserId`. If null were taken to match null, Ece's wage would
  // land on Okan's card.
  const okan: EmployeeDto = { ...ece, id: idOf(901), name: 'Okan', staffUserId: null, source: 'MANUAL' };
  const { booked } = accountsCloud([], [okan, { ...ece, staffUserId: null }]);
  await open();
  await press('Gider Ekle');
  await type('Tutar', '100');
  await type('Kategori', 'PAYROLL');
  await type('Personel', ece.id);
  await press(/^Kaydet \(/);
  expect(booked).toEqual([]);
  expect(screen.getByText('Personel bulunamadı.')).toBeTruthy();
});

test('whoever gets a card on the way to a wage keeps it when the wage has to be saved again', async () => {
  const { booked, people, sent, faults } = accountsCloud([], [ece]);
  await open();
  await press('Gider Ekle');
  await type('Tutar', '100');
  await type('Kategori', 'PAYROLL');
  await type('Personel', ece.id);
  // Only the expense is refused; the card before it is made.
  faults.before = (call) => (call === 'POST /expenses' ? REFUSED : null);
  await press(/^Kaydet \(/);
  faults.before = () => null;
  // `people` now holds just the new card, with an id other than that of `ece`. The field has to
  // point to it, or saving again would make a second card.
  expect(field<HTMLSelectElement>('Personel').value).toBe(people[0]!.id);
  await press(/^Kaydet \(/);
  // Two saves, but one card: the second press sends nothing but the expense.
  expect(sent).toEqual(['POST /employees', 'PATCH /employees/:id', 'POST /expenses', 'POST /expenses']);
  expect(booked).toMatchObject([{ employeeId: people[0]!.id, amountKurus: 10_000 }]);
});
