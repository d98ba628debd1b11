/*
 * Drives the closing dialog from outside: a table service runs on a fake bridge, and the tests
 * press, type and read as a cashier would. One helper opens the dialog at a table with a given
 * bill, another plays the cash register behind the cloud, whose state a test can change between
 * two presses. What the service tells staff is collected in one list, and closings are counted
 * from the requests sent. Each test ends the service that it opened.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { ServerResult } from '@shared/device/server-result';
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import type { FiscalSaleDto, FiscalStateDto } from '@shared/records/fiscal/fiscal-register';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { anOrder } from '../../../../../tests/fixtures/order';
import { createTableService } from '../../service/create-table-service';
import { SheetDialogs } from '../sheet-dialogs';

// The register is asked about a bill for some time after it has ended: the next test has another one.
let billId: string;
beforeEach(() => {
  billId = newId();
});
// Done here and not in the tests, so that a test that fails halfway leaves no fake clock, dialog
// or stored value to the next one.
afterEach(() => {
  vi.useRealTimers();
  cleanup();
  localStorage.clear();
});

const AREA = '019b3f60-5a00-7a10-8c00-0000000000a1';
const TABLE = '019b3f60-5a00-7a10-8c00-000000000071';

/**
 * Comes to ₺720 before the discount: aBill(20_000) has a grand total of 52_000. A discount given
 * here is already on the bill, unlike one typed into the dialog.
 */
const aBill = (discountKurus = 0): OrderDto =>
  anOrder({
    id: billId,
    channel: 'TABLE',
    status: 'ACCEPTED',
    tableId: TABLE,
    deliveryFeeKurus: 0,
    discountKurus,
    grandTotalKurus: 72_000 - discountKurus,
  });

/**
 * News and error keys in the order they came, emptied by each call of closing.
 */
let told: string[];

// At the table of this bill, after a press on "Hesabı Kapat".
async function closing(bill: OrderDto, answers: Parameters<typeof cloud>[0] = {}) {
  // The board's entry is drawn from the bill itself, so that number, total and item count agree in
  // both.
  const { id, dailyNumber, grandTotalKurus, createdAt: openedAt } = bill;
  const openOrder = { id, dailyNumber, grandTotalKurus, openedAt, itemCount: bill.items.length };
  const table = { id: TABLE, areaId: AREA, name: 'B-1', sortOrder: 0, active: true, openOrder };
  // Answers of the test are spread last and replace the defaults, as for a bill that grows while
  // the dialog is open. The role is that of the owner, who alone may waive cover and service.
  const till = fakeBridge({
    'session:get': () => ({ id: 'u1', name: 'Deniz', role: 'OWNER', restaurantId: 'r1' }),
    'api:request': cloud({
      'GET /tables/board': { areas: [{ id: AREA, name: 'Bahçe', sortOrder: 0, tables: [table] }] },
      [`GET /orders/${id}`]: bill,
      ...answers,
    }),
  });
  told = [];
  const service = createTableService();
  // The service asks for the house through a function whenever it needs it. What open returns ends
  // the work again.
  const close = service.open(() => ({
    isOwner: true,
    settings: restaurantSettingsDtoSchema.parse({}),
    requests: [],
    reloadRequests: async () => {},
    tell: (news) => void told.push(news),
    tellError: (errorKey) => void told.push(errorKey),
  }));
  // The order matters: the table is looked up on the board, and its bill must be chosen before
  // closing can begin.
  await service.loadBoard();
  service.selectTable(TABLE, 'Bahçe');
  render(<SheetDialogs service={service} />);
  await act(service.beginClose);
  return {
    readAgain: () => act(service.loadBill),
    // The push says LOCKED each time, but a new reading gets whatever the test has set, so tests
    // change the register before they call this.
    hearOfRegister: () =>
      act(async () => till.push('orders:fiscal-changed', { orderId: id, status: 'LOCKED' })),
    end: close,
    // Counts requests, not successes: a closing that is refused or never answered counts as well.
    closed: () => till.asked.filter(({ args }) => String(args[1]).endsWith('/close')).length,
  };
}

/**
 * The label of an amount is its payment method, so finding 'Kart (Kasada)' also proves which
 * method is chosen.
 */
