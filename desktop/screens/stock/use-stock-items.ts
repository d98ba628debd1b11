import type { HttpMethod } from '@bridge/contract';
import { withStockItem } from '@core/stock/stock-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { useLatest } from '@screens/kit/use-latest';
import type { usePress } from '@screens/kit/use-press';
import { useState } from 'react';
import { createStockBooking, STOCK_PATH, stockItems } from './stock-booking';

export type ChangeStock = (method: HttpMethod, path: string, body?: object) => Promise<boolean>;

// All stock items, archived ones too, and the one way in which they change.
export function useStockItems({ press, showError }: ReturnType<typeof usePress>) {
  const { data, errorKey, refresh, replace } = useCloudRead(STOCK_PATH, stockItems);
  const items = useLatest(data);
  const [book] = useState(createStockBooking);

  // Tells whether it was done. One change at a time.
  const change: ChangeStock = async (method, path, body) => {
    const answer = await press('stock', async () => {
      const booked = await book({ method, path, body });
      if (booked.ok && booked.data && items.current) replace(withStockItem(items.current, booked.data));
      else if (booked.ok || isUnanswered(booked)) await refresh();
      return booked;
    });
    if (answer?.ok === false) showError(answer.errorKey);
    return answer?.ok === true;
  };

  return { items: data, errorKey, refresh, change };
}
