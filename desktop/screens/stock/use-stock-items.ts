import type { HttpMethod } from '@bridge/contract';
import { withStockItem } from '@core/stock/stock-list';
import { useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import type { usePress } from '@screens/kit/use-press';
import { useState } from 'react';
import { createStockBooking, STOCK_PATH, stockItems } from './stock-booking';

export type ChangeStock = (method: HttpMethod, path: string, body?: object) => Promise<boolean>;

// All stock items, archived ones too, and the one way in which they change.
export function useStockItems({ press, showError }: ReturnType<typeof usePress>) {
  const { data, errorKey, refresh, replace } = useCloudRead(STOCK_PATH, stockItems);
  const [book] = useState(createStockBooking);

  // Tells whether it was done. One change at a time.
  const change: ChangeStock = async (method, path, body) => {
    const before = data ?? [];
    const answer = await press('stock', async () => {
      const booked = await book({ method, path, body, before });
      if (isUnanswered(booked)) await refresh();
      return booked;
    });
    if (!answer) return false;
    if (answer.ok) replace(withStockItem(before, answer.data));
    else showError(answer.errorKey);
    return answer.ok;
  };

  return { items: data, errorKey, refresh, change };
}
