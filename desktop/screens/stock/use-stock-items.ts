import type { HttpMethod } from '@bridge/contract';
import { changedFields } from '@core/changed-fields';
import { withStockItem } from '@core/stock/stock-list';
import { bookAsShown } from '@screens/base/book-as-shown';
import { useCloudRead } from '@screens/base/cloud-read';
import type { CloudAnswer } from '@screens/base/cloud-send';
import { useLatest } from '@screens/kit/use-latest';
import type { usePress } from '@screens/kit/use-press';
import { hasChanges } from '@shared/fields/changes';
import type { StockItemDto } from '@shared/records/stock/stock-items';
import { useRef, useState } from 'react';
import { createStockBooking, readStock, STOCK_PATH, stockItems } from './stock-booking';

export type ChangeStock = (
  method: HttpMethod,
  path: string,
  body?: object,
  // What the press rests on, as staff saw it: the item by its id, and its level or cost.
  seen?: Partial<StockItemDto>,
) => Promise<boolean>;

export type ReadStock = () => Promise<CloudAnswer<readonly StockItemDto[]>>;

// All stock items, archived ones too, and the one way in which they change.
export function useStockItems({ send }: ReturnType<typeof usePress>) {
  const { data, errorKey, refresh, replace, readNewest } = useCloudRead(STOCK_PATH, stockItems);
  const items = useLatest(data);
  const [book] = useState(createStockBooking);
  const reading = useRef<ReturnType<ReadStock>>(undefined);

  const read: ReadStock = () => {
    reading.current = readNewest();
    return reading.current;
  };

  // Tells whether it was done. One change at a time.
  const change: ChangeStock = async (method, path, body, seen) => {
    const bookIt = () => book({ method, path, body });
    const done = await send('stock', async () => {
      // Its answer would show the levels from before this change.
      await reading.current;
      const booked = await (seen
        ? bookAsShown({
            read: readStock,
            isAsShown: (now) => now.some((item) => !hasChanges(changedFields(item, seen))),
            show: replace,
            book: bookIt,
          })
        : bookIt());
      if (booked.ok && booked.data && items.current) replace(withStockItem(items.current, booked.data));
      else await refresh();
      return booked;
    });
    return done !== null;
  };

  // For whoever leaves a form: a press whose answer was lost may have been booked all the same.
  async function settle() {
    if (await book.settle()) refresh();
  }

  return { items: data, errorKey, refresh, read, change, settle };
}
