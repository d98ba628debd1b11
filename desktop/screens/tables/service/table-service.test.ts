/*
 * Runs the whole table service against a fake bridge and a small cloud made of a few variables. A
 * test fills bills, opens the tables, sits down at one and presses something; then it looks at
 * state(), at what staff were told, at sent() and at printed(). Each request goes to answer first
 * and falls through to read() when that gives undefined, so a POST nobody has prepared comes back
 * as 404. The variables are shared by the tests and set anew before each.
 */
import { linesOffSale } from '@core/cart/off-sale';
import { directDraft } from '@core/menu/product-picker';
import { fakeBridge } from '@screens/base/bridge.fake';
import { PAPER_OUT_MS } from '@screens/base/paper-out';
import type { ServerResult } from '@shared/device/server-result';
import { WEEKDAYS } from '@shared/domain/delivery/weekdays';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type RestaurantSettingsDto,
  restaurantSettingsDtoSchema,
} from '@shared/domain/settings/restaurant-settings';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import type { BoardTable } from '@shared/records/tables/tables-board';
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { aMenu } from '../../../../tests/fixtures/menu';
import { anOrder } from '../../../../tests/fixtures/order';
import { createTableService } from './create-table-service';
import { DUE_PAPERS_STORAGE_KEY } from './round-papers';
import { TABLE_DRAFTS_STORAGE_KEY } from './table-drafts';
import type { TableService, TablesHouse } from './table-service';

/**
 * Two hex digits complete the last group of a UUID, 10 + 2 = 12, so bills, lines and tables can be
 * told apart by their endings.
 */
const id = (end: string) => `019b3f60-5a00-7a10-8c00-0000000000${end}`;
const [T1, T2, T3] = [id('71'), id('72'), id('73')];
/**
 * The dish that the tests order. It costs 22 000, the same amount that withRound puts on a bill.
 */
const kunefe = directDraft(aMenu().categories[1]!.products[0]!);
const ok = (body: unknown): ServerResult => ({ ok: true, status: 200, body });
/**
 * No answer says nothing about whether the cloud did the work. A test that wants the work done has
 * to change bills itself before it returns LOST; a refusal leaves bills as they are.
 */
const LOST: ServerResult = { ok: false, status: 0, body: null };
const refused = (message: string): ServerResult => ({ ok: false, status: 409, body: { message } });

/**
 * Without fee and discount the bill comes to 72 000, from which the tests reckon. The changes are
 * spread last, so they win over these figures.
 */
const aBill = (end: string, tableId: string, changes: Partial<OrderDto> = {}) =>
  anOrder({
    id: id(end),
    channel: 'TABLE',
    status: 'ACCEPTED',
    tableId,
    deliveryFeeKurus: 0,
    discountKurus: 0,
    grandTotalKurus: 72_000,
    ...changes,
  });
const withRound = (bill: OrderDto): OrderDto => ({
  ...bill,
  grandTotalKurus: bill.grandTotalKurus + 22_000,
  items: [...bill.items, { ...anOrder().items[1]!, id: id('19') }],
  updatedAt: '2026-12-22T17:00:00.000Z',
});

// What the cloud has, and what it answers to everything else.
let bills: OrderDto[];
let inactive: string[];
/**
 * Gets method and path as one string, such as "GET /tables/board". Tests replace it in the middle
 * of their course, and often from within itself, to make one call behave unlike the next.
 */
let answer: (call: string, body: unknown) => ServerResult | Promise<ServerResult> | undefined;
let service: ReturnType<typeof fakeBridge>;
let told: string[];
let requests: TableRequestDto[];
let isOwner: boolean;
let settings: RestaurantSettingsDto | null;
let close: () => void;

/**
 * The board is worked out from bills at each reading, so a test moves or ends a bill there and the
 * table follows. Only an ACCEPTED bill counts as open, and the first one in the list wins.
 */
function boardTable(tableId: string, name: string): BoardTable {
  const bill = bills.find((each) => each.tableId === tableId && each.status === 'ACCEPTED');
  const openOrder = bill && {
    id: bill.id,
    dailyNumber: bill.dailyNumber,
    grandTotalKurus: bill.grandTotalKurus,
    openedAt: bill.createdAt,
    itemCount: bill.items.length,
  };
  const place = { areaId: id('a1'), name, sortOrder: 0, planX: null, planY: null, shape: 'SQUARE' as const };
  return { id: tableId, ...place, active: !inactive.includes(tableId), openOrder: openOrder ?? null };
}

/**
 * A bill is found by its id whatever its status, so one that has ended can still be read although
 * no table on the board shows it.
 */
function read(call: string): ServerResult {
  if (call === 'GET /tables/board') {
    const tables = [boardTable(T1, 'B-1'), boardTable(T2, 'B-2'), boardTable(T3, 'B-3')];
    return ok({ areas: [{ id: id('a1'), name: 'Bahçe', sortOrder: 0, tables }] });
  }
  const bill = bills.find((each) => call === `GET /orders/${each.id}`);
  return bill ? ok(bill) : { ok: false, status: 404, body: null };
}

/**
 * The posts in the order they were asked, each as path and body, also those that were refused or
 * lost. The table's part of the path is cut off, so it doesn't show which table a post was for; a
 * path that doesn't begin with /tables/ stays whole.
 */
const sent = () =>
  service.asked.flatMap(({ channel, args: [method, path, body] }) =>
    channel === 'api:request' && method === 'POST'
      ? [[String(path).replace(/^\/tables\/[^/]+/, ''), body]]
      : [],
  );
// The next change doesn't arrive, and nothing can be asked after it.
function cutOff() {
  // Readings still get through until the first POST. That one puts the next answer in place before
  // it returns, so from then on readings are lost too, until the test sets answer again.
  answer = (call) => {
    if (!call.startsWith('POST')) return;
    answer = () => LOST;
    return LOST;
  };
}
/**
 * Both print channels begin alike, so receipts and kitchen tickets stand in one list. An entry is
 * a bill's id with either ['receipt'] or the ids of the lines to cook. It counts what was asked
 * for, also when the printing failed.
 */
const printed = () =>
  service.asked.filter(({ channel }) => channel.startsWith('orders:print')).map(({ args }) => args);

beforeEach(() => {
  // Drafts and due papers outlive a service, so what one test leaves here would be picked up by
  // the next one that opens the tables.
  localStorage.clear();
  [bills, inactive, told, requests, isOwner] = [[], [], [], [], true];
  settings = restaurantSettingsDtoSchema.parse({});
  answer = () => undefined;
  service = fakeBridge({
    'menu:get': aMenu,
    'api:request': async (method, path, body) =>
      (await answer(`${method} ${path}`, body)) ?? read(`${method} ${path}`),
    'orders:get': (orderId) => {
      // This computer's own copy of a bill, which here keeps up with the cloud at once. A test
      // that answers a round without touching bills leaves this copy behind.
      const order = bills.find((bill) => bill.id === orderId);
      return order ? { order, syncState: 'synced', provisional: false } : null;
    },
    'orders:print': () => [],
    'orders:print-kitchen': () => [],
  });
});
afterEach(() => close());

/**
 * Ends only when the menu and a first board have been read, so a press that follows finds its
 * table. Before that a selectTable could meet a board that isn't there.
 */