const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name });
/**
 * Sets the text without focus or blur. A test that depends on leaving the field has to do both
 * itself.
 */
const type = (name: string, text: string) => fireEvent.change(field(name), { target: { value: text } });
/**
 * Matched by its beginning, as the label goes on with the total.
 */
const closeButton = () => screen.getByRole<HTMLButtonElement>('button', { name: /^Kapat ve Öde/ });

test('Enter closes no bill: the cashier still has to say the change', async () => {
  const { closed, end } = await closing(aBill());
  type('Alınan Nakit', '1000');
  // What a browser does on Enter.
  await act(async () => field('Alınan Nakit').form?.requestSubmit());
  // With 1000 received for 720, the cashier still owes 280 in change, so only the button may
  // close.
  expect(closed()).toBe(0);
  await act(async () => closeButton().click());
  expect(closed()).toBe(1);
  end();
});

// The dot makes the amount unreadable here. The message is looked for after the field is left.
test('a part that cannot be read says why the bill is not closed', async () => {
  const { end } = await closing(aBill());
  act(() => field('Nakit').focus());
  type('Nakit', '1.250');
  act(() => field('Nakit').blur());
  expect(screen.getByRole('alert').textContent).toBe('Okunamadı, örn. 1250,50');
  expect(closeButton().disabled).toBe(true);
  end();
});

// 300 and 0 leave 420 to be paid, so the empty part may yet be filled and nothing is said. Once
// cash covers the whole 720, the part of 0 is superfluous and blocks the button.
test('a payment of 0 that is left over says why the bill is not closed', async () => {
  const { end } = await closing(aBill());
  type('Nakit', '300');
  await press('+ Parça Ekle');
  type('Kart (Kasada)', '0');
  expect(screen.queryByRole('alert')).toBeNull();
  type('Nakit', '720');
  expect(screen.getByRole('alert').textContent).toBe('Tutarı 0 olan ödemeyi kaldırın');
  expect(closeButton().disabled).toBe(true);
  end();
});

test('staff go on in the payment that they have just added', async () => {
  const { end } = await closing(aBill());
  type('Nakit', '300');
  await press('+ Parça Ekle');
  // Index 1 is the added payment; the first one keeps index 0.
  expect(document.activeElement).toBe(screen.getAllByRole('combobox', { name: 'Ödeme' })[1]);
  end();
});

// Both bills come to ₺0,00 and differ only in where the discount comes from: typed into the dialog
// it must stay below the total, already on the bill it may equal it.
test('a bill is closed for nothing only when it cost nothing before', async () => {
  const first = await closing(aBill());
  type('İndirim', '720');
  expect([closeButton().textContent, closeButton().disabled]).toEqual(['Kapat ve Öde (₺0,00)', true]);
  screen.getByText('İndirim toplam tutardan az olmalı');
  // The first dialog has to go before the second opens, or the queries would find two close
  // buttons.
  cleanup();
  first.end();
  const { end } = await closing(aBill(72_000));
  expect([closeButton().textContent, closeButton().disabled]).toEqual(['Kapat ve Öde (₺0,00)', false]);
  end();
});

const DEVICE: FiscalStateDto = {
  available: true,
  device: {
    provider: 'tokenx',
    merchantId: '1',
    branchId: '1',
    terminalId: 'AV0001',
    mode: 1,
    sectionNo: 1,
    sectionName: 'Yemek',
    taxPercent: 1000,
    pairedAt: '2026-12-01T09:00:00.000Z',
  },
};
const ok = (body: unknown): ServerResult => ({ ok: true, status: 200, body });
const refused = (message: string): ServerResult => ({ ok: false, status: 409, body: { message } });
/**
 * Status 0 stands for no answer at all, unlike a refusal, which carries a status and a message
 * from the cloud.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
/**
 * Never settles, so whoever waits for it must give up by a time limit of its own.
 */
const hangs = () => new Promise<never>(() => {});

