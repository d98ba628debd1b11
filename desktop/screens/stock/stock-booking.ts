import type { HttpMethod } from '@bridge/contract';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { createsOneRow } from '@screens/base/creates-one-row';
import {
  type StockItemDto,
  stockItemDtoSchema,
  stockMovementPageDtoSchema,
} from '@shared/records/stock/stock-items';
import * as z from 'zod';

export const STOCK_PATH = '/stock/items?archived=true';
export const stockItems = z.array(stockItemDtoSchema);

export type StockChange = {
  method: HttpMethod;
  // After "/stock/items".
  path: string;
  body?: object;
  // The items on screen at the press.
  before: readonly StockItemDto[];
};

// What would be there twice when it is sent again: a new item, a purchase, waste. A count is the same however often it comes.
const adds = ({ method, path }: StockChange) => method === 'POST' && !path.endsWith('/count');

// Sends changes of the store room. One whose answer was lost is looked for before the same press can book it again.
export function createStockBooking() {
  const bookings = new Map<string, ReturnType<typeof createsOneRow<StockItemDto>>>();

  return (change: StockChange): Promise<CloudAnswer<StockItemDto>> => {
    const { method, path, body } = change;
    const make = () => sendCloud(method, `/stock/items${path}`, body, stockItemDtoSchema);
    if (!adds(change)) return make();
    const key = JSON.stringify([path, body]);
    const book = bookings.get(key) ?? createsOneRow<StockItemDto>();
    bookings.set(key, book);
    return book({ make, find: () => findBooked(change), change: async (item) => ({ ok: true, data: item }) });
  };
}

// Undefined: the cloud hasn't got it.
async function findBooked({
  path,
  body,
  before,
}: StockChange): Promise<CloudAnswer<StockItemDto | undefined>> {
  const items = await sendCloud('GET', STOCK_PATH, undefined, stockItems);
  if (!items.ok) return items;
  const sent: { name?: string; quantityMilli?: number; note?: string } = body ?? {};
  const [, id = '', kind = ''] = path.split('/');
  if (!id) {
    const isNew = (item: StockItemDto) => !before.some((known) => known.id === item.id);
    return { ok: true, data: items.data.find((item) => item.name === sent.name && isNew(item)) };
  }

  const query = `page=0&itemId=${id}&kind=${kind.toUpperCase()}`;
  const booked = await sendCloud('GET', `/stock/movements?${query}`, undefined, stockMovementPageDtoSchema);
  if (!booked.ok) return booked;
  const [item, opened] = [items.data, before].map((list) =>
    list.find((each) => each.id === decodeURIComponent(id)),
  );
  const isThere = booked.data.movements.some(
    ({ createdAt, quantityMilli, note }) =>
      Date.parse(createdAt) > Date.parse(opened?.updatedAt ?? '') &&
      Math.abs(quantityMilli) === sent.quantityMilli &&
      (note ?? '') === (sent.note ?? ''),
  );
  return { ok: true, data: isThere ? item : undefined };
}