async function openTables() {
  const tables = createTableService();
  // Looks the variables up when it is called, so a test may change isOwner, settings or requests
  // while the tables are open.
  const house = (): TablesHouse => ({
    isOwner,
    settings,
    requests,
    reloadRequests: async () => void told.push('requests read'),
    // The table's name stands in front only where the service hands one over. "B-1: paperWaits" is
    // thus news that names its table, and plain "opened" is news without one.
    tell: (news, _, table) => void told.push(table ? `${table}: ${news}` : news),
    tellError: (errorKey, table) => void told.push(table ? `${table}: ${errorKey}` : errorKey),
  });
  // Kept outside for afterEach. Opening the tables again puts the newer function in its place.
  close = tables.open(house);
  await vi.waitFor(() => expect(tables.store.getState().isMenuRead).toBe(true));
  await tables.loadBoard();
  // Selecting doesn't wait for the bill, so loadBill is awaited too. Tests about the moment in
  // between call selectTable alone.
  const sitDown = async (tableId: string) => {
    tables.selectTable(tableId, 'Bahçe');
    await tables.loadBill();
  };
  return { tables, state: tables.store.getState, sitDown };
}

test('a bill that is slow to come never shows at the next table', async () => {
  bills = [aBill('01', T1), aBill('02', T2)];
  const { tables, state, sitDown } = await openTables();
  // Filled in once the first bill is asked for. Calling it after sitDown(T2) makes that bill
  // arrive last.
  let arrive = (_: ServerResult) => {};
  answer = (call) =>
    call === `GET /orders/${id('01')}` ? new Promise((resolve) => (arrive = resolve)) : undefined;
  tables.selectTable(T1, 'Bahçe');
  await sitDown(T2);
  arrive(ok(bills[0]));
  // Gives the late bill the time of one more reading to do harm. takeBill compares its id with the
  // bill on show and lets it go.
  await tables.loadBoard();
  expect(state().bill?.id).toBe(id('02'));
});

test("another till's round is on the bill with the next board, also when a first reading failed", async () => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  answer = (call) => (call.startsWith('GET /orders') ? LOST : undefined);
  await sitDown(T1);
  expect(state()).toMatchObject({ bill: null, billErrorKey: 'common.networkError' });
  // There is no bill to close after the failed reading, so no dialog may open on guessed figures.
  await tables.beginClose();
  expect(state().dialog).toBeNull();

  answer = () => undefined;
  bills = [withRound(bills[0]!)];
  await tables.loadBoard();
  // A bill of null differs from what the board says, so followBoard has it read again. loadBoard
  // doesn't wait for that reading, hence the waiting here. Three lines and the new one make four.
  await vi.waitFor(() => expect(state().bill?.items).toHaveLength(4));
});

test('a table that another till opens first takes the cart as its next round', async () => {
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  // The board on show is from before this, so the press still tries an opening, which the cloud
  // refuses.
  bills = [aBill('01', T1)];
  answer = (call) => (call.endsWith('/open') ? refused('tables.table_occupied') : undefined);
  await tables.confirmEntry();
  // After the refusal the sheet stands on the other till's bill. The line is still in the cart and
  // no longer marked as on its way, so the next press can send it as a round.
  expect(state()).toMatchObject({ entry: { kind: 'round', orderId: id('01') }, sending: new Set() });
  expect(state().cart).toHaveLength(1);

  answer = (call) => {
    if (!call.endsWith('/rounds')) return;
    bills = bills.map(withRound);
    return ok(bills[0]);
  };
  await tables.confirmEntry();
  expect(told).toEqual(['tables.table_occupied', 'roundAdded']);
  expect(state().cart).toEqual([]);
  expect(printed()).toEqual([
    [id('01'), ['receipt']],
    [id('01'), [id('19')]],
  ]);
});

test('the note of a first round goes with it also when another till opens the table first', async () => {
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  tables.changeNote('FISTIK ALERJİSİ');
  bills = [aBill('01', T1)];
  // This board turns the opening into a round before any dish has been typed, and the note has to
  // come along.
  await tables.loadBoard();
  tables.add(kunefe);
  tables.add({ ...kunefe, note: 'kaymaklı' });
  tables.leaveSheet();
  await sitDown(T1);
  expect(state()).toMatchObject({ entry: { kind: 'round' }, orderNote: 'FISTIK ALERJİSİ' });

  // What is typed while they are on their way waits for the next round.
  answer = (call) => {
    if (!call.endsWith('/rounds')) return;
    tables.changeNote('çay açık olsun');
    return ok(withRound(bills[0]!));
  };
  await tables.confirmEntry();
  // The body of this round has no note beside its items, so the order's note goes into each line.
  // A line with a note of its own keeps it in front: "kaymaklı, FISTIK ALERJİSİ".
  expect(sent()).toEqual([
    [
      '/rounds',
      {
        items: [
          expect.objectContaining({ note: 'FISTIK ALERJİSİ' }),
          expect.objectContaining({ note: 'kaymaklı, FISTIK ALERJİSİ' }),
        ],
      },
    ],
  ]);
  expect(state()).toMatchObject({ cart: [], orderNote: 'çay açık olsun' });
});

test('a note without dishes waits for whoever comes back, also over a restart, until the bill of its guests ends', async () => {
  const restart = async () => {
    // The new service has a store of its own, so a note that it shows has come out of
    // localStorage.
    close();
    const opened = await openTables();
    await opened.sitDown(T1);
    return opened;
  };
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  tables.changeNote('FISTIK ALERJİSİ');
  await sitDown(T2);
  expect(tables.store.getState().orderNote).toBe('');
  expect((await restart()).state().orderNote).toBe('FISTIK ALERJİSİ');
  // The first bill that the note meets is taken as that of its guests, and the note stays. When
  // bill 02 stands there instead, other guests do, and the note has to go.
  bills = [aBill('01', T1)];
  expect((await restart()).state().orderNote).toBe('FISTIK ALERJİSİ');
  bills = [aBill('02', T1)];
  expect((await restart()).state().orderNote).toBe('');
});

test('a note ends also with a bill that another till has opened and closed while this one showed no tables', async () => {
  const { tables, sitDown } = await openTables();
  const startedAt = Date.now();
  for (const tableId of [T1, T2]) {
    await sitDown(tableId);
    tables.changeNote('FISTIK ALERJİSİ');
  }
  close();
  // The hour of opening decides. The first table's bill was opened a second from now, after its
  // note, so the note ended with it. The other was opened a second before the notes were begun and
  // can't be the one they were for.
  const ended = (tableId: string, openedAt: number) => {
    const order = aBill('01', tableId, { status: 'COMPLETED', createdAt: new Date(openedAt).toISOString() });
    return { order, syncState: 'synced' as const, provisional: false };
  };
  // At the second table it was that of the guests before.
  const today = [ended(T1, Date.now() + 1000), ended(T2, startedAt - 1000)];
  // Bills that have ended are on no board; only the list of today's orders still knows them.
  service.answer({ 'orders:list-today': () => today });
  const { state } = await openTables();
  // Only the second table's draft is left, as its note still waits for a bill.
  expect([...state().drafts.keys()]).toEqual([T2]);
});

test('guests are told also while nobody knows whether they pay a cover', async () => {
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  // Nobody can say now whether a cover is charged. The number of guests must still reach the body
  // as guestCount, instead of being left out for want of the settings.
  settings = null;
  tables.changeGuests(4);
  tables.add(kunefe);
  await tables.confirmEntry();
  expect(sent()).toEqual([['/open', expect.objectContaining({ guestCount: 4 })]]);
});

