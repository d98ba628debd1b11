import { queryClient } from '@screens/base/query-client';
import { useSessionUser } from '@screens/base/session';
import type { SessionUser } from '@shared/device/session';
import type { OrderDto } from '@shared/domain/orders/order';
import { useEffect } from 'react';

type Orders = readonly OrderDto[];
type LastList = { user: SessionUser | null; period: string; orders: Orders };

const LAST_LIST = ['last past orders'];
queryClient.setQueryDefaults(LAST_LIST, { gcTime: Number.POSITIVE_INFINITY, structuralSharing: false });

// Whoever comes back after hours finds the list as it was until it has been read again, also while the line is down.
// Another sign-in begins without it.
export function useLastList(period: string, orders: Orders | null): Orders | null {
  const user = useSessionUser();
  useEffect(() => {
    if (orders) queryClient.setQueryData<LastList>(LAST_LIST, { user, period, orders });
  }, [user, period, orders]);
  const last = queryClient.getQueryData<LastList>(LAST_LIST);
  return orders ?? (last?.user === user && last.period === period ? last.orders : null);
}
