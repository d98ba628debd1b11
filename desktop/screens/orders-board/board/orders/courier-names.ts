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
const record = z.object({ orders: rowsOf(dispatchOrderSchema.pick({ id: true, courierName: true })) });

export const refreshCourierNames = oneAtATime(() => queryClient.refetchQueries({ queryKey: KEY }));

// Who brings which order, by the order's id.
export function useCourierNames(): ReadonlyMap<string, string> {
  const { data } = useQuery(
    { queryKey: KEY, queryFn: () => readCloud('/dispatch/board', record), gcTime: 0 },
    queryClient,
  );
  useEffect(() => bridge.orders.onChanged(refreshCourierNames), []);
  return useMemo(
    () => new Map(data?.orders.flatMap(({ id, courierName }) => (courierName ? [[id, courierName]] : []))),
    [data],
  );
}