test('a board from before the opening takes no bill off the sheet', async () => {
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  // Taken while the table is still empty, and handed over only after the opening.
  const before = read('GET /tables/board');
  let arrive = (_: ServerResult) => {};
  let isFirst = true;
  answer = (call, body) => {
    if (call === 'GET /tables/board') {
      // Each board after the first is lost, so no newer reading can repair what the old one might
      // have done to the sheet.
      if (!isFirst) return LOST;
      isFirst = false;
      return new Promise((resolve) => (arrive = resolve));
    }
    if (!call.endsWith('/open')) return;
    // The till makes up the bill's id and sends it along. The cloud here takes it over, which is
    // how an opening can be recognised by its id.
    const { clientGeneratedId } = body as { clientGeneratedId: string };
    bills = [{ ...aBill('01', T1), id: clientGeneratedId, items: anOrder().items.slice(1, 2) }];
    return ok(bills[0]);
  };
  const reading = tables.loadBoard();
  const opening = tables.confirmEntry();
  await vi.waitFor(() => expect(told).toEqual(['opened']));
  // readBoard drops a board when a change of ours was counted after it had been asked for. Taken
  // as new, this one would show no open bill and followBoard could clear the sheet.
  arrive(before);
  await Promise.all([reading, opening]);
  // The next one could not be read.
  expect(state()).toMatchObject({
    entry: { kind: 'round' },
    bill: { id: bills[0]!.id },
    boardErrorKey: 'common.networkError',
  });
});

test('lines on their way stay as they are, and new ones stay when those have left', async () => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  const [line] = state().cart;
  let arrive = (_: ServerResult) => {};
  // Holds the round back, so that the presses below fall between its leaving and its answer.
  answer = (call) => (call.endsWith('/rounds') ? new Promise((resolve) => (arrive = resolve)) : undefined);
  const sending = tables.confirmEntry();
  await vi.waitFor(() => expect(state().sending).toEqual(new Set([line!.id])));
  // The line is in sending, so neither this nor the removal may touch it. Otherwise the cart would
  // differ from what the cloud is about to put on the bill.
  tables.changeCart({ type: 'increment', id: line!.id });
  tables.removeLine(line!);
  tables.add({ ...kunefe, note: 'kaymaklı' });
  tables.leaveSheet();
  bills = bills.map(withRound);
  arrive(ok(bills[0]));
  await sending;

  // The answer takes away only the lines that were sent. The one typed meanwhile stays in the
  // draft, although the sheet has been left.
  expect(state().drafts.get(T1)?.lines).toMatchObject([{ note: 'kaymaklı' }]);
  // The quantity of 1 shows that the increment did nothing. A single post shows that the removal
  // wasn't logged either.
  expect(sent()).toEqual([['/rounds', { items: [{ productId: id('d2'), qty: 1, modifiers: [] }] }]]);
});

test.each([
  { name: 'the next table', leave: (tables: TableService) => tables.selectTable(T2, 'Bahçe') },
  { name: 'another screen', leave: () => close() },
])('who has gone on to $name hears which round was refused', async ({ leave }) => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  let arrive = (_: ServerResult) => {};
  answer = (call) => (call.endsWith('/rounds') ? new Promise((resolve) => (arrive = resolve)) : undefined);
  const sending = tables.confirmEntry();
  // The round must have left before staff do; otherwise leaving would come first and there would
  // be no refusal to tell.
  await vi.waitFor(() => expect(sent()).toHaveLength(1));
  leave(tables);
  arrive(refused('orders.item_unavailable'));
  await sending;
  // The sheet is no longer on show, so the news has to name its table.
  expect(told).toEqual(['B-1: orders.item_unavailable']);
});

test('what is taken off while a slow bill is read before its round is not sent', async () => {
  bills = [aBill('01', T1)];
  const { tables, state } = await openTables();
  // Each reading of a bill waits in this list until the test lets it arrive.
  const readings: ((answer: ServerResult) => void)[] = [];
  answer = (call) => {
    if (call.endsWith('/rounds')) return ok(withRound(bills[0]!));
    return call.startsWith('GET /orders') ? new Promise((resolve) => readings.push(resolve)) : undefined;
  };
  tables.selectTable(T1, 'Bahçe');
  tables.add(kunefe);
  tables.add({ ...kunefe, note: 'kaymaklı' });
  const sending = tables.confirmEntry();
  // One for the sheet, one for the round.
  await vi.waitFor(() => expect(readings).toHaveLength(2));
  // The round still waits for its own reading and hasn't been posted, so its lines can be taken
  // off up to this moment.
  tables.removeLine(state().cart[0]!);
  // Later readings get their answer at once; only the two that were caught are answered by hand.
  answer = (call) => (call.endsWith('/rounds') ? ok(withRound(bills[0]!)) : undefined);
  for (const arrive of readings) arrive(ok(bills[0]));
  await sending;
  // The removal is posted too, for the log, so the round is looked for at the end of the list.
  expect(sent().at(-1)).toEqual(['/rounds', { items: [expect.objectContaining({ note: 'kaymaklı' })] }]);
});

test('a round goes to no bill but the one on show: others may sit there by now', async () => {
  bills = [aBill('01', T1)];
  const { tables, state } = await openTables();
  // The board on show still names bill 01, so the press is meant for it, while the cloud already
  // has bill 02 at the table.
  bills = [aBill('01', T1, { status: 'COMPLETED' }), aBill('02', T1)];
  tables.selectTable(T1, 'Bahçe');
  tables.add(kunefe);
  await tables.confirmEntry();
  expect([told, sent()]).toEqual([['tables.not_open'], []]);
  // The sheet has gone over to the new bill and the cart is kept. It takes another press by
  // somebody who has seen the change to send it there.
  expect(state()).toMatchObject({ entry: { orderId: id('02') }, cart: [{ productName: 'Künefe' }] });
});

test('a round that got to the guests who had just taken the table is found there, not sent again', async () => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  answer = (call) => {
    if (!call.endsWith('/rounds')) return;
    // They have a Künefe of their own.
    bills = [aBill('01', T2), withRound(aBill('02', T1))];
    // From here on the board can't be read, so nobody can tell which bill the round has reached.
    answer = (next) => (next === 'GET /tables/board' ? LOST : undefined);
    return LOST;
  };
  await tables.confirmEntry();
  // A press after a lost answer looks for the round first. As the board is still out of reach, it
  // ends in the same error and posts nothing.
  await tables.confirmEntry();
  expect(told).toEqual(['common.networkError', 'common.networkError']);
  answer = () => undefined;
  await tables.confirmEntry();
  // One post over three presses: the last one found the round on bill 02 and took it for done.
  expect([told.slice(2), sent()]).toEqual([['roundAdded'], [['/rounds', expect.anything()]]]);
  expect(state()).toMatchObject({ entry: { orderId: id('02') }, cart: [] });
  await vi.waitFor(() => expect(printed()).toContainEqual([id('02'), [id('19')]]));
});

test('a bill that another till closes leaves the round that is being typed as an opening', async () => {
  bills = [aBill('01', T1), aBill('02', T2)];
  const { tables, state, sitDown } = await openTables();
  const closeElsewhere = (orderId: string) => {
    bills = bills.map((bill) => (bill.id === orderId ? { ...bill, status: 'COMPLETED' } : bill));
    return tables.loadBoard();
  };
  await sitDown(T2);
  await closeElsewhere(id('02'));
  // With an empty cart followBoard leaves the entry as it is and only says that the bill is gone.
  expect(state()).toMatchObject({ entry: { kind: 'round' }, billErrorKey: 'tables.not_open' });
  tables.add(kunefe);
  // The first dish turns the sheet into an opening, since there is no bill left to add a round to.
  expect(state()).toMatchObject({ entry: { kind: 'open' }, cart: [{ productName: 'Künefe' }] });
  told = [];

  await sitDown(T1);
  tables.add(kunefe);
  await closeElsewhere(id('01'));
  // With a line in the cart the way is shorter: followBoard makes an opening of the sheet at once,
  // keeps the line and tells staff.
  expect(state()).toMatchObject({ entry: { kind: 'open', tableName: 'B-1' }, bill: null });
  expect(told).toEqual(['tables.not_open']);
  await tables.confirmEntry();
  expect(sent()).toEqual([['/open', expect.objectContaining({ items: [expect.anything()] })]]);
});

