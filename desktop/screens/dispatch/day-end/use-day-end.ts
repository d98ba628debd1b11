import { type ClockWindow, EMPTY_TIMES } from '@core/clock-window';
import {
  broughtOrders,
  type DayEndFilters,
  dayEndProblem,
  dayEndWindow,
  NO_FILTERS,
} from '@core/dispatch/day-end';
import { type PeriodSelection, periodRange } from '@core/reports/periods';
import { bridge } from '@screens/base/bridge';
import { useKeepReading } from '@screens/base/keep-reading';
import { usePeriodOrders } from '@screens/base/period-orders';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useMemo, useState } from 'react';

export type DayEndTab = 'all' | 'summary' | 'unsent';

// A busy restaurant changes orders by the dozen.
const QUIET_REFRESH_MS = 600;

type DayEndView = DayEndFilters & {
  tab: DayEndTab;
  period: PeriodSelection;
  times: ClockWindow;
  page: number;
};

export function useDayEnd(today: string) {
  const startHour = useRestaurantSettings()?.businessDayStartHour;
  const [view, setView] = useState<DayEndView>({
    ...NO_FILTERS,
    tab: 'all',
    period: { mode: 'day', anchor: today },
    times: EMPTY_TIMES,
    page: 0,
  });
  // Whatever else changes, staff begin at the first page again.
  const change = (changed: Partial<DayEndView>) =>
    setView((current) => ({ ...current, page: 0, ...changed }));

  const { period, times, tab } = view;
  // The owner has just let the day begin later.
  if (period.mode === 'day' && period.anchor > today) change({ period: { mode: 'day', anchor: today } });

  const range = periodRange(period);
  const window = dayEndWindow(range, times, startHour);
  const { data, errorKey, refresh } = usePeriodOrders(window.days);
  // Tonight's orders leave an earlier day as it was.
  const isGoingOn = range.to >= today;
  useKeepReading(refresh, { pushes: [bridge.orders.onChanged], quietMs: QUIET_REFRESH_MS }, isGoingOn);

  const { fromMs, untilMs } = window;
  const { courierId, payment, channel, search } = view;
  const orders = useMemo(() => {
    if (!data) return null;
    // Nothing is handed to a courier company yet.
    if (tab === 'unsent') return [];
    return broughtOrders(data.orders, { fromMs, untilMs }, { courierId, payment, channel, search });
  }, [data, tab, fromMs, untilMs, courierId, payment, channel, search]);

  return {
    view,
    change,
    problem: dayEndProblem(range, times, startHour),
    // Null while they are not known. Whoever counts money sees no older sums after a read that failed.
    orders: errorKey ? null : orders,
    read: (data?.orders.length ?? 0) + (data?.unreadable ?? 0),
    unreadable: data?.unreadable ?? 0,
    errorKey,
    refresh,
  };
}
