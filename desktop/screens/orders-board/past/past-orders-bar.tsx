/*
 * Draws the controls above the past orders: source, period with its hours, search text, payment
 * and channel. It keeps no state of its own. Each control shows a value of the view and reports a
 * choice through change, which merges it into the view held by usePastOrders and returns to the
 * first page.
 */
import { SOURCE_CHANNELS } from '@core/orders/past-order-search';
import { paymentMethodKey } from '@core/orders/payment-labels';
import { classes } from '@screens/kit/classes';
import { Options } from '@screens/kit/options';
import { PeriodPicker } from '@screens/kit/period/period-picker';
import { SearchInput } from '@screens/kit/search-input';
import { Segmented } from '@screens/kit/segmented';
import { Select } from '@screens/kit/select';
import { Toolbar } from '@screens/kit/toolbar';
import { ALL_PAYMENT_METHODS } from '@shared/domain/payments/payment-methods';
import { useTranslation } from 'react-i18next';
import type { PastOrdersView, usePastOrders } from './use-past-orders';

/**
 * Taken from what the hook returns, so the bar and the hook cannot drift apart in their types.
 */
type PastOrdersBarProps = Pick<ReturnType<typeof usePastOrders>, 'today' | 'view' | 'change' | 'problem'> & {
  /**
   * Takes away the switch between deliveries and tables; the view keeps the source it began with.
   */
  lockSource: boolean;
};

export function PastOrdersBar({ today, view, change, problem, lockSource }: PastOrdersBarProps) {
  const { t } = useTranslation();
  // A new period or new hours alter what is asked from the server, whereas source, search, payment
  // and channel only filter orders that were already read. That is why the search can report every
  // keystroke.
  return (
    <Toolbar className="gap-x-4">
      {!lockSource && (
        <Segmented
          label={t('pastOrders.source.label')}
          options={(['delivery', 'table'] as const).map((value) => ({
            value,
            label: t(`pastOrders.source.${value}`),
          }))}
          value={view.source}
          onChange={(source) => change({ source })}
        />
      )}
      <PeriodPicker
        today={today}
        selection={view.period}
        onChange={(period) => change({ period })}
        clock={{ times: view.times, onTimesChange: (times) => change({ times }), problem }}
      />
      <Filters view={view} change={change} />
    </Toolbar>
  );
}

type FiltersProps = { view: PastOrdersView; change: (changed: Partial<PastOrdersView>) => void };

/**
 * Gets the view in pieces and passes back only the field that was touched, so the other filters
 * stay as they are.
 */
function Filters({ view: { source, search, payment, channel }, change }: FiltersProps) {
  const { t } = useTranslation();
  // The value "all" stands for no filter and is also what the view starts with. The channel select
  // exists for deliveries only; switching to tables hides it but leaves the chosen channel in the
  // view.
  return (
    <Toolbar className="grow">
      <SearchInput
        label={t('pastOrders.searchPlaceholder')}
        value={search}
        onChange={(text) => change({ search: text })}
        // With the room of the platforms, so that the bar breaks at the same place for tables.
        className={classes('grow', source === 'delivery' ? 'w-52' : 'w-94')}
      />
      <Select
        size="sm"
        aria-label={t('pastOrders.payment')}
        value={payment}
        onChange={(chosen) => change({ payment: chosen })}
        className="w-44"
      >
        <option value="all">{t('pastOrders.payment')}</option>
        <Options values={ALL_PAYMENT_METHODS} text={(method) => t(paymentMethodKey(method))} />
      </Select>
      {source === 'delivery' && (
        <Select
          size="sm"
          aria-label={t('pastOrders.channel')}
          value={channel}
          onChange={(chosen) => change({ channel: chosen })}
          className="w-40"
        >
          <option value="all">{t('pastOrders.channel')}</option>
          <Options values={SOURCE_CHANNELS.delivery} text={(one) => t(`channel.${one}`)} />
        </Select>
      )}
    </Toolbar>
  );
}