test('staff hear that others sit at the table by now before they go on with what they began', async () => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  // Ends the bills so far, puts a new one at the table and lets the board bring the news.
  const sitThereNow = (end: string) => {
    bills = [...bills.map((bill) => ({ ...bill, status: 'COMPLETED' as const })), aBill(end, T1)];
    return tables.loadBoard();
  };
  await sitDown(T1);
  await sitThereNow('02');
  // Neither a dialog nor a line had been begun, so the sheet changes to the new bill without a
  // word.
  expect(told).toEqual([]);
  await tables.beginClose();
  await sitThereNow('03');
  // The dialog held the figures of the bill before, so it has to go.
  expect(state()).toMatchObject({ entry: { orderId: id('03') }, dialog: null });
  tables.add(kunefe);
  await sitThereNow('04');
  // Once for the open dialog and once for the line in the cart. The first change of guests has
  // added nothing.
  expect(told).toEqual(['common.figuresChanged', 'common.figuresChanged']);
});

test('a dish that has run out is known as soon as its round is refused', async () => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  const offSale = () => linesOffSale(state().menu?.menu ?? null, state().cart);
  expect(offSale()).toEqual([]);
  const { categories, ...menu } = aMenu();
  // Only the first category is left, and the dish is in the second.
  service.answer({ 'menu:get': () => ({ ...menu, categories: categories.slice(0, 1) }) });
  answer = (call) => (call.endsWith('/rounds') ? refused('orders.item_unavailable') : undefined);
  await tables.confirmEntry();
  // The refusal leads to a new reading of the menu, which may still be under way when the press is
  // over. The line stays in the cart, now as one that is off sale.
  await vi.waitFor(() => expect(offSale()).toMatchObject([{ productName: 'Künefe' }]));
});

test('a round whose ticket can not be printed is told', async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  // This computer's copy stays behind.
  answer = (call) => (call.endsWith('/rounds') ? ok(withRound(bills[0]!)) : undefined);
  await tables.confirmEntry();
  // The round itself is on the bill, so it is told as added first; the paper is a matter of its
  // own.
  await vi.waitFor(() => expect(told).toEqual(['roundAdded', 'home.orders.reprintFailed']));
  expect(printed()).toEqual([]);
});

test('a round whose paper waits for a printer is told, also to whoever serves the next table by then', async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  answer = (call) => {
    if (!call.endsWith('/rounds')) return;
    bills = bills.map(withRound);
    return ok(bills[0]);
  };
  // Still pending at each look into the queue, so the ticket is never seen as printed.
  const job = { id: 'kitchen 1', docType: 'kitchen', status: 'pending', attempts: 3 } as const;
  const facts = { lastError: null, orderId: id('01'), createdAt: '', updatedAt: '' };
  service.answer({
    'orders:print-kitchen': () => [job.id],
    'print:queue:list': () => [{ ...job, ...facts }],
  });
  // The fake clock has to run before the press, so that the wait for the paper is timed by it and
  // can be passed at once.
  vi.useFakeTimers();
  await tables.confirmEntry();
  await sitDown(T2);
  await vi.advanceTimersByTimeAsync(PAPER_OUT_MS);
  vi.useRealTimers();
  // B-1 is named because the sheet shows the second table by the time the wait is over.
  expect(told).toEqual(['roundAdded', 'B-1: paperWaits']);
});

test("papers of a bill that isn't this restaurant's are given up", async () => {
  // What an earlier run would have left behind: a ticket that is due for a bill which, with bills
  // empty, can be found nowhere.
  const due = [{ orderId: id('01'), tableId: T1, lineIds: [id('19')] }];
  localStorage.setItem(DUE_PAPERS_STORAGE_KEY, JSON.stringify(due));
  vi.useFakeTimers();
  await openTables();
  // By then the papers are given up. The key must be gone as well, or each new start would tell
  // the same failure again.
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  expect(told).toEqual(['home.orders.reprintFailed']);
  expect(localStorage.getItem(DUE_PAPERS_STORAGE_KEY)).toBe(null);
});

test.each([
  {
    name: 'the ticket',
    full: { 'orders:print-kitchen': () => Promise.reject(new Error('database or disk is full')) },
    free: { 'orders:print-kitchen': () => [] },
    expected: ['receipt', 'ticket', 'ticket', 'ticket'],
  },
  {
    name: 'the bill itself',
    full: { 'orders:get': () => null },
    free: { 'orders:get': () => ({ order: bills[0]!, syncState: 'synced' as const, provisional: false }) },
    expected: ['receipt', 'ticket'],
  },
])(
  'while the disk has no room for $name, staff are told once, and the rest prints by itself',
  async (disk) => {
    bills = [aBill('01', T1)];
    const { tables, sitDown } = await openTables();
    await sitDown(T1);
    tables.add(kunefe);
    answer = (call) => {
      if (!call.endsWith('/rounds')) return;
      bills = bills.map(withRound);
      return ok(bills[0]);
    };
    // Fails from before the press on, so the first try is already one that can't succeed.
    service.answer(disk.full);
    vi.useFakeTimers();
    await tables.confirmEntry();
    // The disk is still full for these five seconds. What prints after it has room again does so
    // without a press.
    await vi.advanceTimersByTimeAsync(5000);
    service.answer(disk.free);
    await vi.advanceTimersByTimeAsync(20_000);
    vi.useRealTimers();
    const papers = { receipt: [id('01'), ['receipt']], ticket: [id('01'), [id('19')]] };
    // Failed tries count here too. A ticket that is refused at the printing shows up once for each
    // try, three times in all; while the bill itself can't be read, no try for a ticket is seen.
    expect(printed()).toEqual(disk.expected.map((paper) => papers[paper as keyof typeof papers]));
    // However often the printing was tried, staff hear of it a single time.
    expect(told).toEqual(['roundAdded', 'tables.papersFailed']);
  },
);