// A bill of ₺720 at the register, and what the cloud answers about it.
function aRegister(status: FiscalSaleDto['status'] | null, bill = aBill()) {
  const path = `/fiscal/orders/${bill.id}`;
  // A test changes this object while the dialog is open. The answers look up sale, read and
  // withdraw at each request, so a replacement counts from the next request on, even though
  // closing has already copied the answers.
  const register = {
    bill,
    sale: null as FiscalSaleDto | null,
    sentDiscounts: [] as number[],
    withdrawals: 0,
    // Only PAID brings a payment and a receipt number. Any later status takes both away again, as
    // when a receipt is voided.
    be(next: FiscalSaleDto['status']) {
      const isPaid = next === 'PAID';
      register.sale = {
        id: 'sale-1',
        orderId: bill.id,
        status: next,
        amountKurus: 72_000,
        payments: isPaid ? [{ method: 'CARD_IN_STORE', amountKurus: 72_000 }] : [],
        receiptNo: isPaid ? 12 : null,
        zNo: null,
        createdAt: '2026-12-22T17:00:00.000Z',
        settledAt: null,
      };
    },
    answers: {
      'GET /fiscal/settings': DEVICE,
      [`GET ${path}`]: (): ServerResult | Promise<ServerResult> => register.read(),
      [`POST ${path}/send`]: (body: unknown): ServerResult => {
        // Kept so that a test can see what the register was asked to take off.
        register.sentDiscounts.push((body as { discountKurus: number }).discountKurus);
        register.be('SENT');
        return ok(register.sale);
      },
      [`DELETE ${path}`]: (): ServerResult => {
        // Counted before the outcome is known, so refused withdrawals count too.
        register.withdrawals += 1;
        return register.withdraw();
      },
      [`POST /tables/${TABLE}/close`]: () => ok({ ...bill, status: 'COMPLETED' }),
    },
    read: (): ServerResult | Promise<ServerResult> => ok(register.sale),
    withdraw(): ServerResult {
      register.be('CANCELLED');
      return ok(register.sale);
    },
  };
  // Null leaves no sale at all: the register has never heard of this bill.
  if (status) register.be(status);
  return register;
}

/**
 * Throws when the bill is split, since it expects a single payment.
 */
const payment = () => screen.getByRole<HTMLSelectElement>('combobox', { name: 'Ödeme' }).value;
/**
 * The async form also lets promises settle between timers, which answers of the fake cloud need.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));
/**
 * A click on a disabled button does nothing, as in a browser, so a press can be without effect.
 */
const press = (name: string | RegExp) => act(async () => screen.getByRole('button', { name }).click());

test("another till's round is paid too, but not by a press that comes with it", async () => {
  vi.useFakeTimers();
  let bill = aBill();
  // The answer is a function, so that reading again gets the bill as reassigned below and not the
  // first one.
  const { readAgain, closed, end } = await closing(bill, { [`GET /orders/${bill.id}`]: () => ok(bill) });
  bill = { ...bill, itemsTotalKurus: bill.itemsTotalKurus + 11_000, grandTotalKurus: 83_000 };
  await readAgain();
  expect(field('Nakit').value).toBe('830,00');
  // Counted from the new total, the presses come at 400, 550 and 1050 ms. The first two are
  // ignored, as they may have been meant for ₺720; the last one, 500 ms after the press before it,
  // closes at ₺830.
  await pass(400);
  // A double click.
  await press(/^Kapat ve Öde/);
  await pass(150);
  await press(/^Kapat ve Öde/);
  expect(closed()).toBe(0);
  await pass(500);
  await press(/^Kapat ve Öde/);
  expect(closed()).toBe(1);
  end();
});

// The method is the payment that the dialog must arrive at by itself, and withdrawals is how often
// the basket is taken back. Only a waiting basket needs that: a cancelled one is gone, and a paid
// one supplies the payment.
test.each([
  { name: 'nothing is there', status: null, method: 'CASH', withdrawals: 0 },
  { name: 'it was given up there', status: 'CANCELLED', method: 'CASH', withdrawals: 0 },
  { name: 'its basket still waits there, and is taken back', status: 'SENT', method: 'CASH', withdrawals: 1 },
  { name: 'guests have paid there', status: 'PAID', method: 'CARD_IN_STORE', withdrawals: 0 },
] as const)('a bill is closed at once where $name', async ({ status, method, withdrawals }) => {
  const register = aRegister(status);
  const { closed, end } = await closing(register.bill, register.answers);
  // The dialog starts with cash, and the card payment comes only with the register's answer.
  await vi.waitFor(() => expect(payment()).toBe(method));
  await press(/^Kapat ve Öde/);
  await vi.waitFor(() => expect(told).toEqual(['closed']));
  expect([closed(), register.withdrawals]).toEqual([1, withdrawals]);
  end();
});

