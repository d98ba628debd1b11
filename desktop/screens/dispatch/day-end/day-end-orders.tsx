/*
 * Renders the orders it is given as rows of a grid, in the order in which they come; filtering and
 * paging have happened before. Head and rows share one column template and are matched by position
 * alone. The button at the end of a row hands its order back through `onOpen`.
 */
import { orderSignName } from '@core/board/sign-names';
import { deliverySpans, formatDuration } from '@core/dispatch/delivery-time';
import { formatDayTime } from '@screens/base/format';
import { useRestaurantName } from '@screens/base/restaurant-name';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Row, Rows } from '@screens/kit/rows';
import {
  ChannelCell,
  NameCell,
  PaymentCell,
  SignCell,
  SmallCell,
  StateChip,
  TotalCell,
} from '@screens/order-parts/order-cells';
import type { OrderDto } from '@shared/domain/orders/order';
import { Eye } from 'lucide-react';
import { useTranslation } from 'react-i18next';

/**
 * Twelve tracks for narrow screens and twelve from xl on. A new column needs a track in both, and
 * a cell at the same position in Head and in OrderRow, or the cells after it slide into the wrong
 * column.
 */
const COLUMNS =
  'grid-cols-[40px_minmax(0,1.2fr)_minmax(0,1.5fr)_minmax(0,.8fr)_minmax(0,.8fr)_84px_46px_82px_20px_44px_92px_34px] xl:grid-cols-[54px_minmax(0,1.2fr)_minmax(0,1.7fr)_minmax(0,.9fr)_minmax(0,.8fr)_98px_84px_104px_minmax(0,1fr)_84px_112px_56px]';

/**
 * The shortest total time that DeliveryTime still shows.
 */
const MINUTE_MS = 60_000;
/**
 * Stands in for a missing address. Leaving the cell out would move the rest of the row one column
 * to the left.
 */
const NONE = <span className="text-dim">—</span>;

type DayEndOrdersProps = { orders: readonly OrderDto[]; onOpen: (order: OrderDto) => void };

export function DayEndOrders({ orders, onOpen }: DayEndOrdersProps) {
  const { t } = useTranslation();
  // The name may be missing. The rows are drawn even so, with an empty string in its place.
  const houseSign = useRestaurantName() ?? '';
  return (
    <Rows label={t('dayend.tabAll')} columns={COLUMNS} head={<Head />}>
      {orders.map((order) => (
        <OrderRow key={order.id} order={order} sign={orderSignName(order, houseSign)} onOpen={onOpen} />
      ))}
    </Rows>
  );
}

/**
 * Below xl, three narrow columns hide their heading with `invisible`, which keeps its place in the
 * grid. Removing the element instead would shift the headings after it.
 */
function Head() {
  const { t } = useTranslation();
  return (
    <>
      <span className="max-xl:invisible">{t('home.table.platform')}</span>
      <span>{t('home.table.customer')}</span>
      <span>{t('dayend.address')}</span>
      <span>{t('dayend.sign')}</span>
      <span>{t('dayend.courier')}</span>
      <span className="truncate">{t('dayend.deliveryTime')}</span>
      <span className="truncate">{t('home.table.serviceType')}</span>
      <span className="text-right">{t('home.table.total')}</span>
      <span className="max-xl:invisible">{t('home.table.payment')}</span>
      <span>{t('home.table.time')}</span>
      <span>{t('home.table.status')}</span>
      <span className="truncate text-right max-xl:invisible">{t('dayend.actions')}</span>
    </>
  );
}

type OrderRowProps = { order: OrderDto; sign: string; onOpen: (order: OrderDto) => void };

/**
 * A missing customer name gets a text of its own and a missing courier a dash. `??` replaces only
 * null and undefined, so an empty name would be shown as it is, while an empty address counts as
 * missing.
 */
function OrderRow({ order, sign, onOpen }: OrderRowProps) {
  const { t, i18n } = useTranslation();
  const { customerName, dailyNumber, addressText, courierName, fulfilmentType, createdAt, status } = order;
  return (
    <Row className="h-auto min-h-13 py-1 xl:h-auto xl:min-h-13.5">
      <ChannelCell order={order} />
      <NameCell
        name={customerName ?? t('home.table.noCustomer')}
        number={t('home.orders.number', { number: dailyNumber })}
      />
      {addressText ? <SmallCell text={addressText} /> : NONE}
      <SignCell sign={sign} />
      <SmallCell text={courierName ?? '—'} />
      <DeliveryTime order={order} />
      <SmallCell text={t(`fulfilment.${fulfilmentType}`)} />
      <TotalCell kurus={order.grandTotalKurus} />
      <PaymentCell order={order} />
      <time dateTime={createdAt} className="text-2xs xl:text-sm">
        {formatDayTime(createdAt, i18n.language)}
      </time>
      <StateChip tone="ok">{t(`orderStatus.${status}`)}</StateChip>
      <IconButton
        label={t('dayend.detail')}
        size="icon-xs"
        className="justify-self-end"
        onClick={() => onOpen(order)}
      >
        <Eye />
      </IconButton>
    </Row>
  );
}

// From the shop's door to the customer's, and below it from the first call on.
function DeliveryTime({ order }: { order: OrderDto }) {
  const { t } = useTranslation();
  // Either span can be null, so they are checked apart. A `roadMs` of 1,500,000 and a `totalMs` of
  // 2,400,000 show 25 minutes with 40 minutes below them. A `totalMs` of 45,000 is under a minute,
  // and the second line is left out.
  const { roadMs, totalMs } = deliverySpans(order);
  return (
    <span className="truncate text-2xs text-dim xl:text-xs">
      <b
        className={classes(
          'block text-sm font-normal',
          roadMs !== null && 'font-semibold text-ink xl:text-lg',
        )}
      >
        {roadMs === null ? '—' : formatDuration(roadMs)}
      </b>
      {totalMs !== null && totalMs >= MINUTE_MS && t('dayend.totalTime', { value: formatDuration(totalMs) })}
    </span>
  );
}