describe('a dish that the cloud puts into the line of an earlier round', () => {
  // Another till may add some of it in the same moment.
  const roundsJoin = (qty: number, reply: () => ServerResult) => (call: string) => {
    if (!call.endsWith('/rounds')) return;
    const [dish, line] = bills[0]!.items;
    bills = [{ ...bills[0]!, items: [dish!, { ...line!, qty: line!.qty + qty }] }];
    return reply();
  };
  // The ticket has to name the line that has grown.
  const ticket = [id('01'), [id('12')]];

  test.each([
    { name: 'is answered', reply: () => ok(bills[0]) },
    { name: 'gets no answer', reply: () => LOST },
    {
      name: 'gets no answer before the program ends',
      reply() {
        // Everything after the round is lost too, so it is still unsettled when the program ends.
        // The next start has only the stored draft to go by.
        answer = () => LOST;
        return LOST;
      },
      restarts: true,
    },
  ])('is cooked when its round $name', async ({ reply, restarts }) => {
    bills = [aBill('01', T1)];
    const { tables, sitDown } = await openTables();
    await sitDown(T1);
    tables.add(kunefe);
    answer = roundsJoin(1, reply);
    await tables.confirmEntry();
    answer = () => undefined;
    if (restarts) {
      close();
      // Nobody sits down at the table here: the new start has to settle the round by itself.
      await openTables();
    }
    await vi.waitFor(() => expect(printed()).toEqual([[id('01'), ['receipt']], ticket]));
    expect(told.at(-1)).toBe('roundAdded');
    // The round is settled, so neither its lines nor the record that it was sent may stay behind.
    // Otherwise a later start would deal with it again.
    expect(localStorage.getItem(TABLE_DRAFTS_STORAGE_KEY)).toBeNull();
  });

  test('is sent again only by whoever has looked, where another till may have added it', async () => {
    bills = [aBill('01', T1)];
    const { tables, state, sitDown } = await openTables();
    await sitDown(T1);
    tables.add(kunefe);
    // The line has grown by 2 where the round had 1, so the bill can't prove that the round is
    // among them.
    answer = roundsJoin(2, () => LOST);
    await tables.confirmEntry();
    expect(told).toEqual(['tables.roundMaybeAdded']);
    // The line is kept and free again. Staff can look at the bill, where it now says 3, and then
    // decide.
    expect(state()).toMatchObject({ cart: [{ productName: 'Künefe' }], sending: new Set() });
    expect(state().bill?.items[1]?.qty).toBe(3);

    answer = roundsJoin(1, () => ok(bills[0]));
    // After roundMaybeAdded this press counts as the decision of somebody who has looked, so it
    // posts a second time.
    await tables.confirmEntry();
    expect([told.at(-1), sent().length, state().cart]).toEqual(['roundAdded', 2, []]);
  });

  test.each([
    {
      name: 'in a line of its own, which the bill shows',
      add: () => (bills = bills.map(withRound)),
      look: (tables: TableService) => tables.loadBill(),
    },
    {
      name: 'there, which the next press finds',
      // Called only for what it does to bills, as another till's round would. Its reply goes to
      // nobody.
      add: () => roundsJoin(1, () => LOST)('/rounds'),
      look: (tables: TableService) => tables.confirmEntry(),
    },
  ])(
    'stays in the cart when its round never arrived, also if another till adds it $name',
    async ({ add, look }) => {
      bills = [aBill('01', T1)];
      const { tables, state, sitDown } = await openTables();
      await sitDown(T1);
      tables.add(kunefe);
      // Only the round is lost and bills stay unchanged. Readings get through, so right after the
      // press the bill can be seen without it.
      answer = (call) => (call.endsWith('/rounds') ? LOST : undefined);
      await tables.confirmEntry();
      add();
      await look(tables);
      // What turns up on the bill later is another till's, although it is the same dish. Taking it
      // for our round would leave these guests without theirs.
      expect(state().cart).toMatchObject([{ productName: 'Künefe' }]);
    },
  );

  test('is cooked also where the same dish at another price has a line of its own', async () => {
    bills = [aBill('01', T1)];
    // With no rules in force, only the override of the second line makes its price differ.
    answer = (call) => (call === 'GET /menu/price-rules' ? ok({ rules: [] }) : undefined);
    const { tables, sitDown } = await openTables();
    await sitDown(T1);
    tables.add(kunefe);
    tables.add({ ...kunefe, priceOverrideKurus: 15_000 });
    answer = roundsJoin(1, () => {
      const [bill] = bills;
      const cheaper = { ...anOrder().items[1]!, id: id('19'), unitPriceKurus: 15_000 };
      bills = [{ ...bill!, items: [...bill!.items, cheaper] }];
      return ok(bills[0]);
    });
    await tables.confirmEntry();
    // One ticket for both: the line that is new and the line that has grown.
    await vi.waitFor(() => expect(printed()).toContainEqual([id('01'), [id('19'), id('12')]]));
  });
});

test('a dish that another till has split off at once is cooked at its new table', async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  tables.add(kunefe);
  tables.add({ ...kunefe, note: 'kaymaklı' });
  const [, dish] = anOrder().items;
  const withLine = (bill: OrderDto, end: string) => ({
    ...bill,
    items: [...bill.items, { ...dish!, id: id(end) }],
  });
  // What this computer knows of today's orders. It catches up with the cloud only when a refresh
  // is asked for, so the printing has to ask before it can find the dish.
  let known: OrderDto[] = [];
  service.answer({
    'orders:refresh': () => {
      known = bills;
    },
    'orders:list-today': () => known.map((order) => ({ order, syncState: 'synced', provisional: false })),
  });
  answer = (call) => {
    if (!call.endsWith('/rounds')) return;
    const [bill] = bills;
    bills = [withLine(bill!, '18'), { ...aBill('02', T2), items: [{ ...dish!, id: id('19') }] }];
    return ok(withLine(bills[0]!, '19'));
  };
  await tables.confirmEntry();
  // Each ticket goes by the bill its line is on now, so the split dish is cooked for the second
  // table and not lost.
  await vi.waitFor(() =>
    expect(printed()).toEqual([
      [id('01'), ['receipt']],
      [id('01'), [id('18')]],
      [id('02'), [id('19')]],
    ]),
  );
});

test('a change whose answer was lost counts when the bill shows it, and is never made twice', async () => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  const more = () => tables.adjustLine(id('12'), { delta: 1 });
  const oneMore = () => {
    const [bill] = bills;
    const items = bill!.items.map((item) => (item.id === id('12') ? { ...item, qty: item.qty + 1 } : item));
    bills = [{ ...bill!, items }];
  };
  answer = (call) => {
    if (!call.endsWith('/adjust')) return;
    // The change is made, only its answer is lost. The bill can still be read and shows 2 where
    // there was 1, so no error is told.
    oneMore();
    return LOST;
  };
  await more();
  expect([told, state().bill?.items[1]?.qty]).toEqual([[], 2]);

  // The line stays down for a while.
  answer = (call) => {
    // Made again, but now the bill can't be read either, so its outcome stays open.
    if (call.endsWith('/adjust')) oneMore();
    return LOST;
  };
  await more();
  // An open outcome comes before a new post. As nothing can be read, this press ends in an error
  // and sends nothing.
  await more();
  answer = () => undefined;
  // The bill says 3 now, which settles the press before it. Two posts for four presses.
  await more();
  expect(told).toEqual(['common.networkError', 'common.networkError']);
  expect(sent()).toHaveLength(2);
  expect(state().bill?.items[1]?.qty).toBe(3);
});

test('a split whose answer was lost is not made twice, also when the reading at the next press fails', async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  tables.beginSplit();
  tables.changeDialog('split', { selection: new Map([[id('12'), 1]]) });
  cutOff();
  await tables.splitTo(T3);
  const [bill] = bills;
  // The cloud did make the split: the line is gone from the bill.
  bills = [{ ...bill!, items: bill!.items.filter((item) => item.id !== id('12')) }];

  // Loses a single call, the reading with which the next press begins, and lets everything after
  // it through.
  answer = () => {
    answer = () => undefined;
    return LOST;
  };
  // A reading that failed proves nothing. If it were taken for "not split", the dish would be
  // split off twice.
  await tables.splitTo(T3);
  expect(told).toEqual(['common.networkError', 'common.networkError']);
  await tables.splitTo(T3);
  expect(told.at(-1)).toBe('splitDone');
  // The last press saw that the line had gone, told it as done and posted nothing.
  expect(sent()).toHaveLength(1);
});

test('a bill whose move got no answer is moved on from where it stands now', async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  cutOff();
  await tables.moveTo(T2);
  // The move did its work although its answer was lost, so the bill now stands at the second
  // table.
  bills = [{ ...bills[0]!, tableId: T2 }];
  answer = (call) => (call.endsWith('/move') ? ok(null) : undefined);
  await tables.loadBoard();
  await sitDown(T2);
  await tables.moveTo(T3);
  // The unsettled move to the second table must not be taken for the one to the third: that is a
  // new wish and needs a post of its own.
  expect(sent().map(([, body]) => body)).toEqual([{ toTableId: T2 }, { toTableId: T3 }]);
});

