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

// Books what it is sent, and loses its answers while the line is bad; `isDown` then for reading, too.
function storeRoom() {
  const line = { isBad: true, isDown: false };
  const items = [flour];
  const movements: Partial<StockMovementDto>[] = [];
  const book = (path: string, body: { name?: string; quantityMilli?: number }) => {
    if (path === '/stock/items') return void items.push({ ...flour, id: 'i2', name: body.name ?? '' });
    movements.unshift({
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
      createdAt: '2026-03-05T09:00:00.000Z',
    });
  };
  fakeBridge({
    'api:request': (method, path, body) => {
      if (method === 'POST') book(path, body as object);
      if (line.isDown || (line.isBad && method === 'POST')) return { ok: false, status: 0, body: null };
      const answer = path.startsWith('/stock/movements') ? { movements, hasMore: false } : items;
      return { ok: true, status: 200, body: method === 'POST' ? flour : answer };
    },
  });
  return { line, items, movements };
}

test.each<{ name: string; path: string; body: object }>([
  { name: 'a purchase', path: '/i1/purchase', body: { quantityMilli: 500, unitCostKurus: 2500 } },
  { name: 'a new item', path: '', body: { name: 'Süt' } },
])('$name whose answer is lost is booked once', async ({ path, body }) => {
  const room = storeRoom();
  const bookings = () => room.items.length - 1 + room.movements.length;
  const change: StockChange = { method: 'POST', path, body, before: [flour] };
  expect(await createStockBooking()(change)).toMatchObject({ ok: true });
  expect(bookings()).toBe(1);

  const book = createStockBooking();
  Object.assign(room, storeRoom());
  room.line.isDown = true;
  expect(await book(change)).toMatchObject({ ok: false });
  expect(await book(change)).toMatchObject({ ok: false });
  room.line.isDown = false;
  expect(await book(change)).toMatchObject({ ok: true });
  expect(bookings()).toBe(1);
});
