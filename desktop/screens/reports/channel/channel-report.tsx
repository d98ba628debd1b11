/*
 * Loads the report of one channel group and lays it out in sections, each comparing the current
 * period with the previous one where the report has both. `ChannelReport` does the loading, and
 * `ChannelSections` decides from the scope and the order count which sections appear. The tiles
 * and the scorecard's cells are worked out by helpers from the core, which receive the
 * translations as arguments. The charts are given the hourly figures and the period totals side by
 * side.
 */
import { sourceCells } from '@core/reports/channel-sources';
import { channelPaymentTiles, channelPerfTiles } from '@core/reports/channel-tiles';
import { tabEndpoint } from '@core/reports/report-tabs';
import { Card } from '@screens/kit/card';
import { HourlyCompareChart } from '@screens/kit/charts/hourly-compare-chart';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { ReportSection } from '@screens/kit/report-section';
import type { PaymentGroup } from '@shared/records/reports/report-groups';
import { channelReportSchema, type ChannelReport as Report } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { CustomerTiles } from './customer-tiles';
import { PlatformScorecard } from './platform-scorecard';

// The delivery platforms taken together, or the orders by telephone.
export function ChannelReport({ tab, from, to, times, onRange }: ReportTabProps) {
  const report = useReportData(tabEndpoint(tab, from, to, times), channelReportSchema, onRange);
  return <LoadedReport report={report}>{(data) => <ChannelSections report={data} />}</LoadedReport>;
}

/**
 * The performance tiles come first and stay even with no orders, so a fall from the previous
 * period to zero can still be seen. With an order count of 0, one sentence stands in for all the
 * other sections.
 */
function ChannelSections({ report }: { report: Report }) {
  const { t } = useTranslation();
  const { scope, perf, previousPerf, payments, previousPayments } = report;
  // Handed to the tile helper, which gets its group names through this function.
  const groupName = (group: PaymentGroup) => t(`reports.paymentGroup.${group}`);
  // May come out empty even when there are orders; the payments section is then left out with its
  // heading. The scorecard depends on the scope instead and is shown for 'platform' alone.
  const paymentTiles = channelPaymentTiles(payments, previousPayments, groupName, t);
  return (
    <>
      <ReportSection title={t('reports.channel.section.performance')}>
        <SummaryTiles tiles={channelPerfTiles(perf, previousPerf, t)} />
      </ReportSection>
      {perf.orderCount === 0 ? (
        <p className="py-8 text-center text-sm text-dim">
          {t('reports.channel.emptyScope', { scope: t(`reports.channel.noun.${scope}`) })}
        </p>
      ) : (
        <>
          {paymentTiles.length > 0 && (
            <ReportSection title={t('reports.channel.section.payments')}>
              <SummaryTiles tiles={paymentTiles} />
            </ReportSection>
          )}
          {scope === 'platform' && (
            <ReportSection title={t('reports.channel.section.bySource')}>
              <PlatformScorecard
                cells={sourceCells(report, (channel) => t(`channel.${channel}`))}
                emptyText={t('reports.emptyRange')}
              />
            </ReportSection>
          )}
          <Trends report={report} />
          <ReportSection title={t('reports.channel.section.customersDelivery')}>
            <CustomerTiles report={report} />
          </ReportSection>
        </>
      )}
    </>
  );
}

/**
 * Draws two charts from the same hourly data, one by revenue and one by number of orders. The
 * totals must fit the metric: net kurus go with 'revenue' and order counts with 'orders'. Mixing
 * them would put a sum of money beside a curve of counts.
 */
function Trends({ report: { scope, perf, previousPerf, hourly, previousHourly } }: { report: Report }) {
  const { t } = useTranslation();
  // Spread into both charts, so they cover the same two periods.
  const hours = { current: hourly, previous: previousHourly };
  // The scope's tab name, filled into both chart titles.
  const name = { scope: t(`reports.tab.${scope}`) };
  return (
    <div className="grid grid-cols-2 gap-2 xl:gap-4">
      <ReportSection title={t('reports.channel.section.trend')}>
        <Card className="min-w-0 flex-1 p-3 xl:p-4">
          <HourlyCompareChart
            title={t('reports.channel.trendTitle', name)}
            unitLabel={t('reports.channel.trendUnit')}
            metric="revenue"
            {...hours}
            currentTotal={perf.netKurus}
            previousTotal={previousPerf.netKurus}
          />
        </Card>
      </ReportSection>
      <ReportSection title={t('reports.channel.section.hourly')}>
        <Card className="min-w-0 flex-1 p-3 xl:p-4">
          <HourlyCompareChart
            title={t('reports.channel.hourlyTitle', name)}
            unitLabel={t('reports.genel.compare.unitCount')}
            metric="orders"
            {...hours}
            currentTotal={perf.orderCount}
            previousTotal={previousPerf.orderCount}
          />
        </Card>
      </ReportSection>
    </div>
  );
}
