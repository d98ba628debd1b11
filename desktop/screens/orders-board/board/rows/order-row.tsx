/*
 * Draws one order as a row of the band table and hands its presses on. OrderRow lays out the cells
 * and passes its props whole to StatusCell and RowButtons, so both judge the same order and sync
 * state. Dialogs are opened through `onOpen` with the complete row, while printing goes through
 * `actions`. Nothing is stored here; a change shows when new props arrive.
 */
import { needsAttention } from '@core/board/attention';
import { incomingRowMode } from '@core/board/incoming';
import { orderRowActions } from '@core/board/row-actions';
import { formatShortTime } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { InfoMark } from '@screens/kit/info-mark';
import { Popover, PopoverContent, PopoverTrigger } from '@screens/kit/popover';
import { Row } from '@screens/kit/rows';
import {
  AddressCell,
  ChannelCell,
  NameCell,
  PaymentCell,
  SignCell,
  SmallCell,
  StateChip,
  TotalCell,
} from '@screens/order-parts/order-cells';
import { Eye, Printer, Route } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { statusTone } from '../../detail/status-tone';
import { RowButtons, type RowButtonsProps } from './row-buttons';
import { WaitingTime } from './waiting-time';

type OrderRowProps = RowButtonsProps & {
  // The name under which the order was sold.
  sign: string;
  /**
   * Null when the order has no courier, but also when the courier's name isn't known.
   */
  courierName: string | null;
};

/**
 * Memo compares props by identity, so a row is skipped only if `row`, `actions` and `onOpen` are
 * the same objects as before. That is why the lists keep unchanged orders and why `isBusy` arrives
 * as a plain boolean.
 */
export const OrderRow = memo(function OrderRow(props: OrderRowProps) {
  const { row, actions, onOpen, sign } = props;
  const { order } = row;
  const { t, i18n } = useTranslation();
  // The children fill the grid by position, so each must render exactly one element, even when it
  // has nothing to show. The accent bar of a tinted row is a pseudo-element for the same reason:
  // it is positioned absolutely and takes up no column.
  return (
    <Row
      className={classes(
        // The answer to a customer's wish needs a second line of buttons.
        order.cancelRequestedAt && 'h-21 xl:h-24',
        incomingRowMode(order).tint &&
          'bg-accent-wash before:absolute before:inset-y-0 before:left-0 before:w-1 before:bg-accent',
      )}
    >
      <ChannelCell order={order} />
      <NameCell
        name={order.customerName ?? t('home.table.noCustomer')}
        orderCount={order.customerOrderCount}
        number={t(row.provisional ? 'home.orders.provisional' : 'home.orders.number', {
          number: order.dailyNumber,
        })}
        mark={needsAttention(order) && <InfoMark text={t('home.orders.attention')} isWarning />}
      />
      <AddressCell
        order={order}
        end={
          <IconButton
            label={t('customers.address.distance')}
            size="icon-xs"
            onClick={() => onOpen({ kind: 'distance', row })}
          >
            <Route />
          </IconButton>
        }
      />
      <SignCell sign={sign} />
      <SmallCell text={t(`fulfilment.${order.fulfilmentType}`)} />
      <TotalCell kurus={order.grandTotalKurus} />
      <PaymentCell order={order} />
      <div>
        <time dateTime={order.createdAt} className="font-semibold">
          {formatShortTime(order.createdAt, i18n.language)}
        </time>
        <WaitingTime createdAt={order.createdAt} />
      </div>
      <StatusCell {...props} />
      <div className="flex flex-wrap justify-end gap-1.25 xl:gap-2">
        <RowButtons {...props} />
      </div>
      <div className="flex justify-end">
        <IconButton
          label={t('home.bands.detail')}
          size="icon-xs"
          className="xl:size-9.5"
          onClick={() => onOpen({ kind: 'detail', row })}
        >
          <Eye />
        </IconButton>
        <IconButton
          label={t('home.bands.print')}
          size="icon-xs"
          className="xl:size-9.5"
          onClick={() => actions.printReceipt(order.id)}
        >
          <Printer />
        </IconButton>
      </div>
    </Row>
  );
});

/**
 * Stacks whatever applies below the status. An order on its way without a courier, whose sync has
 * failed, gets three chips: the status, the missing courier and the failure in the error tone. Any
 * other state short of `synced` is shown as a warning.
 */
function StatusCell({ row: { order, syncState }, courierName }: OrderRowProps) {
  const { t } = useTranslation();
  // `courierId` decides about the missing-courier chip, not the name: an order whose courier has
  // no known name shows neither. A customer's wish to cancel is shown only while the order can
  // still be cancelled.
  const { status, courierId, cancelRequestedAt, cancelRequestReason } = order;
  return (
    <div className="flex flex-col gap-0.5">
      <StateChip tone={statusTone(status)}>{t(`orderStatus.${status}`)}</StateChip>
      {courierName && (
        <span
          title={courierName}
          className="line-clamp-2 pl-2.5 text-2xs leading-tight wrap-anywhere text-dim xl:text-xs"
        >
          {courierName}
        </span>
      )}
      {status === 'ON_THE_WAY' && !courierId && <StateChip>{t('home.orders.noCourier')}</StateChip>}
      {cancelRequestedAt && orderRowActions(order, syncState).cancellable && (
        <CancelWish reason={cancelRequestReason} />
      )}
      {syncState !== 'synced' && (
        <StateChip tone={syncState === 'failed' ? 'err' : 'warn'}>{t(`sync.state.${syncState}`)}</StateChip>
      )}
    </div>
  );
}

// A press tells why, also where no pointer can rest on it.
function CancelWish({ reason }: { reason: string | null }) {
  const { t } = useTranslation();
  const wish = t('home.orders.cancelRequest.chip');
  const chip = <StateChip tone="err">{wish}</StateChip>;
  // Without a reason there is nothing to open, so the chip stays plain and can't be pressed.
  if (!reason) return chip;
  // The trigger's pseudo-element reaches past the chip on all sides, which makes the area that
  // takes a press larger than what is seen.
  return (
    <Popover>
      <PopoverTrigger
        title={reason}
        className="relative flex w-fit rounded-full before:absolute before:-inset-x-1 before:-inset-y-2"
      >
        {chip}
      </PopoverTrigger>
      <PopoverContent align="start" aria-label={wish} className="max-w-80 p-4 wrap-anywhere">
        {reason}
      </PopoverContent>
    </Popover>
  );
}
