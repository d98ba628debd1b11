/*
 * Lists orders in a table with their time, items and total.
 */
import { formatDayTime, formatMoney } from '@screens/base/format';
import { Table } from '@screens/kit/table';
import type { RecentOrderSummary } from '@shared/domain/orders/order-changes';
import { useTranslation } from 'react-i18next';

/**
 * The rows keep the order they are given in, and an empty list leaves only the header, so the
 * caller sees to both.
 */
export function OrderHistory({ orders }: { orders: readonly RecentOrderSummary[] }) {
  const { t, i18n } = useTranslation();
  // In a fixed layout the header row sets the widths: 7rem for the time, 8rem for the total, and
  // what is left for the items. A long summary therefore wraps and does not widen the table.
  return (
    <div className="-mx-3">
      <Table className="table-fixed [&_td]:h-11 [&_tbody_tr:first-child>td]:border-t">
        <thead>
          <tr className="text-left">
            <th className="w-28">{t('home.table.time')}</th>
            <th>{t('home.detail.items')}</th>
            <th className="w-32 text-right">{t('home.table.total')}</th>
          </tr>
        </thead>
        <tbody>
          {orders.map(({ id, createdAt, dailyNumber, itemsSummary, grandTotalKurus }) => (
            <tr key={id}>
              <td className="text-dim">{formatDayTime(createdAt, i18n.language)}</td>
              <td className="py-1.5">
                <b className="font-semibold">#{dailyNumber}</b> · {itemsSummary}
              </td>
              <td className="text-right text-lg font-semibold">{formatMoney(grandTotalKurus)}</td>
            </tr>
          ))}
        </tbody>
      </Table>
    </div>
  );
}
