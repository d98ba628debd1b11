/*
 * Tests the quick switches on a whole board, opened by openBoard against a faked cloud. Tests
 * alter board.state to play another till or a platform, use answer to refuse single calls, and
 * read in board.changes what this till has sent. The expected texts are the Turkish ones on the
 * screen.
 */
import { act, cleanup, fireEvent, screen, waitFor } from '@testing-library/react';
import { afterEach, describe, expect, test, vi } from 'vitest';
import { openBoard, order, platformAccount, refuse } from '../board.fake';
import { lastStoresOpen } from './platform-stores';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
  // This store lives at module level, so one test's last reading would otherwise decide whether
  // the next sees news.
  lastStoresOpen.setState({ isOpen: null });
});

/**
 * The number is the id in the account's path and in its label: 1 gives accounts/1 and "Hesap 1".
 * The stores arrays below follow the order of the accounts.
 */
const getir = platformAccount(1, 'GETIR');
const trendyol = platformAccount(2, 'TRENDYOL');

const turn = async (name: string) => fireEvent.click(await screen.findByRole('switch', { name }));
// Also behind a dialog.
const isOn = (name: string) =>
  screen.getByRole('switch', { name, hidden: true }).getAttribute('aria-checked') === 'true';
const choose = async (name: string | RegExp) => fireEvent.click(await screen.findByRole('button', { name }));
/**
 * Waits for exactly one message: findByRole fails if there are two.
 */
const said = async () => (await screen.findByRole('status')).textContent;

const SETTINGS = 'PATCH /restaurant/settings';

describe('a switch that the cloud refuses', () => {
  // The restaurant's switch goes back and always tells why. Automatic accepting stays as turned on
  // this till, and a 403 passes in silence while a 500 is told.
  test.each([
    { name: 'Restoran Durumu', status: 403, isBack: true, isSaid: true },
    { name: 'Otomatik Onay', status: 403, isBack: false, isSaid: false },
    { name: 'Otomatik Onay', status: 500, isBack: false, isSaid: true },
  ])('$name, refused with $status', async ({ name, status, isBack, isSaid }) => {
    const board = openBoard({
      isStaff: true,
      // Undefined leaves the call to the fake's usual answer.
      answer: ({ call }) => (call === SETTINGS ? refuse(status) : undefined),
    });
    await turn(name);
    const wasOn = name === 'Restoran Durumu';
    await waitFor(() => {
      // The switch ends up on in all three rows: the restaurant was on and returns to it, while
      // accepting was off and stays turned.
      expect([board.changes.length, isOn(name)]).toEqual([1, isBack ? wasOn : !wasOn]);
      expect(screen.queryAllByRole('status')).toHaveLength(isSaid ? 1 : 0);
    });
    const { restaurantOpen, autoAcceptPlatform } = board.state.device.ops;
    // The device's copy must agree with the screen: accepting is stored as true in the two rows
    // where it was turned, and remains false in the first.
    expect([restaurantOpen, autoAcceptPlatform]).toEqual([true, !isBack]);
  });
});

test('only what was changed is sent, so that two tills do not undo each other', async () => {
  const board = openBoard({ restaurant: { avgDeliveryMinutes: 35 } });
  const minutes = await screen.findByRole<HTMLSelectElement>('combobox');
  // 35 is not among the fixed choices, so this also shows that the select has added it.
  expect(minutes.value).toBe('35');
  // Another till closes the restaurant after this one has loaded. Had the whole copy been sent
  // along with the minutes, it would have opened again.
  board.state.restaurant.isOpen = false;
  fireEvent.change(minutes, { target: { value: '50' } });
  await waitFor(() => expect(isOn('Restoran Durumu')).toBe(false));
  expect(board.changes).toEqual([`${SETTINGS} 50`]);
});