test.each([
  { name: 'that is on show', isShown: true },
  { name: 'whose table was just pressed', isShown: false },
])(
  'the closing of a bill $name waits for no other reading, and follows the next one',
  async ({ isShown }) => {
    bills = [aBill('01', T1)];
    const { tables, state, sitDown } = await openTables();
    if (isShown) await sitDown(T1);
    // Holds each reading of the bill from here on. For a table that was sat at before, a first
    // bill is already on show.
    const readings: ((answer: ServerResult) => void)[] = [];
    answer = (call) =>
      call.startsWith('GET /orders') ? new Promise((resolve) => readings.push(resolve)) : undefined;
    if (!isShown) tables.selectTable(T1, 'Bahçe');
    const opening = tables.beginClose();
    // Just after the press there is no bill to show yet, so the reading which that press began has
    // to arrive. Any other one stays held.
    if (!isShown) readings.shift()?.(ok(bills[0]));
    // The dialog opens with what is known, 72 000, while a reading is still out.
    await vi.waitFor(() => expect(state().dialog).toMatchObject({ parts: [{ amountKurus: 72_000 }] }));

    // 72 000 less the discount of 1500 leaves 70 500 for the card.
    const card = { method: 'CARD_IN_STORE' as const, amountKurus: 70_500, mealCardBrand: null, label: null };
    tables.changeDialog('close', { discountKurus: 1500, parts: [card] });
    bills = bills.map((bill) => ({ ...withRound(bill), itemsTotalKurus: bill.itemsTotalKurus + 22_000 }));
    answer = () => undefined;
    for (const arrive of readings) arrive(ok(bills[0]));
    await opening;
    // The round brings 22 000: 70 500 + 22 000 = 92 500. The discount, the method and the number
    // of parts stay as staff have set them.
    expect(state().dialog).toMatchObject({ discountKurus: 1500, parts: [{ ...card, amountKurus: 92_500 }] });
  },
);

test('a bill is closed for what it costs at that moment, as its payments say', async () => {
  bills = [aBill('01', T1, { discountKurus: 2000, grandTotalKurus: 70_000 })];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  await tables.beginClose();
  const cash = { method: 'CASH' as const, amountKurus: 70_000, mealCardBrand: null, label: null };
  expect(state().dialog).toMatchObject({ parts: [cash], discountKurus: 2000 });

  // Another till gives a larger discount meanwhile.
  bills = [
    aBill('01', T1, { discountKurus: 3000, grandTotalKurus: 69_000, updatedAt: '2026-12-22T18:00:00.000Z' }),
  ];
  // The bill is read once more before it is closed. It comes to 69 000 now and the dialog said 70
  // 000, so nothing is posted and the new figures are shown first.
  await tables.confirmClose();
  expect(told).toEqual(['common.figuresChanged']);
  expect([sent(), state().dialog]).toEqual([[], expect.objectContaining({ discountKurus: 3000 })]);

  answer = (call) => {
    if (!call.endsWith('/close')) return;
    // Closed without an answer. The bill can be read afterwards and shows the same way of paying,
    // so the press counts as done.
    bills = [aBill('01', T1, { status: 'COMPLETED', paymentMethod: 'MEAL_CARD' })];
    return LOST;
  };
  tables.changeDialog('close', { parts: [{ ...cash, method: 'MEAL_CARD', amountKurus: 69_000 }] });
  await tables.confirmClose();
  // A single part goes as the bill's own paymentMethod, without a list of payments. The brand is
  // filled in although the part left it null.
  expect(sent()).toEqual([
    ['/close', { paymentMethod: 'MEAL_CARD', mealCardBrand: 'MULTINET', discountKurus: 3000 }],
  ]);
  expect(told.at(-1)).toBe('closed');
  expect(state().entry).toBeNull();
});

test.each([
  { name: 'at the next press', isPressed: true },
  { name: 'by itself', isPressed: false },
])('a bill that was closed while the line went down is told as closed $name', async ({ isPressed }) => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  await tables.beginClose();
  answer = (call) => {
    if (!call.endsWith('/close')) return;
    bills = [{ ...bills[0]!, status: 'COMPLETED', paymentMethod: 'CASH' }];
    // The bill is closed in the cloud, but neither the answer nor any reading gets back to say so.
    answer = () => LOST;
    return LOST;
  };
  vi.useFakeTimers();
  await tables.confirmClose();
  // The outcome is open, so the dialog stays for another press.
  expect([told, state().dialog?.kind]).toEqual([['common.networkError'], 'close']);
  answer = () => undefined;
  // Both ways have to end alike, in "closed" and without a second /close. Without a press, the
  // service looks again by itself within the five seconds.
  if (isPressed) await tables.confirmClose();
  else await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  expect(told).toEqual(['common.networkError', 'closed']);
  expect([state().entry, sent()]).toEqual([null, [['/close', expect.anything()]]]);
});

test('a round that another till adds while the bill is being closed is told: nobody has paid it', async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  await tables.beginClose();
  answer = (call) => {
    if (!call.endsWith('/close')) return;
    // The bill ends at 94 000, while the dialog was for 72 000. The total of the items is raised
    // here because withRound leaves it.
    const { itemsTotalKurus } = bills[0]!;
    const ended = { status: 'COMPLETED' as const, paymentMethod: 'CASH' as const };
    bills = [{ ...withRound(bills[0]!), ...ended, itemsTotalKurus: itemsTotalKurus + 22_000 }];
    return ok(bills[0]);
  };
  await tables.confirmClose();
  // The closing stands and is told first. The second message names the table, as the bill ended
  // with more on it than staff took money for.
  expect(told).toEqual(['closed', 'B-1: tables.closedOtherwise']);
});

test.each([
  { name: 'by card', amounts: [0, 72_000] },
  { name: 'partly by card', amounts: [40_000, 32_000] },
])(
  'a bill that was closed in cash while the line went down is not told as paid $name',
  async ({ amounts }) => {
    bills = [aBill('01', T1)];
    const { tables, sitDown } = await openTables();
    await sitDown(T1);
    await tables.beginClose();
    cutOff();
    await tables.confirmClose();
    // The bill ended in cash. The lost press had asked for cash too, but staff choose another way
    // of paying before they press again.
    bills = [{ ...bills[0]!, status: 'COMPLETED', paymentMethod: 'CASH' }];
    const parts = (['CASH', 'CARD_IN_STORE'] as const).map((method, index) => ({
      method,
      amountKurus: amounts[index]!,
      mealCardBrand: null,
      label: null,
    }));
    // A part of 0 is left out, so 0 and 72 000 is the card alone, while 40 000 and 32 000 is both.
    // Either way the sum is the whole bill.
    tables.changeDialog('close', { parts: parts.filter(({ amountKurus }) => amountKurus > 0) });
    answer = () => undefined;
    await tables.confirmClose();
    // What the bill says is compared with the dialog as it is at this press. Cash alone is neither
    // of the two, so it isn't told as closed that way.
    expect(told).toEqual(['common.networkError', 'tables.not_open']);
    expect(sent()).toHaveLength(1);
  },
);

