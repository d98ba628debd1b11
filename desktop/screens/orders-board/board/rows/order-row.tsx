import { incomingRowMode } from '@core/board/incoming';
import { orderRowActions } from '@core/board/row-actions';
import { orderBrandName } from '@core/board/sign-names';
import { formatShortTime } from '@screens/base/format';
import { AddressPeek } from '@screens/dispatch/address-peek';
import { formatEta } from '@screens/dispatch/maps/format-eta';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Row } from '@screens/kit/rows';
import type { LocalOrder } from '@shared/device/local-order';
import { Eye, Printer, Route } from 'lucide-react';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { statusTone } from '../../detail/status-tone';
import { PaymentCell, TotalCell } from '../../past/order-cells';
import { RowButtons, type RowButtonsProps } from './row-buttons';
import { WaitingTime } from './waiting-time';

type OrderRowProps = RowButtonsProps & {
  // The name under which the order was sold.
  sign: string;
  courierName: string | null;
  lateAfterMin: number | null;
};

const SMALL = 'line-clamp-2 text-2xs xl:text-sm';

export const OrderRow = memo(function OrderRow(props: OrderRowProps) {
  const { row, actions, onOpen, sign, lateAfterMin } = props;
  const { order } = row;
  const { t, i18n } = useTranslation();
  return (
    <Row
      className={classes(
        // The answer to a customer's wish needs a second line of buttons.
        order.cancelRequestedAt && 'h-21 xl:h-24',
        incomingRowMode(order).tint &&
          'bg-accent-wash before:absolute before:inset-y-0 before:left-0 before:w-1 before:bg-accent',
      )}
    >
      <span className="grid max-xl:[zoom:.8]">
        <ChannelBadge channel={order.channel} brand={orderBrandName(order)} />
      </span>
      <CustomerCell row={row} />
      <AddressCell row={row} onOpen={onOpen} />
      {/* The last word can be all that tells two branches apart. */}
      <span title={sign} className={classes(SMALL, 'max-xl:line-clamp-3')}>
        {sign}
      </span>
      <span className={SMALL}>{t(`fulfilment.${order.fulfilmentType}`)}</span>
      <TotalCell kurus={order.grandTotalKurus} />
      <PaymentCell order={order} />
      <div>
        <time dateTime={order.createdAt} className="font-semibold">
          {formatShortTime(order.createdAt, i18n.language)}
        </time>
        <WaitingTime createdAt={order.createdAt} lateAfterMin={lateAfterMin} />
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

function CustomerCell({ row: { order, provisional } }: { row: LocalOrder }) {
  const { t } = useTranslation();
  const { customerName, customerOrderCount, dailyNumber } = order;
  const name = customerName ?? t('home.table.noCustomer');
  return (
    <div>
      <p
        title={name}
        className="line-clamp-2 text-sm leading-[1.2] font-semibold wrap-anywhere xl:text-lg xl:leading-[1.2]"
      >
        {name}
        {Boolean(customerOrderCount) && (
          <span title={t('home.table.orderCountHint')} className="font-normal text-dim">
            {' '}
            ({customerOrderCount})
          </span>
        )}
      </p>
      <p className="truncate text-xs text-dim xl:text-sm">
        {t(provisional ? 'home.orders.provisional' : 'home.orders.number', { number: dailyNumber })}
      </p>
    </div>
  );
}

function AddressCell({ row, onOpen }: Pick<OrderRowProps, 'row' | 'onOpen'>) {
  const { t, i18n } = useTranslation();
  const { addressText, etaMinutes, distanceMeters } = row.order;
  const eta = formatEta(etaMinutes, distanceMeters, i18n.language);
  return (
    <AddressPeek
      source={row.order}
      className="flex items-center gap-1"
      triggerClassName="min-w-0 flex-1 text-left"
      end={
        addressText && (
          <IconButton
            label={t('customers.address.distance')}
            size="icon-xs"
            onClick={() => onOpen({ kind: 'distance', row })}
          >
            <Route />
          </IconButton>
        )
      }
    >
      <span className={classes(SMALL, !addressText && 'text-dim')}>
        {eta && <strong className="font-semibold whitespace-nowrap">{eta}</strong>}
        {eta && ' · '}
        {addressText ?? '-'}
      </span>
    </AddressPeek>
  );
}

function StatusCell({ row: { order, syncState }, courierName }: OrderRowProps) {
  const { t } = useTranslation();
  const { status, courierId, cancelRequestedAt, cancelRequestReason } = order;
  const chip = 'max-xl:h-6 max-xl:gap-1 max-xl:px-1.75 max-xl:text-2xs';
  return (
    <div className="flex flex-col gap-0.5">
      <Chip tone={statusTone(status)} className={chip}>
        {t(`orderStatus.${status}`)}
      </Chip>
      {courierId && courierName && (
        <span title={courierName} className="truncate pl-2.5 text-2xs text-dim xl:text-xs">
          {courierName}
        </span>
      )}
      {status === 'ON_THE_WAY' && !courierId && <Chip className={chip}>{t('home.orders.noCourier')}</Chip>}
      {cancelRequestedAt && orderRowActions(order, syncState).cancellable && (
        <Chip tone="err" title={cancelRequestReason ?? undefined} className={chip}>
          {t('home.orders.cancelRequest.chip')}
        </Chip>
      )}
      {syncState !== 'synced' && (
        <Chip tone={syncState === 'failed' ? 'err' : 'warn'} className={chip}>
          {t(`sync.state.${syncState}`)}
        </Chip>
      )}
    </div>
  );
}
