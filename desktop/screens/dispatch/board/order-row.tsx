/*
 * Draws one order of the list as a single large button. The order's assignment state decides the
 * chip and whether the row can be pressed: once the order is on its way, it can't be chosen any
 * more. Parts that the order lacks, such as district, address or courier, are left out, while a
 * missing customer name gets a text in its place.
 */
import { addressDetailsText } from '@core/customers/address-details';
import { orderAssignmentState } from '@core/dispatch/dispatch-rules';
import { formatMoney } from '@screens/base/format';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { Chip } from '@screens/kit/chip';
import { orderAddressDetails } from '@shared/domain/customers/customer';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { DispatchOrder } from '@shared/records/dispatch/courier-orders';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * Needs an entry for each state that `orderAssignmentState` can return, since the chip looks its
 * tone up here.
 */
const STATE_TONES = { unassigned: 'warn', assigned: 'neutral', enroute: 'ok' } as const;

type OrderRowProps = {
  /**
   * Compared by identity in `memo`, so an order that is the same object as before doesn't make its
   * row render again.
   */
  order: DispatchOrder;
  // Its place in the courier's tour.
  step: number | undefined;
  /**
   * Null hides the text, while 0 is shown. The list passes minutes and not the clock, so a tick
   * within the same minute leaves this prop, and with it the row, unchanged.
   */
  readyMinutes: number | null;
  isSelected: boolean;
  /**
   * Should stay the same function between renders; a new one each time would make every row render
   * again.
   */
  onSelect: (order: DispatchOrder) => void;
};

export const OrderRow = memo(function OrderRow(props: OrderRowProps) {
  const { order, step, readyMinutes, isSelected, onSelect } = props;
  const { t } = useTranslation();
  const state = orderAssignmentState(order);
  // Empty parts are dropped before joining, so no separator is left standing alone. If both are
  // empty, the whole line is omitted.
  const address = [order.addressText, addressDetailsText(orderAddressDetails(order), t)].filter(Boolean);
  return (
    <li className="not-first:border-t">
      <button
        type="button"
        aria-pressed={isSelected}
        disabled={state === 'enroute'}
        onClick={() => onSelect(order)}
        className="relative flex w-full gap-3 px-4 py-2.5 text-left text-sm text-dim -outline-offset-2 transition enabled:hover:bg-wash disabled:[&_b]:text-dim aria-pressed:bg-accent-wash aria-pressed:before:absolute aria-pressed:before:inset-y-0 aria-pressed:before:left-0 aria-pressed:before:w-1 aria-pressed:before:bg-accent max-xl:px-3 max-xl:py-2"
      >
        <ChannelBadge channel={order.channel} size={38} />
        <span className="flex min-w-0 flex-1 flex-col">
          {/* A narrow list loses the last of these whole, not cut off. */}
          <span className="flex h-6 flex-wrap content-start items-center gap-2 overflow-clip text-xs">
            <span
              className="size-2.5 shrink-0 rounded-full"
              style={{ background: orderColor(order.dailyNumber) }}
            />
            <b className="text-sm font-semibold text-ink">
              {t('dispatch.orders.number', { number: order.dailyNumber })}
            </b>
            <Chip tone={STATE_TONES[state]} className="h-5.5 px-2 text-ink">
              {t(`dispatch.state.${state}`)}
            </Chip>
            {step !== undefined && <Chip className="h-5.5 px-2">{t('dispatch.orders.stop', { step })}</Chip>}
            {readyMinutes !== null && (
              <span className="ml-auto">{t('dispatch.readyFor', { count: readyMinutes })}</span>
            )}
          </span>
          <span className="flex items-baseline justify-between gap-2">
            <span className="truncate">
              <b className="text-lg font-semibold text-ink">
                {order.customerName ?? t('dispatch.orders.noCustomer')}
              </b>
              {order.addressDistrict && ` · ${order.addressDistrict}`}
            </span>
            <b className="text-lg font-semibold text-ink">{formatMoney(order.grandTotalKurus)}</b>
          </span>
          {address.length > 0 && (
            <span className="line-clamp-2 max-xl:line-clamp-1">{address.join(' · ')}</span>
          )}
          {order.courierName && (
            <span className="truncate text-xs">
              {t('dispatch.orders.courier', { name: order.courierName })}
            </span>
          )}
        </span>
      </button>
    </li>
  );
});
