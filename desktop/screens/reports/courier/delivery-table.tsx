/*
 * Lists single deliveries in a table, one row for each order, in the order in which they are
 * given. Customer and address share a cell that takes the width the other columns leave, and
 * everything else stays on one line. Missing names and addresses are replaced by a text.
 */
import { formatDistance } from '@core/reports/figure-texts';
import { formatMoney, formatShortTime } from '@screens/base/format';
import type { CourierOrderRow } from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';
import { LONG_NAME, ReportTable } from '../report-table';

/**
 * These are the ends of translation keys, in the order of the cells below.
 */
const COLUMNS = ['orderNo', 'time', 'name', 'customer', 'channel', 'payment', 'distance', 'amount'] as const;

export function DeliveryTable({ deliveries }: { deliveries: readonly CourierOrderRow[] }) {
  const { t, i18n } = useTranslation();
  // The class for the last two children sets distance and amount to the right, by position, so a
  // column added at the end would shift it. The customer cell has full width but a maximum of 0,
  // which lets long text be cut off instead of widening the table; print lifts both. Its title
  // gives the whole address when there is one.
  return (
    <ReportTable
      height="section"
      className="text-left [&_td]:whitespace-nowrap [&_tr>:nth-last-child(-n+2)]:text-right"
    >
      <thead>
        <tr>
          {COLUMNS.map((column) => (
            <th key={column}>{t(`reports.courier.${column}`)}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {deliveries.map(({ orderId, customerName, addressText, ...order }) => (
          <tr key={orderId}>
            <td className="text-dim">{order.dailyNumber}</td>
            <td>{formatShortTime(order.at, i18n.language)}</td>
            <td>
              <span className={LONG_NAME}>{order.courierName}</span>
            </td>
            <td
              title={addressText ?? undefined}
              className="w-full max-w-0 py-1 print:w-auto print:max-w-none"
            >
              <span className="block truncate font-semibold">
                {customerName ?? t('reports.courier.noCustomer')}
              </span>
              <span className="block truncate text-xs text-dim">
                {addressText ?? t('reports.courier.noCustomer')}
              </span>
            </td>
            <td>{t(`channel.${order.channel}`)}</td>
            <td>{t(`paymentMethod.${order.paymentMethod}`)}</td>
            <td>{formatDistance(order.distanceMeters, i18n.language)}</td>
            <td className="font-semibold">{formatMoney(order.grandTotalKurus)}</td>
          </tr>
        ))}
      </tbody>
    </ReportTable>
  );
}
