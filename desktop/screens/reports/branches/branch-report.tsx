/*
 * Loads the report for the chosen range and lays the branches out as table rows, with a row of
 * totals at the foot. `LoadedReport` hands over the data, from which each branch passes its
 * figures to `FigureCells`; the totals take the same path, so both kinds of row format their
 * numbers alike. The totals come with the report and aren't summed here.
 */
import { minutesText, shareCells } from '@core/reports/branch-texts';
import { tabEndpoint } from '@core/reports/report-tabs';
import { formatMoney } from '@screens/base/format';
import { classes } from '@screens/kit/classes';
import { type BranchFigures, branchReportSchema } from '@shared/domain/branches/branches';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { FIGURE_COLUMNS, ReportTable } from '../report-table';
import { useReportData } from '../use-report-data';

/**
 * The order has to match the cells of a row: the name, the eight cells of `FigureCells`, then the
 * top product, ten in all. A new column needs a cell in the same place in the body and in the
 * foot. Each entry is also the end of a translation key.
 */
const COLUMNS = [
  'branch',
  'revenue',
  'orders',
  'avgBasket',
  'delivery',
  'dineIn',
  'pickup',
  'cancelled',
  'avgDelivery',
  'topProduct',
] as const;

// The owner's branches side by side.
export function BranchReport({ tab, from, to, times, onRange }: ReportTabProps) {
  const { t } = useTranslation();
  // The endpoint is built from the tab and the range, and the schema describes the answer that the
  // rows and totals are taken from.
  const report = useReportData(tabEndpoint(tab, from, to, times), branchReportSchema, onRange);
  return (
    <LoadedReport report={report}>
      {({ rows, totals }) => (
        <ReportTable
          height="tab"
          className={classes(
            FIGURE_COLUMNS,
            'max-xl:[&_:is(td,th):not(:first-child,:last-child)]:px-1.5 [&_td]:py-1.5 xl:[&_td]:whitespace-nowrap [&_td:not(:first-child,:last-child)]:whitespace-nowrap [&_tr>:last-child]:text-left',
          )}
        >
          <thead>
            <tr>
              {COLUMNS.map((column) => (
                <th key={column}>{t(`reports.branches.col.${column}`)}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {rows.map(({ restaurantId, name, topProduct, ...figures }) => (
              <tr key={restaurantId}>
                <td className="font-semibold">
                  <span className="block max-w-44 wrap-break-word whitespace-normal xl:w-max">{name}</span>
                </td>
                <FigureCells {...figures} />
                <td className="text-dim">
                  {topProduct ? t('reports.branches.topProduct', topProduct) : '—'}
                </td>
              </tr>
            ))}
          </tbody>
          <tfoot>
            <tr className="font-semibold">
              <td>{t('reports.branches.col.totals')}</td>
              <FigureCells {...totals} />
              <td />
            </tr>
          </tfoot>
        </ReportTable>
      )}
    </LoadedReport>
  );
}

/**
 * Returns a fragment, because the cells must sit directly in the caller's row between the name and
 * the last cell. The caller adds those two: a branch shows its top product or a dash, and the
 * totals leave that cell empty.
 */
function FigureCells(figures: BranchFigures) {
  const { t } = useTranslation();
  const { revenueKurus, orderCount, avgBasketKurus, cancelKurus, avgDeliveryMinutes } = figures;
  // Taken by position, so the order that `shareCells` returns must stay delivery, dine-in, pickup.
  const [delivery, dineIn, pickup] = shareCells(figures);
  return (
    <>
      <td className="font-semibold">{formatMoney(revenueKurus)}</td>
      <td>{orderCount}</td>
      <td>{formatMoney(avgBasketKurus)}</td>
      <td>{delivery}</td>
      <td>{dineIn}</td>
      <td>{pickup}</td>
      <td>{formatMoney(cancelKurus)}</td>
      <td>{minutesText(avgDeliveryMinutes, t('reports.masa.minuteUnit'))}</td>
    </>
  );
}