// These refusals are taken to mean that there is no register, so the bill closes without a
// question.
test.each([403, 404, 501])('a cloud that answers %i to all about registers has none', async (status) => {
  const bill = aBill();
  const refuse = (): ServerResult => ({ ok: false, status, body: null });
  const { end } = await closing(bill, {
    'GET /fiscal/settings': refuse,
    [`GET /fiscal/orders/${bill.id}`]: refuse,
    [`POST /tables/${TABLE}/close`]: () => ok({ ...bill, status: 'COMPLETED' }),
  });
  await press(/^Kapat ve Öde/);
  await vi.waitFor(() => expect(told).toEqual(['closed']));
  end();
});

test('a basket that takes six seconds to the register is no failure', async () => {
  const register = aRegister(null);
  const send = `POST /fiscal/orders/${register.bill.id}/send`;
  const { end } = await closing(register.bill, {
    ...register.answers,
    [send]: async () => {
      await new Promise((resolve) => setTimeout(resolve, 6000));
      register.be('SENT');
      return ok(register.sale);
    },
  });
  await screen.findByText('Yazarkasaya gönder');
  // findByText waits by real timers, so the fake clock starts after the first search and is off
  // again before the next. The press falls in between, which puts the six seconds of the answer on
  // the fake clock.
  vi.useFakeTimers();
  await press('Yazarkasaya gönder');
  await pass(5500);
  expect(screen.queryByRole('alert')).toBeNull();
  await pass(500);
  vi.useRealTimers();
  await screen.findByText(/^Cihazda bekliyor/);
  expect(screen.queryByRole('alert')).toBeNull();
  end();
});

test.each([
  { name: 'one answer about it is lost', lost: 1, news: ['closed'] },
  { name: 'the server can not be reached', lost: 2, news: ['common.networkError'] },
])('nobody is asked about the register when $name', async ({ lost, news }) => {
  const register = aRegister(null);
  const { end } = await closing(register.bill, register.answers);
  await screen.findByText('Yazarkasaya gönder');
  // Set up after the first reading, so only readings caused by the press count. With lost at 1 the
  // second reading succeeds and the bill closes; with 2 both are lost, and staff hear of the
  // network instead of a question about the register.
  let answersLost = 0;
  register.read = () => {
    answersLost += 1;
    return answersLost > lost ? ok(null) : LOST;
  };
  await press(/^Kapat ve Öde/);
  await vi.waitFor(() => expect(told).toEqual(news));
  expect(screen.queryByText(/^Yazarkasaya sorulamadı/)).toBeNull();
  end();
});

test.each([
  { name: 'they are paying', answer: null, text: 'Cihaz şu an ödeme alıyor.' },
  {
    name: 'nobody knows, since the cloud can not reach it',
    answer: () => refused('fiscal.unreachable'),
    text: /^Yazarkasaya sorulamadı/,
  },
  { name: 'nobody knows, since it never answers', answer: hangs, text: /^Yazarkasaya sorulamadı/ },
])('closing asks first where guests may pay at the register: $name', async ({ answer, text }) => {
  const register = aRegister('LOCKED');
  // Replaced before the dialog opens, so its first reading fails in the same way.
  if (answer) register.read = answer;
  const { closed, end } = await closing(register.bill, register.answers);
  vi.useFakeTimers();
  await press(/^Kapat ve Öde/);
  // Long enough for a reading that never answers to be given up.
  await pass(5000);
  vi.useRealTimers();
  screen.getByText(text);
  expect(closed()).toBe(0);
  // The same words now answer the question, and the bill closes although the register is not
  // settled.
  await press(/^Kapat ve Öde/);
  expect(closed()).toBe(1);
  end();
});

test('who closes a bill at once when guests have finished paying at the register books no other payment', async () => {
  const register = aRegister('LOCKED');
  const { closed, end } = await closing(register.bill, register.answers);
  await press(/^Kapat ve Öde/);
  screen.getByText('Cihaz şu an ödeme alıyor.');
  // No push follows, so the second press has to read the register itself. It finds the card
  // payment, puts it in place of cash and leaves the closing to another press.
  register.be('PAID');
  await press(/^Kapat ve Öde/);
  expect([payment(), closed()]).toEqual(['CARD_IN_STORE', 0]);
  end();
});

