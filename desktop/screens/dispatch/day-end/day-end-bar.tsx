/*
 * Draws the controls above the day-end tables: tabs, period with clock times, search and three
 * filters. It holds none of the choices itself. Each control shows its part of `view` and reports
 * a partial change, which `useDayEnd` merges into the view while it goes back to the first page.
 */
import { paymentMethodKey } from '@core/orders/payment-labels';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { SearchInput } from '@screens/kit/search-input';
import { Select } from '@screens/kit/select';
import { TabsList, TabsTrigger } from '@screens/kit/tabs';
import { Toolbar } from '@screens/kit/toolbar';
import { useCourierList } from '@screens/order-parts/couriers';
import { ORDER_CHANNELS, PAYMENT_METHODS } from '@shared/domain/vocabulary/enumerations';
import { useTranslation } from 'react-i18next';
import type { useDayEnd } from './use-day-end';

/**
 * Derived from what the hook returns, so a changed type there shows up here at compile time.
 */
type DayEndBarProps = Pick<ReturnType<typeof useDayEnd>, 'view' | 'change' | 'problem'> & { today: string };

/**
 * The tab buttons have no handler here: the Tabs element around this bar, in CourierDayEnd, passes
 * the picked tab to `change`.
 */
export function DayEndBar({ today, view, change, problem }: DayEndBarProps) {
  const { t } = useTranslation();
  // A courier who is not on this list can't be picked, but his orders still show while the filter
  // stands at "all".
  const couriers = useCourierList();
  return (
    <>
      <Toolbar className="justify-between">
        <TabsList aria-label={t('home.nav.courierDayEnd')}>
          <TabsTrigger value="all">{t('dayend.tabAll')}</TabsTrigger>
          <TabsTrigger value="summary">{t('dayend.tabSummary')}</TabsTrigger>
          <TabsTrigger value="unsent">{t('dayend.tabUnsent')}</TabsTrigger>
        </TabsList>
        <PeriodPicker
          today={today}
          selection={view.period}
          onChange={(period) => change({ period })}
          clock={{ times: view.times, onTimesChange: (times) => change({ times }), problem }}
        />
      </Toolbar>
      <div className="grid grid-cols-[2fr_repeat(3,1fr)] gap-2">
        <SearchInput
          label={t('pastOrders.searchPlaceholder')}
          value={view.search}
          onChange={(search) => change({ search })}
        />
        <Filter
          label={t('dayend.pickCourier')}
          all={t('dayend.courier')}
          options={couriers.map(({ id, name }) => [id, name])}
          value={view.courierId}
          onChange={(courierId) => change({ courierId })}
        />
        <Filter
          label={t('dayend.paymentMethod')}
          options={PAYMENT_METHODS.map((method) => [method, t(paymentMethodKey(method))])}
          value={view.payment}
          onChange={(payment) => change({ payment })}
        />
        <Filter
          label={t('dayend.platform')}
          options={ORDER_CHANNELS.map((channel) => [channel, t(`channel.${channel}`)])}
          value={view.channel}
          onChange={(channel) => change({ channel })}
        />
      </div>
    </>
  );
}

type FilterProps = {
  label: string;
  // What it says while nothing is chosen, if not its label.
  all?: string;
  /**
   * The value is also the React key, so it must be unique, and it must not be "all", which the
   * first entry uses.
   */
  options: readonly (readonly [value: string, text: string])[];
  value: string;
  onChange: (value: string) => void;
};

/**
 * Without `all`, the label is both the accessible name and the text of the first entry, as for
 * payment and channel. The courier filter passes the two apart. `value` and `onChange` reach the
 * Select through the spread.
 */
const Filter = ({ label, all = label, options, ...select }: FilterProps) => (
  <Select size="sm" aria-label={label} {...select}>
    <option value="all">{all}</option>
    {options.map(([value, text]) => (
      <option key={value} value={value}>
        {text}
      </option>
    ))}
  </Select>
);
