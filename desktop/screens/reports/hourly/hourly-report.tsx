/*
 * Draws the orders of each hour as bars for the chosen days and hours. The tab and its period
 * become an endpoint, which useReportData takes together with the schema and the onRange callback.
 * LoadedReport calls the inner function once data is there, so hourlyCells gets an answer and not
 * null; while loading or after a failure ReportState stands in its place.
 */
import { tabEndpoint } from '@core/reports/report-tabs';
import { Card } from '@screens/kit/card';
import { BarSeriesChart } from '@screens/kit/charts/bar-series-chart';
import { hourlySchema } from '@shared/records/reports/daily-reports';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { hourlyCells } from './hourly-cells';

export function HourlyReport({ tab, from, to, times, onRange }: ReportTabProps) {
  const { t } = useTranslation();
  const report = useReportData(tabEndpoint(tab, from, to, times), hourlySchema, onRange);
  return (
    <LoadedReport report={report}>
      {(hours) => (
        <Card className="p-3 xl:p-4">
          <BarSeriesChart
            title={t('reports.tab.hourly')}
            unitLabel={t('reports.genel.compare.unitCount')}
            seriesLabel={t('reports.heatmap.orders')}
            cells={hourlyCells(hours)}
            emptyText={t('reports.emptyRange')}
            showsValues
          />
        </Card>
      )}
    </LoadedReport>
  );
}
