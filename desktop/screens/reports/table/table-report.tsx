/*
 * Shows the table report as a column of sections: summary, open bills, the period's activity and
 * what goes unrecorded. One read feeds them all, and its answer also tells the parent which range
 * was counted. The activity part holds the breakdown by table, the orders by hour and the
 * payments, and a single line of text replaces it when there was none.
 */
import { tabEndpoint } from '@core/reports/report-tabs';
import { hasTableActivity } from '@core/reports/table-rows';
import { openAdisyonTiles, tableSummaryTiles, unrecordedTableTiles } from '@core/reports/table-tiles';
import { Card } from '@screens/kit/card';
import { BarSeriesChart } from '@screens/kit/charts/bar-series-chart';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { Hint } from '@screens/kit/hint';
import { ReportSection } from '@screens/kit/report-section';
import { type TableReport as Report, tableReportSchema } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { hourlyCells } from '../hourly/hourly-cells';
import { LoadedReport } from '../loaded-report';
import { PaymentBars } from '../payment/payment-bars';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { TableBreakdown } from './table-breakdown';

// What was eaten at the tables. Bills that are still open belong to no period and stand apart.
export function TableReport({ tab, from, to, times, onRange }: ReportTabProps) {
  // One read makes up the whole tab, so the hook may pass the range on as soon as the answer is
  // in. It takes the range from the raw body, apart from the report's own schema, and gives null
  // when there is none to read.
  const report = useReportData(tabEndpoint(tab, from, to, times), tableReportSchema, onRange);
  return <LoadedReport report={report}>{(data) => <TableSections report={data} />}</LoadedReport>;
}

/**
 * Only the activity depends on hasTableActivity. The open bills are drawn in either case, so they
 * still show for a period in which nothing was sold.
 */
function TableSections({ report }: { report: Report }) {
  const { t } = useTranslation();
  // The tiles for what is unrecorded take nothing but the translator, as the report has no figures
  // for them.
  return (
    <>
      <ReportSection title={t('reports.masa.section.summary')}>
        <SummaryTiles tiles={tableSummaryTiles(report.totals, t)} />
      </ReportSection>
      <ReportSection title={t('reports.masa.section.open')}>
        <Hint>{t('reports.masa.openNote')}</Hint>
        <SummaryTiles tiles={openAdisyonTiles(report.open, t)} />
      </ReportSection>
      {hasTableActivity(report) ? (
        <Activity report={report} />
      ) : (
        <p className="py-4 text-center text-sm text-dim">{t('reports.masa.empty')}</p>
      )}
      <ReportSection title={t('reports.masa.section.unrecorded')}>
        <Hint>{t('reports.masa.unrecordedNote')}</Hint>
        <SummaryTiles tiles={unrecordedTableTiles(t)} />
      </ReportSection>
    </>
  );
}

/**
 * Rows are checked on their own here: without them the breakdown would be a head and a row of
 * totals with nothing between. The chart brings its own text for an empty day.
 */
function Activity({ report: { rows, totals, hourly, payments } }: { report: Report }) {
  const { t } = useTranslation();
  return (
    <>
      <ReportSection title={t('reports.masa.section.rows')}>
        {rows.length > 0 ? (
          <TableBreakdown rows={rows} totals={totals} />
        ) : (
          <p className="py-4 text-center text-sm text-dim">{t('reports.emptyRange')}</p>
        )}
      </ReportSection>
      <ReportSection title={t('reports.masa.section.hourly')}>
        <Card className="p-3 xl:p-4">
          <BarSeriesChart
            title={t('reports.masa.hourlyTitle')}
            unitLabel={t('reports.masa.hourlyDesc')}
            seriesLabel={t('reports.masa.col.orders')}
            cells={hourlyCells(hourly)}
            emptyText={t('reports.emptyRange')}
            showsValues
          />
        </Card>
      </ReportSection>
      <ReportSection title={t('reports.masa.section.payments')}>
        <PaymentBars payments={payments} className="columns-2" />
      </ReportSection>
    </>
  );
}
