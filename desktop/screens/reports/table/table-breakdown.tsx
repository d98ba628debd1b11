/*
 * Lists the sales of each table in a ten-column table with a row of totals at the foot. Two cells
 * name the area and the table, and a shared group of eight figure cells fills the rest, in the
 * body as in the foot.
 */
import { sortedTableRows } from '@core/reports/table-rows';
import { avgMinutesLabel } from '@core/reports/table-tiles';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import type { TableReport } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { FIGURE_COLUMNS, LONG_NAME, ReportTable } from '../report-table';

/**
 * The order here has to match the cells below: area and table first, then the eight of
 * FigureCells. Each name is also the end of a translation key.
 */
const COLUMNS = [
  'area',
  'table',
  'orders',
  'net',
  'avgBasket',
  'avgMinutes',
  'cancelled',
  'cancelledAmount',
  'removed',
  'discount',
] as const;

/**
 * A row without its id and names has to offer these same figures.
 */
type Figures = TableReport['totals'];

/**
 * The totals come from the report, since averages such as the basket can't be had by adding up
 * rows. Their label spans the two name columns, so that 2 + 8 cells fill the ten columns.
 */
export function TableBreakdown({ rows, totals }: Pick<TableReport, 'rows' | 'totals'>) {
  const { t } = useTranslation();
  return (
    <ReportTable
      height="section"
      className={classes(FIGURE_COLUMNS, '[&_td]:whitespace-nowrap [&_th:nth-child(2)]:text-left')}
    >
      <thead>
        <tr>
          {COLUMNS.map((column) => (
            <th key={column}>{t(`reports.masa.col.${column}`)}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {sortedTableRows(rows).map(({ tableId, tableName, areaName, ...figures }) => (
          <tr key={tableId}>
            <td className="text-dim">
              <span className={LONG_NAME}>{areaName}</span>
            </td>
            <td className="text-left">
              <span className={LONG_NAME}>{tableName}</span>
            </td>
            <FigureCells {...figures} />
          </tr>
        ))}
      </tbody>
      <tfoot>
        <tr className="font-semibold">
          <td colSpan={2}>{t('reports.masa.col.totals')}</td>
          <FigureCells {...totals} />
        </tr>
      </tfoot>
    </ReportTable>
  );
}

/**
 * Serves body and foot alike, so a figure moved here moves in both, and COLUMNS has to follow.
 */
function FigureCells(figures: Figures) {
  const { t } = useTranslation();
  return (
    <>
      <td className="font-semibold">{figures.orderCount}</td>
      <td>{formatMoney(figures.netKurus)}</td>
      <td>{formatMoney(figures.avgBasketKurus)}</td>
      <td>{avgMinutesLabel(figures.avgMinutes, t('reports.masa.minuteUnit'))}</td>
      <td>{figures.cancelledCount}</td>
      <td>{formatMoney(figures.cancelledKurus)}</td>
      <td>{figures.removedItemQty}</td>
      <td>{formatMoney(figures.discountKurus)}</td>
    </>
  );
}
