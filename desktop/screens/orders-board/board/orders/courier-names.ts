import { bridge } from '@screens/base/bridge';
import { readCloud, rowsOf } from '@screens/base/cloud-read';
import { oneAtATime } from '@screens/base/one-at-a-time';
import { queryClient } from '@screens/base/query-client';
import { dispatchOrderSchema } from '@shared/records/dispatch/courier-orders';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useMemo } from 'react';
import * as z from 'zod';

const KEY = ['courier names'];

// Of the dispatch board only what is shown: it is read after every change of an order, and can be long.
const record = z.object({ orders: rowsOf(dispatchOrderSchema.pick({ courierId: true, courierName: true })) });

export const refreshCourierNames = oneAtATime(() => queryClient.refetchQueries({ queryKey: KEY }));

// Who brings the orders, by the courier's id. It stays known while staff are on other screens, so that the board has it at
// once, also when the line is down by then.
export function useCourierNames(): ReadonlyMap<string, string> {
  const { data } = useQuery(
    {
      queryKey: KEY,
      queryFn: () => readCloud('/dispatch/board', record),
      gcTime: Number.POSITIVE_INFINITY,
    },
    queryClient,
  );
  useEffect(() => bridge.orders.onChanged(refreshCourierNames), []);
  return useMemo(
    () =>
      new Map(
        data?.orders.flatMap(({ courierId, courierName }) =>
          courierId && courierName ? [[courierId, courierName]] : [],
        ),
      ),
    [data],
  );
}