test.each([
  {
    name: 'given up, but merged',
    begin: (tables: TableService) => {
      tables.beginVoid();
      tables.changeDialog('void', { reason: 'misafir kalktı' });
    },
    press: (tables: TableService) => tables.confirmVoid(),
    ending: { items: [] },
  },
  {
    name: 'split, but merged',
    begin: (tables: TableService) => {
      tables.beginSplit();
      tables.changeDialog('split', { selection: new Map([[id('12'), 1]]) });
    },
    press: (tables: TableService) => tables.splitTo(T3),
    ending: { items: [] },
  },
  {
    name: 'merged, but given up',
    begin: (tables: TableService) => {
      tables.beginMerge();
      tables.changeDialog('merge', { targetId: T2 });
    },
    press: (tables: TableService) => tables.merge(),
    ending: { cancelReason: 'yanlış masa' },
  },
])('a bill that another till ended while the line was down is not told as $name', async (deed) => {
  bills = [aBill('01', T1), aBill('02', T2)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  deed.begin(tables);
  cutOff();
  await deed.press(tables);
  // Others sit there by now, and the board hasn't been read yet.
  bills = [{ ...bills[0]!, status: 'CANCELLED', ...deed.ending }, bills[1]!, aBill('03', T1)];
  answer = () => undefined;
  await deed.press(tables);
  // The ending doesn't fit what was pressed, so staff hear that the bill isn't open any more, and
  // nothing is posted a second time.
  expect(told).toEqual(['common.networkError', 'tables.not_open']);
  expect(sent()).toHaveLength(1);
  expect(state().entry).toMatchObject({ orderId: id('03') });
});

test.each([
  {
    name: 'given up',
    press: (tables: TableService) => {
      tables.beginVoid();
      tables.changeDialog('void', { reason: 'misafir kalktı' });
      return tables.confirmVoid();
    },
  },
  {
    name: 'merged',
    press: (tables: TableService) => {
      tables.beginMerge();
      tables.changeDialog('merge', { targetId: T2 });
      return tables.merge();
    },
  },
  {
    name: 'closed',
    press: async (tables: TableService) => {
      await tables.beginClose();
      await tables.confirmClose('unknown');
    },
  },
])(
  'a bill that is $name leaves no basket at the fiscal register, once that can be asked',
  async ({ press }) => {
    bills = [aBill('01', T1), aBill('02', T2)];
    const { tables, sitDown } = await openTables();
    await sitDown(T1);
    // The basket as the register has it. Only a DELETE that gets through turns it into CANCELLED.
    let status = 'SENT';
    let isDown = true;
    answer = (call) => {
      // The deed itself succeeds at once. Only the register is out of reach, so the press has to
      // end without it.
      if (call.startsWith('POST')) return ok(null);
      if (!call.endsWith(`/fiscal/orders/${id('01')}`)) return;
      if (isDown) return LOST;
      if (call.startsWith('DELETE')) status = 'CANCELLED';
      const sale = { id: 's1', orderId: id('01'), amountKurus: 72_000, payments: [], createdAt: '' };
      return ok({ ...sale, status, receiptNo: null, zNo: null, settledAt: null });
    };
    vi.useFakeTimers();
    await press(tables);
    isDown = false;
    // No press follows: the service has to come back to the register by itself.
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect(status).toBe('CANCELLED');
  },
);

test("a press for new guests does its work, and tells what became of the last ones' bill", async () => {
  bills = [aBill('01', T1)];
  const { tables, sitDown } = await openTables();
  const giveUp = () => {
    tables.beginVoid();
    tables.changeDialog('void', { reason: 'misafir kalktı' });
    return tables.confirmVoid();
  };
  await sitDown(T1);
  cutOff();
  // Faked before the press, so that the later look at the first bill runs on this clock as well.
  vi.useFakeTimers();
  await giveUp();
  // The lost press did give up bill 01, with the same reason, and new guests have bill 02.
  bills = [{ ...bills[0]!, status: 'CANCELLED', cancelReason: 'misafir kalktı' }, aBill('02', T1)];
  answer = (call) => (call.endsWith('/cancel') ? ok(null) : undefined);
  await tables.loadBoard();
  await tables.loadBill();
  await giveUp();
  // The dialog was still open when bill 02 took the place of the first, hence the message about
  // the figures. The last word is for bill 02, which was given up in its own right.
  expect(told).toEqual(['common.networkError', 'common.figuresChanged', 'voided']);
  // Bill 01's open outcome must not stand in for bill 02's: both were posted.
  expect(sent()).toHaveLength(2);
  await vi.advanceTimersByTimeAsync(5000);
  vi.useRealTimers();
  // The older bill is settled later, from its own state, and told with its table so that nobody
  // takes it for the one on show.
  expect(told.slice(3)).toEqual(['B-1: voided']);
});

test.each([
  {
    name: 'a discount',
    press: (tables: TableService) => {
      tables.beginPrice();
      tables.changeDialog('price', { amountKurus: 5000 });
      return tables.applyPrice();
    },
  },
  { name: 'another table', press: (tables: TableService) => tables.moveTo(T3) },
])('$name is for the guests on show, not for whoever sits there by now', async ({ press }) => {
  bills = [aBill('01', T1)];
  const { tables, state, sitDown } = await openTables();
  await sitDown(T1);
  // The board hasn't been read since, so the sheet still shows bill 01 when the button is pressed.
  bills = [aBill('01', T1, { status: 'COMPLETED' }), aBill('02', T1)];
  await press(tables);
  expect([told, sent()]).toEqual([['tables.not_open'], []]);
  expect(state().entry).toMatchObject({ orderId: id('02') });
});

test.each([
  { name: 'moved', press: (tables: TableService) => tables.moveTo(T3) },
  { name: 'asked to pay', press: (tables: TableService) => tables.beginClose() },
])(
  "guests who sit down while the last ones' bill still changes are not $name in their place",
  async ({ press }) => {
    bills = [aBill('01', T1)];
    const { tables, state, sitDown } = await openTables();
    await sitDown(T1);
    let refuse = () => {};
    // Keeps the adjustment unanswered, so that the table is busy and the next press has to wait
    // its turn.
    const late = new Promise<ServerResult>((resolve) => {
      refuse = () => resolve(refused('tables.not_open'));
    });
    answer = (call) => (call.endsWith('/adjust') ? late : undefined);
    const adjusting = tables.adjustLine(id('12'), { delta: 1 });
    // Pressed while bill 01 is on show; its turn comes only when bill 02 is.
    const pressing = press(tables);
    bills = [aBill('01', T1, { status: 'COMPLETED' }), aBill('02', T1)];
    await tables.loadBoard();
    refuse();
    await Promise.all([adjusting, pressing]);
    // Nothing but the adjustment has been posted. The waiting press remembers which bill it was
    // for and gives up when another one has taken its place.
    expect([sent().map(([call]) => call), state().dialog]).toEqual([[`/items/${id('12')}/adjust`], null]);
    expect(told.at(-1)).toBe('tables.not_open');
    expect(state().entry).toMatchObject({ orderId: id('02') });
  },
);

test('only owners leave out cover and service', async () => {
  const tableCharges = {
    guests: 2,
    coverPerPersonKurus: 1000,
    coverKurus: 2000,
    servicePercent: 0,
    serviceKurus: 0,
  };
  // Two covers at 1000 make 2000, so 72 000 becomes 74 000. The parts below, 2000 and 70 000, make
  // the 72 000 that is left when the charges are waived.
  bills = [aBill('01', T1, { surchargeKurus: 2000, tableCharges, grandTotalKurus: 74_000 })];
  const { tables, sitDown } = await openTables();
  await sitDown(T1);
  // A refusal leaves the bill open, so that it can be closed a second time by somebody who is no
  // owner.
  answer = (call) => (call.endsWith('/close') ? refused('tables.not_open') : undefined);
  const part = { method: 'CASH' as const, mealCardBrand: null, label: null };
  const parts = [
    { ...part, amountKurus: 2000 },
    { ...part, method: 'OTHER' as const, label: 'Kapora', amountKurus: 70_000 },
  ];
  for (const owner of [true, false]) {
    isOwner = owner;
    await tables.beginClose();
    tables.changeDialog('close', { waivesCharges: true, parts });
    await tables.confirmClose();
  }
  const payments = [
    { method: 'CASH', amountKurus: 2000 },
    { method: 'OTHER', paymentLabel: 'Kapora', amountKurus: 70_000 },
  ];
  // Two parts need the list of payments. The bill's own method is OTHER here, that of the part of
  // 70 000.
  const body = { paymentMethod: 'OTHER', discountKurus: 0, payments };
  // For anyone but an owner the wish to waive is left out of the body; the closing itself still
  // goes ahead.
  expect(sent()).toEqual([
    ['/close', { ...body, waiveTableCharges: true }],
    ['/close', body],
  ]);
});

test('whoever comes to a table has heard its calls; a closed table opens only for its bill', async () => {
  const request = (end: string, kind: TableRequestDto['kind'], tableId = T1): TableRequestDto => ({
    id: id(end),
    tableId,
    tableName: 'B-1',
    areaName: 'Bahçe',
    kind,
    status: 'PENDING',
    createdAt: '2026-12-22T17:00:00.000Z',
    lines: [],
    totalKurus: 0,
  });
  requests = [
    request('81', 'WAITER'),
    request('82', 'BILL'),
    request('83', 'ORDER'),
    request('84', 'BILL', T2),
  ];
  // Both are closed, but one of them still has a bill that must be paid.
  inactive = [T2, T3];
  bills = [aBill('02', T2)];
  const { tables, state } = await openTables();
  tables.selectTable(T3, 'Bahçe');
  // Closed and without a bill, so the press opens nothing and hears no calls.
  expect(state().entry).toBeNull();
  tables.selectTable(T2, 'Bahçe');
  expect(state().entry).toMatchObject({ kind: 'round', orderId: id('02') });
  tables.selectTable(T1, 'Bahçe');
  expect(state().entry).toMatchObject({ kind: 'open', tableName: 'B-1' });
  // Once for each table that did open.
  await vi.waitFor(() => expect(told).toEqual(['requests read', 'requests read']));
  // The second table was pressed first, so 84 leads. Request 83 is missing because an order isn't
  // dealt with by merely coming to the table.
  expect(sent().map(([path]) => path)).toEqual(
    ['84', '81', '82'].map((end) => `/table-qr/requests/${id(end)}/ack`),
  );
});

test('the log hears what was taken off, and a draft waits with its note for whoever comes back', async () => {
  const { tables, state, sitDown } = await openTables();
  answer = (call) => (call.endsWith('/draft-removals') ? ok(null) : undefined);
  await sitDown(T1);
  tables.changeNote('doğum günü');
  tables.add(kunefe);
  const [line] = state().cart;
  tables.changeCart({ type: 'increment', id: line!.id });
  // The quantity goes from 2 to 1 and then to 0. Each step is logged as one dish of 22 000, not as
  // the whole line.
  tables.decrementLine(line!);
  tables.decrementLine(line!);
  tables.add(kunefe);
  // This line has already left the cart, so nothing is logged and the dish that was added after it
  // stays.
  tables.removeLine(line!);
  const removal = ['/draft-removals', { name: 'Künefe', variantName: null, qty: 1, lineTotalKurus: 22_000 }];
  expect(sent()).toEqual([removal, removal]);
  // A menu takes longer names than the log.
  tables.add({ ...kunefe, productName: 'Künefe '.repeat(20) });
  tables.removeLine(state().cart.at(-1)!);
  // Seven characters twenty times over make 140; the log gets the first 120, and the removal is
  // still noted.
  expect(sent()[2]).toMatchObject(['/draft-removals', { name: 'Künefe '.repeat(20).slice(0, 120) }]);

  // Closing and opening again leaves only what was stored. The note and the one line that was
  // never taken off have to come back.
  close();
  const next = await openTables();
  await next.sitDown(T1);
  expect(next.state()).toMatchObject({ orderNote: 'doğum günü', cart: [{ productName: 'Künefe' }] });
});

// Künefe for 150 lira until six.
const rule = {
  id: id('61'),
  name: 'Tatlı saati',
  days: [...WEEKDAYS],
  startMinute: 15 * 60,
  endMinute: 18 * 60,
  scope: 'CATEGORY',
  categoryIds: [aMenu().categories[1]!.id],
  kind: 'FIXED',
  fixedPriceKurus: 15_000,
  channels: ['TABLE'],
};

test('a sheet that stays open follows the hour, and what the office makes of it', async () => {
  // A minute and a half before six. The first minute ends at 17:59:30, still at 15 000, and the
  // second at 18:00:30, past the rule's end and back at 22 000.
  vi.useFakeTimers({ now: new Date('2026-12-22T17:58:30+03:00') });
  // Also runs when an expectation fails, so the next test doesn't find a clock that stands still.
  onTestFinished(() => void vi.useRealTimers());
  answer = (call) => (call === 'GET /menu/price-rules' ? ok({ rules: [rule] }) : undefined);
  const { state, sitDown } = await openTables();
  await sitDown(T1);
  const nextMinute = async () => {
    await vi.advanceTimersByTimeAsync(60_000);
    return state().menu?.menu.categories[1]?.products[0]?.priceKurus;
  };
  expect([await nextMinute(), await nextMinute()]).toEqual([15_000, 22_000]);
  const longer = { ...rule, endMinute: 19 * 60 };
  answer = (call) => (call === 'GET /menu/price-rules' ? ok({ rules: [longer] }) : undefined);
  // The rules are asked for again each minute. The longer one is found without anybody touching
  // the sheet.
  expect(await nextMinute()).toBe(15_000);
});

test('a sheet opens with the prices of its hour', async () => {
  answer = (call) => (call === 'GET /menu/price-rules' ? ok({ rules: [rule] }) : undefined);
  // 14:59 in UTC is 17:59 at +03:00, a minute before the rule ends. Only Date.now is held; timers
  // run on.
  const clock = vi.spyOn(Date, 'now').mockReturnValue(Date.parse('2026-12-22T14:59:00.000Z'));
  const { tables, state, sitDown } = await openTables();
  const price = () => state().menu?.menu.categories[1]?.products[0]?.priceKurus;
  await sitDown(T1);
  await vi.waitFor(() => expect(price()).toBe(15_000));
  clock.mockReturnValue(Date.parse('2026-12-22T15:00:00.000Z'));
  tables.leaveSheet();
  await sitDown(T1);
  // Looked at without waiting: the sheet reckons with the rules it knows and the present time
  // before any reading is back.
  expect(price()).toBe(22_000);

  // The office lets it go on until seven.
  answer = (call) =>
    call === 'GET /menu/price-rules' ? ok({ rules: [{ ...rule, endMinute: 19 * 60 }] }) : undefined;
  tables.leaveSheet();
  await sitDown(T1);
  // The longer rule has to be fetched first, so here the price may take a moment to come.
  await vi.waitFor(() => expect(price()).toBe(15_000));

  // Whoever comes back to the tables finds it at once, also while the cloud is slow.
  answer = (call) => (call === 'GET /menu/price-rules' ? new Promise(() => {}) : undefined);
  const next = await openTables();
  await next.sitDown(T1);
  expect(next.state().menu?.menu.categories[1]?.products[0]?.priceKurus).toBe(15_000);
  clock.mockRestore();
});
