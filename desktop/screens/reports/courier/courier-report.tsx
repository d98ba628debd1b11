/*
 * Loads the courier report of a period and lays it out in sections: tiles, a table of couriers,
 * bars by channel and by payment, an hourly chart and a list of deliveries. CourierReport builds
 * the request and waits for the data, and CourierSections then works on the finished report alone.
 * Each section takes its own part of that one report, so no section sends a request from here.
 */
import { courierHourCells } from '@core/reports/courier-summary';
import { tabEndpoint } from '@core/reports/report-tabs';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { BarSeriesChart } from '@screens/kit/charts/bar-series-chart';
import { ReportSection } from '@screens/kit/report-section';
import { courierReportSchema, type CourierReport as Report } from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import { PaymentBars } from '../payment/payment-bars';
import { RankedBars } from '../ranked-bars';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { CourierTable } from './courier-table';
import { CourierTiles } from './courier-tiles';
import { DeliveryTable } from './delivery-table';

// The newest deliveries that are listed one by one; sums count all of them.
const LISTED_DELIVERIES = 200;

export function CourierReport({ tab, from, to, times, onRange }: ReportTabProps) {
  // The limit is joined with "&", so this relies on tabEndpoint giving a path that already has a
  // query string. The end of the request is "&limit=200".
  const path = `${tabEndpoint(tab, from, to, times)}&limit=${LISTED_DELIVERIES}`;
  const report = useReportData(path, courierReportSchema, onRange);
  // The sections stand in a component of their own that takes loaded data, so they need no checks
  // for a report that is still missing.
  return <LoadedReport report={report}>{(data) => <CourierSections report={data} />}</LoadedReport>;
}

function CourierSections({ report }: { report: Report }) {
  const { t } = useTranslation();
  // One element serves both tables, which are replaced by it when they have no rows. The bars and
  // the chart get the same text as a prop instead, because they are drawn even for an empty list.
  const empty = <p className="py-4 text-center text-sm text-dim">{t('reports.emptyRange')}</p>;
  // The channel and the hour label serve as keys, so each may occur once in its list. In both
  // charts value carries the plain number to draw, while valueText and detail carry ready text: 7
  // deliveries give the value 7 and a translated text made with the count 7.
  return (
    <>
      <ReportSection title={t('reports.courier.section.summary')}>
        <CourierTiles summary={report.summary} />
      </ReportSection>
      <ReportSection title={t('reports.courier.section.performance')}>
        {report.rows.length > 0 ? <CourierTable rows={report.rows} /> : empty}
      </ReportSection>
      <div className="grid grid-cols-2 gap-2 xl:gap-4">
        <ReportSection title={t('reports.courier.section.byChannel')}>
          <Card className="p-3 xl:p-4">
            <RankedBars
              rows={report.byChannel.map(({ channel, deliveredCount }) => ({
                key: channel,
                label: t(`channel.${channel}`),
                value: deliveredCount,
                valueText: t('reports.courier.deliveryCount', { count: deliveredCount }),
              }))}
              emptyText={t('reports.emptyRange')}
            />
          </Card>
        </ReportSection>
        <ReportSection title={t('reports.courier.section.byPayment')}>
          <PaymentBars payments={report.byPayment} tone="compare" />
        </ReportSection>
      </div>
      <ReportSection title={t('reports.courier.section.hourly')}>
        <Card className="p-3 xl:p-4">
          <BarSeriesChart
            title={t('reports.courier.section.hourly')}
            unitLabel={t('reports.courier.unitHourly')}
            seriesLabel={t('reports.courier.delivered')}
            cells={courierHourCells(report.hourly).map(({ label, value, totalKurus }) => ({
              key: label,
              label,
              value,
              detail: formatMoney(totalKurus),
            }))}
            labelEvery={3}
            emptyText={t('reports.emptyRange')}
          />
        </Card>
      </ReportSection>
      <ReportSection title={t('reports.courier.section.orders')}>
        {report.orders.length > 0 ? <DeliveryTable deliveries={report.orders} /> : empty}
      </ReportSection>
    </>
  );
}
