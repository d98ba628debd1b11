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
import { useShownDay } from '@screens/base/shown-day';
import { addIsoDays } from '@shared/domain/time/istanbul';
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
  const { date, choose, hands } = useShownDay(today);
  // The owner may have just let the day begin later.
  const day: PeriodSelection = { mode: 'day', anchor: date > today ? today : date };
  const [chosen, setChosen] = useState<DayEndView>({
    ...NO_FILTERS,
    tab: 'all',
    period: day,
    times: EMPTY_TIMES,
    page: 0,
  });
  const view = chosen.period.mode === 'day' ? { ...chosen, period: day } : chosen;

  function change(changed: Partial<DayEndView>) {
    if (changed.period) choose(changed.period.anchor);
    // Whatever else changes, staff begin at the first page again.
    setChosen((current) => ({ ...current, page: 0, ...changed }));
  }

  const { period, times, tab } = view;
  const range = periodRange(period);
  const window = dayEndWindow(range, times, startHour);
  const { data, errorKey, refresh } = usePeriodOrders(window.days);
  // Tonight's orders leave earlier days as they were. Those of last evening are still brought after midnight.
  const isGoingOn = range.to >= addIsoDays(today, -1);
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
    hands,
    problem: dayEndProblem(range, times, startHour),
    // Null while they are not known. Whoever counts money sees no older sums after a read that failed.
    orders: errorKey ? null : orders,
    read: (data?.orders.length ?? 0) + (data?.unreadable ?? 0),
    unreadable: data?.unreadable ?? 0,
    errorKey,
    refresh,
  };
}
