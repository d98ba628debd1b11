/*
 * Lists the couriers of a period with their delivery counts, their takings split by payment kind,
 * and an average time. The headings come from a list of names and the cells are written out by
 * hand, so the two have to be kept in the same order.
 */
import { formatDecimal } from '@core/reports/figure-texts';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import type { CourierReport } from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';
import { FIGURE_COLUMNS, LONG_NAME, ReportTable } from '../report-table';

/**
 * Each name is the end of a translation key, as 'avg' is in reports.courier.avg. A new column
 * needs an entry here, a text and a cell at the same place below.
 */
const COLUMNS = ['name', 'delivered', 'total', 'cash', 'card', 'online', 'other', 'avg'] as const;

export function CourierTable({ rows }: Pick<CourierReport, 'rows'>) {
  const { t, i18n } = useTranslation();
  // Only a null average is replaced by a text; an average of 0 is still formatted as a number.
  return (
    <ReportTable className={classes(FIGURE_COLUMNS, '[&_td]:whitespace-nowrap')}>
      <thead>
        <tr>
          {COLUMNS.map((column) => (
            <th key={column}>{t(`reports.courier.${column}`)}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map(({ courierId, courierName, deliveredCount, avgOutboundMinutes, ...money }) => (
          <tr key={courierId}>
            <td>
              <span className={LONG_NAME}>{courierName}</span>
            </td>
            <td className="font-semibold">{deliveredCount}</td>
            <td>{formatMoney(money.totalKurus)}</td>
            <td>{formatMoney(money.cashKurus)}</td>
            <td>{formatMoney(money.cardKurus)}</td>
            <td>{formatMoney(money.onlineKurus)}</td>
            <td>{formatMoney(money.otherKurus)}</td>
            <td>
              {avgOutboundMinutes === null
                ? t('reports.courier.noAvg')
                : formatDecimal(avgOutboundMinutes, i18n.language)}
            </td>
          </tr>
        ))}
      </tbody>
    </ReportTable>
  );
}
