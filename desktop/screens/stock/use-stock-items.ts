import type { HttpMethod } from '@bridge/contract';
import { withStockItem } from '@core/stock/stock-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import type { usePress } from '@screens/kit/use-press';
import { stockItemDtoSchema } from '@shared/records/stock/stock-items';
import * as z from 'zod';

export type ChangeStock = (method: HttpMethod, path: string, body?: object) => Promise<boolean>;

// All stock items, archived ones too, and the one way in which they change.
export function useStockItems({ press, showError }: ReturnType<typeof usePress>) {
  const { data, errorKey, refresh, replace } = useCloudRead(
    '/stock/items?archived=true',
    z.array(stockItemDtoSchema),
  );

  // Tells whether it was done. One change at a time.
  const change: ChangeStock = async (method, path, body) => {
    const answer = await press('stock', async () => {
      const sent = await sendCloud(method, `/stock/items${path}`, body, stockItemDtoSchema);
      // It may be booked all the same: staff see the new level before they can press again.
      if (isUnanswered(sent)) await refresh();
      return sent;
    });
    if (!answer) return false;
    if (answer.ok) replace(withStockItem(data ?? [], answer.data));
    else showError(answer.errorKey);
    return answer.ok;
  };

  return { items: data, errorKey, refresh, change };
}