test('a bill is not closed when guests have paid another amount at the register, while staff were asked about it', async () => {
  const register = aRegister('LOCKED');
  const { closed, hearOfRegister, end } = await closing(register.bill, register.answers);
  type('İndirim', '20');
  await press(/^Kapat ve Öde/);
  screen.getByText('Cihaz şu an ödeme alıyor.');
  register.be('PAID');
  await hearOfRegister();
  await press(/^Kapat ve Öde/);
  // The dialog stood at 720 less 20, which is 700, while guests paid 720 by card. Booking either
  // silently would be wrong, so the paid amount is shown and staff are told that the figures
  // changed.
  expect([closed(), told, field('Kart (Kasada)').value]).toEqual([0, ['common.figuresChanged'], '720,00']);
  end();
});

test('an answer of the register that was overtaken by an older one books no other payment', async () => {
  vi.useFakeTimers();
  const register = aRegister('LOCKED');
  const { closed, hearOfRegister, end } = await closing(register.bill, register.answers);
  // Lets the first reading arrive under the fake clock, where findByText could not wait for it.
  await pass(0);
  screen.getByText('Cihazda ödeniyor');
  let arrive = () => {};
  register.read = () =>
    new Promise((answer) => {
      // Reads the sale when it is called, not when asked: the question sent first is answered
      // last, and brings PAID after the later one has brought LOCKED.
      arrive = () => answer(ok(register.sale));
    });
  await press(/^Kapat ve Öde/);
  register.read = () => ok(register.sale);
  await hearOfRegister();
  register.be('PAID');
  await act(async () => arrive());
  expect([payment(), closed()]).toEqual(['CARD_IN_STORE', 0]);
  end();
});

test('a round that another till adds while the register is being asked is paid, too', async () => {
  const register = aRegister(null);
  let { bill } = register;
  const { closed, end } = await closing(bill, {
    ...register.answers,
    [`GET /orders/${bill.id}`]: () => ok(bill),
  });
  await screen.findByText('Yazarkasaya gönder');
  register.read = () => {
    // Built from a fresh aBill and not from the last value, so a second reading of the register
    // does not add another 11_000.
    bill = { ...bill, itemsTotalKurus: aBill().itemsTotalKurus + 11_000, grandTotalKurus: 83_000 };
    return ok(null);
  };
  await press(/^Kapat ve Öde/);
  // The press was meant for 720, so it books nothing and the field moves on to 830.
  expect([closed(), told, field('Nakit').value]).toEqual([0, ['common.figuresChanged'], '830,00']);
  end();
});

test('a reward leaves the payment that staff have chosen since they pressed it', async () => {
  const bill = aBill();
  const path = `/orders/${bill.id}/loyalty`;
  let redeem = () => {};
  const { end } = await closing(bill, {
    [`GET ${path}`]: {
      enabled: true,
      stamps: 10,
      needed: 10,
      rewardsReady: 1,
      progress: 0,
      reward: { type: 'DISCOUNT', amountKurus: 20_000 },
      rewardValueKurus: 20_000,
      customerId: 'c1',
      customerName: 'Ayşe',
      redeemedKurus: null,
      orderStamps: 1,
    },
    [`POST ${path}/redeem`]: () =>
      new Promise((answer) => {
        // Held back so that the payment method can be changed while the reward is on its way.
        redeem = () => answer(ok(aBill(20_000)));
      }),
  });
  await screen.findByText('Ayşe');
  await press(/^Ödülü kullan/);
  fireEvent.change(screen.getByRole('combobox', { name: 'Ödeme' }), { target: { value: 'CARD_IN_STORE' } });
  await act(async () => redeem());
  // The method stays as chosen, but the amount follows the reward: 720 less 200 is 520.
  expect([payment(), field('Kart (Kasada)').value]).toEqual(['CARD_IN_STORE', '520,00']);
  end();
});

