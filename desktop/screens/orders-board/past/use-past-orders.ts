import { type ClockWindow, EMPTY_TIMES, rangeProblem } from '@core/clock-window';
import { istanbulToday } from '@core/day-clock';
import {
  filterPastOrders,
  type PastOrderFilters,
  type PastOrderSource,
} from '@core/orders/past-order-search';
import { type PeriodSelection, periodRange } from '@core/reports/periods';
import { bridge } from '@screens/base/bridge';
import { useBusinessDate } from '@screens/base/business-date';
import { useKeepReading } from '@screens/base/keep-reading';
import { usePeriodOrders } from '@screens/base/period-orders';
import { pageSlice } from '@screens/kit/page-slice';
import { useMemo, useState } from 'react';
import { useLastList } from './last-list';

export const PAST_PAGE_SIZE = 10;

// A busy restaurant changes orders by the dozen.
const QUIET_REFRESH_MS = 600;

export type PastOrdersView = PastOrderFilters & { period: PeriodSelection; times: ClockWindow; page: number };

// One request for each period: searching, filtering and paging happen here.
export function usePastOrders(source: PastOrderSource) {
  const today = istanbulToday();
  const [view, setView] = useState<PastOrdersView>({
    source,
    search: '',
    payment: 'all',
    channel: 'all',
    period: { mode: 'day', anchor: today },
    times: EMPTY_TIMES,
    page: 0,
  });
  // Whatever else changes, staff begin at the first page again.
  const change = (changed: Partial<PastOrdersView>) =>
    setView((current) => ({ ...current, page: 0, ...changed }));

  const range = periodRange(view.period);
  const problem = rangeProblem(range, view.times);
  const { data, errorKey, refresh } = usePeriodOrders(problem ? null : range, view.times);
  // Tonight's changes leave last month as it was.
  const businessDate = useBusinessDate();
  const isGoingOn = businessDate === null || range.to >= businessDate;
  useKeepReading(refresh, { pushes: [bridge.orders.onChanged], quietMs: QUIET_REFRESH_MS }, isGoingOn);

  const orders = useLastList(JSON.stringify([range, view.times]), problem ? null : (data?.orders ?? null));
  const found = useMemo(() => orders && filterPastOrders(orders, view), [orders, view]);
  return {
    today,
    view,
    change,
    problem,
    // On whichever page they stand.
    orders,
    // Null while they are not known.
    slice: found && pageSlice(found, view.page, PAST_PAGE_SIZE),
    errorKey,
    refresh,
  };
}
