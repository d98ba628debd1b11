import type { HttpMethod } from '@bridge/contract';
import { type CloudAnswer, isUnanswered, sendCloud } from '@screens/base/cloud-send';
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

const isSame = (a: StockChange, b: StockChange) =>
  a.path === b.path && JSON.stringify(a.body) === JSON.stringify(b.body);

// Sends changes of the store room. One whose answer was lost is looked for before the same press can book it again.
export function createStockBooking() {
  let unheard: StockChange | null = null;

  return async (change: StockChange): Promise<CloudAnswer<StockItemDto>> => {
    if (unheard && isSame(unheard, change)) {
      const earlier = await findBooked(unheard);
      if (!earlier.ok) return earlier;
      unheard = null;
      if (earlier.data) return { ok: true, data: earlier.data };
    }
    const { method, path, body } = change;
    const answer = await sendCloud(method, `/stock/items${path}`, body, stockItemDtoSchema);
    if (!isUnanswered(answer) || !adds(change)) return answer;
    const found = await findBooked(change);
    if (!found.ok) unheard = change;
    return found.ok && found.data ? { ok: true, data: found.data } : answer;
  };
}

// Null: the cloud hasn't got it.
async function findBooked({ path, body, before }: StockChange): Promise<CloudAnswer<StockItemDto | null>> {
  const items = await sendCloud('GET', STOCK_PATH, undefined, stockItems);
  if (!items.ok) return items;
  const sent: { name?: string; quantityMilli?: number; note?: string } = body ?? {};
  const [, id = '', kind = ''] = path.split('/');
  if (!id) {
    const isNew = (item: StockItemDto) => !before.some((known) => known.id === item.id);
    return { ok: true, data: items.data.find((item) => item.name === sent.name && isNew(item)) ?? null };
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
  return { ok: true, data: (isThere && item) || null };
}