test('a basket that cannot be taken back is told, unless guests have begun to pay it', async () => {
  const register = aRegister('SENT');
  const { closed, end } = await closing(register.bill, register.answers);
  register.withdraw = () => {
    // Guests begin to pay at the very moment of the withdrawal, so its refusal leads to the
    // question and not to an error.
    register.be('LOCKED');
    return refused('fiscal.locked');
  };
  await press(/^Kapat ve Öde/);
  screen.getByText('Cihaz şu an ödeme alıyor.');
  await press('Vazgeç');
  expect(closed()).toBe(0);

  register.be('SENT');
  register.withdraw = () => LOST;
  await press(/^Kapat ve Öde/);
  // The whole list is compared, so it also proves that the first refusal was not told. A
  // withdrawal that is lost does not hold up the closing: the bill closes, and staff then hear
  // that the basket may still be there.
  await vi.waitFor(() => expect(told).toEqual(['closed', 'fiscal.terminal_busy']));
  expect(closed()).toBe(1);
  end();
});

test('a restaurant that had no register when last heard of waits for none', async () => {
  const register = aRegister(null);
  const none = { ...register.answers, 'GET /fiscal/settings': { available: true, device: null } };
  // Both dialogs belong in one test: the second relies on what the first one heard, that no device
  // is paired.
  (await closing(register.bill, none)).end();
  cleanup();
  const isSilent = { 'GET /fiscal/settings': hangs, [`GET /fiscal/orders/${register.bill.id}`]: hangs };
  const { closed, end } = await closing(register.bill, isSilent);
  // Neither reading will ever answer and no clock is moved on, so the bill can only close if
  // nothing waits for them.
  await press(/^Kapat ve Öde/);
  expect(closed()).toBe(1);
  end();
});

test('the payments of the register go when its receipt is voided, and nothing else is booked by the same press', async () => {
  const register = aRegister('PAID');
  const { closed, end } = await closing(register.bill, register.answers);
  await screen.findByText('Ödendi · Fiş 12');
  expect(payment()).toBe('CARD_IN_STORE');
  register.be('VOIDED');
  await press(/^Kapat ve Öde/);
  expect([payment(), closed()]).toEqual(['CASH', 0]);
  // The press finds the receipt voided, falls back to cash and stops there, so staff see the
  // change before they book it.
  expect(told).toEqual(['common.figuresChanged']);
  end();
});

test('the register takes no cover and service that were left out', async () => {
  const charges = {
    guests: 2,
    coverPerPersonKurus: 2000,
    coverKurus: 4000,
    servicePercent: 0,
    serviceKurus: 0,
  };
  const bill = { ...aBill(), surchargeKurus: 4000, tableCharges: charges, grandTotalKurus: 76_000 };
  const register = aRegister(null, bill);
  const { end } = await closing(bill, { ...register.answers });
  type('İndirim', '10');
  await press('Kuver / servisi kaldır');
  await press('Yazarkasaya gönder');
  // The register knows only the bill's 76_000, so waived charges travel as a discount: 1000 typed
  // plus 4000 of cover make 5000.
  expect(register.sentDiscounts).toEqual([5000]);
  end();
});

test('a bill whose service was still that of its first round is paid as it is closed', async () => {
  const charges = {
    guests: 2,
    coverPerPersonKurus: 0,
    coverKurus: 0,
    servicePercent: 10,
    serviceKurus: 1000,
  };
  const bill = { ...aBill(), surchargeKurus: 1000, tableCharges: charges, grandTotalKurus: 73_000 };
  const { end } = await closing(bill);
  // 10% of 72_000 is 7200, not the 1000 on the bill, so 79_200 is due instead of 73_000.
  expect([field('Nakit').value, closeButton().textContent]).toEqual(['792,00', 'Kapat ve Öde (₺792,00)']);
  expect(closeButton().disabled).toBe(false);
  end();
});

test('what the dialog holds rests while the bill is being closed', async () => {
  const bill = aBill();
  // The closing never gets its answer, which keeps the dialog in the state to be looked at.
  const { end } = await closing(bill, { [`POST /tables/${TABLE}/close`]: hangs });
  await press(/^Kapat ve Öde/);
  // A disabled fieldset disables the controls inside it, so checking the one around the payment is
  // enough.
  expect(screen.getByRole('combobox', { name: 'Ödeme' }).closest('fieldset')?.disabled).toBe(true);
  end();
});
