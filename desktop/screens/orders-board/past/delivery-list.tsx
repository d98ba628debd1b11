/*
 * Shows past delivery orders as a grid with one row for each order. DeliveryList looks up what the
 * rows share, the restaurant's name and the couriers, and hands each row its sign and courier as
 * finished text. The buttons at the end come from the caller through actions, so this list knows
 * nothing of what they open.
 */
import { orderSignName } from '@core/board/sign-names';
import { formatShortTime } from '@screens/base/format';
import { useRestaurantName } from '@screens/base/restaurant-name';
import { Row, Rows } from '@screens/kit/rows';
import { useCourierList } from '@screens/order-parts/couriers';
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
import type { OrderDto } from '@shared/domain/orders/order';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { statusTone } from '../detail/status-tone';

const MISSING_CELL = '-';

/**
 * Both layouts have eleven tracks, in the order of the headings in Head and the cells in
 * DeliveryRow. A column that is added, moved or removed has to change in all of these places, or
 * the cells slide under the wrong headings.
 */
const COLUMNS =
  'grid-cols-[32px_minmax(0,1.1fr)_minmax(0,1.9fr)_minmax(0,.7fr)_minmax(0,.8fr)_50px_82px_20px_38px_100px_68px] xl:grid-cols-[48px_minmax(0,1.1fr)_minmax(0,2fr)_minmax(0,.9fr)_minmax(0,.9fr)_60px_104px_minmax(0,1fr)_46px_126px_80px]';

type DeliveryListProps = {
  orders: readonly OrderDto[];
  // The buttons at the end of a row.
  actions: (order: OrderDto) => ReactNode;
};

export function DeliveryList({ orders, actions }: DeliveryListProps) {
  const { t } = useTranslation();
  const houseSign = useRestaurantName() ?? '';
  const couriers = useCourierList();

  // A courier id decides before the platform flag does. The name in the courier list comes first,
  // then the one kept on the order, so a courier who is no longer listed still has a name. An id
  // without either name gives the dash, even if deliveredByPlatform is set.
  function courierOf({ courierId, courierName, deliveredByPlatform }: OrderDto): string {
    if (courierId) return couriers.find(({ id }) => id === courierId)?.name ?? courierName ?? MISSING_CELL;
    return deliveredByPlatform ? t('pastOrders.platformCourier') : MISSING_CELL;
  }

  return (
    <Rows label={t('pastOrders.source.delivery')} columns={COLUMNS} head={<Head />}>
      {orders.map((order) => (
        <DeliveryRow
          key={order.id}
          order={order}
          sign={orderSignName(order, houseSign)}
          courier={courierOf(order)}
          actions={actions(order)}
        />
      ))}
    </Rows>
  );
}

function Head() {
  const { t } = useTranslation();
  // The two headings that do not fit a narrow window turn invisible instead of being taken out,
  // because they must go on filling their tracks.
  return (
    <>
      <span className="max-xl:invisible">{t('home.table.platform')}</span>
      <span>{t('home.table.customer')}</span>
      <span>{t('home.table.address')}</span>
      <span>{t('home.table.tabela')}</span>
      <span>{t('dayend.courier')}</span>
      <span className="truncate">{t('home.table.serviceType')}</span>
      <span className="text-right">{t('home.table.total')}</span>
      <span className="max-xl:invisible">{t('home.table.payment')}</span>
      <span>{t('home.table.time')}</span>
      <span>{t('home.table.status')}</span>
      <span className="text-right">{t('home.table.detail')}</span>
    </>
  );
}

type DeliveryRowProps = { order: OrderDto; sign: string; courier: string; actions: ReactNode };

/**
 * The actions take the last track, so they have to arrive as one element. Two loose buttons would
 * push the second on to a new line of the grid.
 */
function DeliveryRow({ order, sign, courier, actions }: DeliveryRowProps) {
  const { t, i18n } = useTranslation();
  // Status and fulfilment type become part of a translation key, so a new value of either needs
  // its own text.
  const { status, customerName, customerOrderCount, dailyNumber, fulfilmentType } = order;
  return (
    <Row>
      <ChannelCell order={order} />
      <NameCell
        name={customerName ?? t('home.table.noCustomer')}
        orderCount={customerOrderCount}
        number={t('home.orders.number', { number: dailyNumber })}
      />
      <AddressCell order={order} />
      <SignCell sign={sign} />
      <SmallCell text={courier} />
      <SmallCell text={t(`fulfilment.${fulfilmentType}`)} />
      <TotalCell kurus={order.grandTotalKurus} />
      <PaymentCell order={order} />
      <time dateTime={order.createdAt} className="text-sm">
        {formatShortTime(order.createdAt, i18n.language)}
      </time>
      <StateChip tone={statusTone(status)}>{t(`orderStatus.${status}`)}</StateChip>
      {actions}
    </Row>
  );
}