test('what another till turns is turned here within a minute', async () => {
  // The fake clock also moves along with real time, so that the waiting queries can still finish.
  vi.useFakeTimers({ shouldAdvanceTime: true });
  const board = openBoard({});
  await screen.findByRole('switch', { name: 'Restoran Durumu' });
  board.state.restaurant = { ...board.state.restaurant, isOpen: false };
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  await waitFor(() => expect(isOn('Restoran Durumu')).toBe(false));
  // What is heard from the cloud must not be sent back to it.
  expect(board.changes).toEqual([]);
});

describe('closing the restaurant', () => {
  const close = 'POST /integrations/accounts/1/store/close';

  test('closes the chosen stores with it, and names those that refuse', async () => {
    const board = openBoard({
      accounts: [getir, trendyol],
      stores: [true, true],
      answer: ({ call }) => (call === close ? refuse(502) : undefined),
    });
    // The chip shows that the accounts have been read before the switch is turned.
    await screen.findByRole('img', { name: 'Hesap 2: Aktif' });
    await turn('Restoran Durumu');
    // Turning only opens the dialog; nothing closes before the owner confirms.
    expect(isOn('Restoran Durumu')).toBe(true);
    // Leaves store 2 out, hence the count of 1 on the button below.
    fireEvent.click(await screen.findByRole('switch', { name: 'Hesap 2' }));
    await choose('1 mağazayı kapat');
    expect(await said()).toBe('Platform kabul etmedi: Hesap 1');
    // The restaurant comes first, then the chosen store; there is no call for store 2.
    expect(board.changes).toEqual([`${SETTINGS} false`, close]);
  });

  test('counts a store as closed when only the answer was lost', async () => {
    const board = openBoard({
      accounts: [getir],
      stores: [true],
      answer({ call }) {
        if (call !== close) return undefined;
        // The store does close, but the answer is refused with status 0. setStoreOpen then reads
        // the store again and finds it closed, which counts as success.
        board.state.stores = [false];
        return refuse(0);
      },
    });
    await screen.findByRole('img', { name: 'Hesap 1: Aktif' });
    await turn('Restoran Durumu');
    await choose('1 mağazayı kapat');
    expect(await said()).toBe('1 platform mağazası kapatıldı');
  });

  test('leaves the stores open with a restaurant that could not be closed, and tells why', async () => {
    const board = openBoard({
      accounts: [getir],
      stores: [true],
      answer: ({ call }) => (call === SETTINGS ? refuse(500) : undefined),
    });
    await screen.findByRole('img', { name: 'Hesap 1: Aktif' });
    await turn('Restoran Durumu');
    await choose('1 mağazayı kapat');
    await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
    expect(await said()).toBe('Sunucu hatası — lütfen tekrar deneyin');
    expect(isOn('Restoran Durumu')).toBe(true);
    // No store call follows the failed one: stores change only once the restaurant has.
    expect(board.changes).toEqual([`${SETTINGS} false`]);
  });

  test('needs no newer program for a platform that only the cloud knows', async () => {
    // The cast gets a platform past the type check that the program does not know. Only the known
    // account is then offered, so the button counts 1.
    const newer = { ...trendyol, platform: 'YENI_PLATFORM' } as never;
    const board = openBoard({ accounts: [getir, newer], stores: [true, true] });
    await turn('Restoran Durumu');
    await choose('1 mağazayı kapat');
    await waitFor(() => expect(board.changes).toEqual([`${SETTINGS} false`, close]));
  });

  test('asks about the stores also when they could not be read before', async () => {
    let isAway = true;
    const board = openBoard({
      accounts: [getir],
      stores: [true],
      answer: ({ call }) => (isAway && call === 'GET /integrations/health' ? refuse(0) : undefined),
    });
    // The first attempt cannot read the accounts, so it reports that and sends nothing. The second
    // reads them anew and reaches the dialog.
    await turn('Restoran Durumu');
    expect(await said()).toMatch(/^Sunucuya ulaşılamadı/);
    expect(board.changes).toEqual([]);
    isAway = false;
    await turn('Restoran Durumu');
    await choose('1 mağazayı kapat');
    await waitFor(() => expect(board.changes).toEqual([`${SETTINGS} false`, close]));
  });
});

