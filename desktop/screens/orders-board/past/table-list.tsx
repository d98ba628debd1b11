/*
 * Shows past table orders as a grid with one row for each order: when it was opened, the table,
 * its items, the total, the payment and whether it was paid or voided. TableList makes the rows
 * and takes their buttons from the caller, in the same form as the list of deliveries, so the
 * screen can swap one for the other.
 */
import { summarizeItems } from '@core/orders/items-summary';
import { formatDayTime, formatMoney } from '@screens/base/format';
import { Row, Rows } from '@screens/kit/rows';
import { NameCell, PaymentCell, StateChip, TotalCell } from '@screens/order-parts/order-cells';
import type { OrderDto } from '@shared/domain/orders/order';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * The limit handed to summarizeItems for the text shown on hover; the cell itself uses the default
 * of that function.
 */
const HINT_MAX = 400;

/**
 * Seven tracks in both layouts, matching the headings in Head and the cells in TableRow one by
 * one. Change all of them together.
 */
const COLUMNS =
  'grid-cols-[92px_minmax(0,1fr)_minmax(0,2fr)_92px_20px_116px_68px] xl:grid-cols-[104px_minmax(0,1fr)_minmax(0,3fr)_112px_minmax(0,1fr)_136px_80px]';

type TableListProps = { orders: readonly OrderDto[]; actions: (order: OrderDto) => ReactNode };

export function TableList({ orders, actions }: TableListProps) {
  const { t } = useTranslation();
  return (
    <Rows label={t('pastOrders.source.table')} columns={COLUMNS} head={<Head />}>
      {orders.map((order) => (
        <TableRow key={order.id} order={order} actions={actions(order)} />
      ))}
    </Rows>
  );
}

function Head() {
  const { t } = useTranslation();
  // The payment heading keeps its narrow track when invisible, so the headings after it stay in
  // place.
  return (
    <>
      <span>{t('pastOrders.table.createdAt')}</span>
      <span>{t('pastOrders.table.table')}</span>
      <span>{t('home.detail.items')}</span>
      <span className="text-right">{t('home.table.total')}</span>
      <span className="max-xl:invisible">{t('home.table.payment')}</span>
      <span>{t('pastOrders.table.status')}</span>
      <span className="text-right">{t('home.table.detail')}</span>
    </>
  );
}

function TableRow({ order, actions }: { order: OrderDto; actions: ReactNode }) {
  const { t, i18n } = useTranslation();
  // The discount is printed under the total for information and is not subtracted here. At 0 the
  // second line is left out.
  const { createdAt, tableName, dailyNumber, grandTotalKurus, discountKurus } = order;
  // Every status except COMPLETED is shown as voided, in red. The row relies on getting closed
  // orders only: a table still in use would look removed.
  const isPaid = order.status === 'COMPLETED';
  return (
    <Row>
      <time dateTime={createdAt} className="text-sm">
        {formatDayTime(createdAt, i18n.language)}
      </time>
      <NameCell
        name={tableName ?? t('pastOrders.table.unknown')}
        number={t('home.orders.number', { number: dailyNumber })}
      />
      <span title={summarizeItems(order, HINT_MAX)} className="line-clamp-2 text-xs xl:text-sm">
        {summarizeItems(order)}
      </span>
      <div className="flex flex-col text-right">
        <TotalCell kurus={grandTotalKurus} />
        {discountKurus > 0 && <span className="text-xs text-dim">−{formatMoney(discountKurus)}</span>}
      </div>
      <PaymentCell order={order} />
      <StateChip tone={isPaid ? 'ok' : 'err'}>
        {t(`pastOrders.table.${isPaid ? 'paid' : 'voided'}`)}
      </StateChip>
      {actions}
    </Row>
  );
}
