/*
 * Checks that a change of the store room is booked once even when its answer is lost. A fake cloud
 * keeps items and movements in memory, takes bookings both from the code under test and from
 * another till, and loses its line at the first POST. The tests ask again while the line is down,
 * bring it back and count the bookings. Changes that only set a level use a simpler fake, which
 * loses all their answers.
 */
import { fakeBridge } from '@screens/base/bridge.fake';
import type { StockItemDto, StockMovementDto } from '@shared/records/stock/stock-items';
import { expect, test } from 'vitest';
import { createStockBooking, type StockChange } from './stock-booking';

const flour: StockItemDto = {
  id: 'i1',
  name: 'Un',
  unit: 'kg',
  quantityMilli: 4000,
  minQuantityMilli: 0,
  unitCostKurus: 2500,
  valueKurus: 10_000,
  isLow: false,
  active: true,
  updatedAt: '2026-03-05T06:07:00.000Z',
};

/**
 * The store room starts with one full page of old purchases, so a new one is found only by a read
 * that begins at a later day.
 */
const PAGE = 50;

// It lists the oldest movements first. Its line breaks at the first booking: before that arrives, or with the answer.
function storeRoom(arrives: boolean) {
  // `isBroken` stays true after the first break, so the line doesn't go down again once a test has
  // set `isDown` back.
  const line = { isDown: false, isBroken: false };
  const items = [flour];
  const movements: Partial<StockMovementDto>[] = [];
  const book = (path: string, body: { name?: string; quantityMilli?: number }, createdAt = new Date()) => {
    if (path === '/stock/items')
      return void items.push({ ...flour, id: `i${items.length + 1}`, name: body.name ?? '' });
    movements.push({
      id: String(movements.length),
      stockItemId: 'i1',
      stockItemName: 'Un',
      unit: 'kg',
      kind: 'PURCHASE',
      quantityMilli: body.quantityMilli,
      unitCostKurus: 2500,
      orderId: null,
      dailyNumber: null,
      note: null,
      actorName: null,
      createdAt: createdAt.toISOString(),
    });
  };
  for (let purchase = 0; purchase < PAGE; purchase++)
    book('/stock/items/i1/purchase', { quantityMilli: 500 }, new Date('2026-03-05T09:00:00Z'));
  fakeBridge({
    'api:request': (method, path, body) => {
      // Has to be worked out before the line changes below. A later POST is booked even while the
      // line is down, so one that is blindly sent again shows up in the count.
      const breaks = method === 'POST' && !line.isBroken;
      if (method === 'POST' && (arrives || !breaks)) book(path, body as object);
      if (breaks) Object.assign(line, { isDown: true, isBroken: true });
      if (line.isDown) return { ok: false, status: 0, body: null };
      // Compared as text: "2026-03-05T09:00:00.000Z" comes after "2026-03-05", so the first day is
      // included.
      const from = new URLSearchParams(path.split('?')[1]).get('from') ?? '';
      const found = movements.filter(({ createdAt = '' }) => createdAt >= from).slice(0, PAGE);
      const answer = path.startsWith('/stock/movements') ? { movements: found, hasMore: false } : items;
      return { ok: true, status: 200, body: method === 'POST' ? flour : answer };
    },
  });
  // Leaves out the flour and the old purchases: with two new purchases, 1 - 1 + 52 - 50 = 2.
  return { line, book, bookings: () => items.length - 1 + movements.length - PAGE };
}

const purchase = { path: '/i1/purchase', body: { quantityMilli: 500, unitCostKurus: 2500 } };
const newItem = { path: '', body: { name: 'Süt' } };

test.each([
  { name: 'a purchase whose answer is lost', ...purchase, arrives: true },
  { name: 'a new item whose answer is lost', ...newItem, arrives: true },
  { name: 'a purchase that never arrived', ...purchase, arrives: false },
])('$name is booked once, beside one just like it', async ({ path, body, arrives }) => {
  const room = storeRoom(arrives);
  // At another till.
  room.book(`/stock/items${path}`, body);
  const change: StockChange = { method: 'POST', path, body };
  const book = createStockBooking();
  // The first call breaks the line; the second can't find out what became of it, so it must fail
  // as well.
  expect(await book(change)).toMatchObject({ ok: false });
  expect(await book(change)).toMatchObject({ ok: false });
  room.line.isDown = false;
  expect(await book(change)).toMatchObject({ ok: true });
  // One from the other till and one from here.
  expect(room.bookings()).toBe(2);
});

test.each<StockChange & { level: Partial<StockItemDto> }>([
  { method: 'POST', path: '/i1/count', body: { actualMilli: 3000 }, level: { quantityMilli: 3000 } },
  { method: 'PATCH', path: '/i1', body: { unitCostKurus: 2600 }, level: { unitCostKurus: 2600 } },
  { method: 'DELETE', path: '/i1', level: { active: false } },
])(
  '$method $path counts as done only if the item stands so when the answer is lost',
  async ({ level, ...change }) => {
    // Read by the fake at each GET, so a new value here is what the next look finds.
    let item = flour;
    fakeBridge({
      'api:request': (method) =>
        method === 'GET' ? { ok: true, status: 200, body: [item] } : { ok: false, status: 0, body: null },
    });
    const book = createStockBooking();
    expect(await book(change)).toMatchObject({ ok: false });
    item = { ...flour, ...level };
    expect(await book(change)).toMatchObject({ ok: true });
  },
);

const change: StockChange = { method: 'POST', ...purchase };
const larger = { ...change, body: { ...purchase.body, quantityMilli: 600 } };
type Book = ReturnType<typeof createStockBooking>;

// Both ways look for the lost purchase first. `settle` gives back the change it found, while the
// larger amount is turned down and not booked, which is why the count is still 1 afterwards.
test.each([
  { name: 'have left its form', ask: (book: Book) => book.settle(), answer: change },
  { name: 'press on another amount', ask: (book: Book) => book(larger), answer: { ok: false } },
])('once staff $name, the next purchase may be just like one whose answer was lost', async (then) => {
  const room = storeRoom(true);
  const book = createStockBooking();
  await book(change);
  // Nobody knows yet.
  await then.ask(book);
  room.line.isDown = false;
  expect(await then.ask(book)).toMatchObject(then.answer);
  expect(room.bookings()).toBe(1);
  expect(await book(change)).toMatchObject({ ok: true });
  expect(room.bookings()).toBe(2);
});