test("what happens on the platforms turns the restaurant's switch, but the first look does not open it", async () => {
  const board = openBoard({ accounts: [getir], stores: [true], restaurant: { isOpen: false } });
  // Focusing the window makes the board read the stores again, without waiting for a timer.
  const lookAgain = () => fireEvent.focus(window);
  await waitFor(() => expect(lastStoresOpen.getState().isOpen).toBe(true));
  // The first reading finds the store open with no earlier one to compare, so followStores notes
  // it and leaves the restaurant closed.
  expect(isOn('Restoran Durumu')).toBe(false);

  // Closing the store matches the restaurant, which is closed already, and saves nothing. Opening
  // it then is news that differs, and gives the single change expected at the end.
  for (const isOpen of [false, true]) {
    board.state.stores = [isOpen];
    lookAgain();
    await waitFor(() => expect(lastStoresOpen.getState().isOpen).toBe(isOpen));
  }
  await waitFor(() => expect(isOn('Restoran Durumu')).toBe(true));
  expect(board.changes).toEqual([`${SETTINGS} true`]);
});

test('an order that comes after another till has turned "Otomatik Onay" off waits for staff', async () => {
  const board = openBoard({ restaurant: { autoAcceptOrders: true } });
  await waitFor(() => expect(isOn('Otomatik Onay')).toBe(true));
  board.state.restaurant = { ...board.state.restaurant, autoAcceptOrders: false };
  board.state.orders = [order(42, { status: 'NEW', channel: 'TRENDYOL' })];
  // Nothing but the order is announced: the board has to ask the cloud about the switch itself
  // before it accepts.
  board.service.push('orders:changed', undefined);
  await waitFor(() => expect(isOn('Otomatik Onay')).toBe(false));
  expect(board.changes).toEqual([]);
});

test('staff who turn "Otomatik Onay" hear no error about the accounts that only the owner may change', async () => {
  const board = openBoard({
    isStaff: true,
    accounts: [getir],
    // Only the account calls are refused; the restaurant's own setting goes through.
    answer: ({ call }) => (call.startsWith('PATCH /integrations/accounts') ? refuse(403) : undefined),
  });
  await screen.findByRole('img', { name: 'Hesap 1: Aktif' });
  await turn('Otomatik Onay');
  await waitFor(() => expect(board.changes).toContain('PATCH /integrations/accounts/1 true'));
  // Once the switch is usable again the saving is over. Looking for a message any earlier would
  // prove nothing.
  await waitFor(() =>
    expect(screen.getByRole('switch', { name: 'Otomatik Onay' })).toHaveProperty('disabled', false),
  );
  expect(screen.queryByRole('status')).toBeNull();
});

describe("the platform accounts accept by themselves as the restaurant does, not as this till's copy says", () => {
  const account = 'PATCH /integrations/accounts/1';

  test('an account that was connected later follows', async () => {
    // The restaurant accepts by itself and the account does not yet, so one change brings it in
    // line without any press.
    const board = openBoard({ accounts: [getir], restaurant: { autoAcceptOrders: true } });
    await waitFor(() => expect(board.changes).toEqual([`${account} true`]));
  });

  test('after another till has turned the switch, this one follows instead of turning it back', async () => {
    // The account agrees with the restaurant at first, so there is nothing to align.
    const board = openBoard({
      restaurant: { autoAcceptOrders: true },
      accounts: [{ ...getir, autoAccept: true }],
    });
    await waitFor(() => expect(isOn('Otomatik Onay')).toBe(true));
    board.state.restaurant.autoAcceptOrders = false;
    // Now the account and the restaurant are both off, and only this till's copy still says on.
    // Aligning by that copy would turn the account on again.
    board.state.accounts = [getir];
    fireEvent.change(screen.getByRole('combobox'), { target: { value: '50' } });
    await waitFor(() => expect(isOn('Otomatik Onay')).toBe(false));
    expect(board.changes).not.toContain(`${account} true`);
  });
});
