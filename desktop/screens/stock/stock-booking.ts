import type { HttpMethod } from '@bridge/contract';
import { changedFields } from '@core/changed-fields';
import { FIGURES_CHANGED } from '@screens/base/book-as-shown';
import { booksOnce } from '@screens/base/books-once';
import { type CloudAnswer, sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { addIsoDays, istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { hasChanges } from '@shared/fields/changes';
import {
  type StockItemDto,
  type StockMovementDto,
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
};

// Null: it is booked, but the answer that told how the item stands was lost.
type StockAnswer = CloudAnswer<StockItemDto | null>;

// What would be there twice when it is sent again: a new item, a purchase, waste. A count is the same however often it comes.
const adds = ({ method, path }: StockChange) => method === 'POST' && !path.endsWith('/count');

export const readStock = () => sendCloud('GET', STOCK_PATH, undefined, stockItems);

const send = ({ method, path, body }: StockChange) =>
  sendCloud(method, `/stock/items${path}`, body, stockItemDtoSchema);

async function sendOrFindDone(sent: StockChange): Promise<StockAnswer> {
  const answer = await send(sent);
  const done = await orDoneAnyway(answer, STOCK_PATH, stockItems, (items) =>
    items.some((item) => stands(item, sent)),
  );
  return answer.ok || !done.ok ? answer : { ok: true, data: null };
}

// Whether an item is as this change leaves it.
function stands(item: StockItemDto, { method, path, body }: StockChange): boolean {
  const [, id, kind] = path.split('/');
  const { actualMilli: quantityMilli }: { actualMilli?: number } = body ?? {};
  const asked = method === 'DELETE' ? { active: false } : kind ? { quantityMilli } : body;
  return item.id === id && !hasChanges(changedFields(item, { ...item, ...asked }));
}

// Sends changes of the store room. One whose answer was lost is looked for before anything else is booked.
export function createStockBooking() {
  let item: StockItemDto | null;
  const book = booksOnce<StockChange, StockItemDto | StockMovementDto>({
    list: readWhereItAppears,
    async create(change) {
      const answer = await send(change);
      if (answer.ok) item = answer.data;
      return answer;
    },
    isSame,
  });

  async function change(sent: StockChange): Promise<StockAnswer> {
    if (!adds(sent)) return sendOrFindDone(sent);
    item = null;
    const booked = await book(sent);
    if (!booked.ok) return booked;
    // What was typed since then waits for another press, on the level that the earlier one has left.
    return booked.data.isEarlier ? FIGURES_CHANGED : { ok: true, data: item };
  }

  return Object.assign(change, { settle: book.settle });
}

async function readWhereItAppears({
  path,
}: StockChange): Promise<CloudAnswer<readonly (StockItemDto | StockMovementDto)[]>> {
  const [, id = '', kind = ''] = path.split('/');
  if (!id) return readStock();
  // On one page, whichever end of the list the cloud begins with; the clock of this till may be a little off.
  const yesterday = addIsoDays(istanbulBusinessDate(Date.now()), -1);
  const query = `page=0&itemId=${id}&kind=${kind.toUpperCase()}&from=${yesterday}`;
  const page = await sendCloud('GET', `/stock/movements?${query}`, undefined, stockMovementPageDtoSchema);
  return page.ok ? { ok: true, data: page.data.movements } : page;
}

function isSame(row: StockItemDto | StockMovementDto, { body }: StockChange) {
  const sent: { name?: string; quantityMilli?: number; note?: string } = body ?? {};
  return 'kind' in row
    ? Math.abs(row.quantityMilli) === sent.quantityMilli && (row.note ?? '') === (sent.note ?? '')
    : row.name === sent.name;
}
