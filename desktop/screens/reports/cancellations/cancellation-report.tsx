/*
 * Lists the cancelled orders of the chosen range, one row per order, or a short notice when the
 * range has none. The data comes through `useReportData` and is shown once `LoadedReport` hands it
 * over; the rows keep the order in which they arrive.
 */
import { tabEndpoint } from '@core/reports/report-tabs';
import { formatDayTime, formatMoney } from '@screens/base/format';
import { ReportState } from '@screens/kit/report-state';
import { cancellationsSchema } from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { ReportTable } from '../report-table';
import { useReportData } from '../use-report-data';

/**
 * Both the header keys and the order of the cells below, which are written out by hand. Moving or
 * adding an entry here means doing the same in the row, or the headings stand over the wrong
 * values.
 */
const COLUMNS = ['number', 'at', 'status', 'channel', 'by', 'reason', 'amount'] as const;

export function CancellationReport({ tab, from, to, times, onRange }: ReportTabProps) {
  // The language goes to the date format, so the times follow the language of the screen.
  const { t, i18n } = useTranslation();
  const report = useReportData(tabEndpoint(tab, from, to, times), cancellationsSchema, onRange);
  // An empty list replaces the whole table, headings included. In a row, a missing actor becomes a
  // dash and a missing reason a translated text, so neither cell is left blank. The amount is the
  // order's grand total.
  return (
    <LoadedReport report={report}>
      {(orders) =>
        orders.length === 0 ? (
          <ReportState loading={false} empty={t('reports.emptyRange')} />
        ) : (
          <ReportTable height="tab" className="[&_tr>:last-child]:text-right">
            <thead>
              <tr className="text-left">
                {COLUMNS.map((column) => (
                  <th key={column}>{t(`reports.cancellations.${column}`)}</th>
                ))}
              </tr>
            </thead>
            <tbody>
              {orders.map(({ orderId, dailyNumber, at, status, channel, cancelledBy, ...order }) => (
                <tr key={orderId}>
                  <td className="text-dim">{dailyNumber}</td>
                  <td className="whitespace-nowrap">{formatDayTime(at, i18n.language)}</td>
                  <td className="whitespace-nowrap">{t(`orderStatus.${status}`)}</td>
                  <td className="whitespace-nowrap">{t(`channel.${channel}`)}</td>
                  <td>{cancelledBy ? t(`reports.actor.${cancelledBy}`) : '—'}</td>
                  <td>{order.cancelReason ?? t('reports.cancellations.noReason')}</td>
                  <td className="font-semibold whitespace-nowrap">{formatMoney(order.grandTotalKurus)}</td>
                </tr>
              ))}
            </tbody>
          </ReportTable>
        )
      }
    </LoadedReport>
  );
}
