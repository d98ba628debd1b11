/*
 * Loads and shows the summary tab, which is made of three separate reads: the overview, the hourly
 * comparison and the heatmap. The overview frames the page, and the other two fill sections inside
 * it. The parent is told of the counted range only once all three reads have settled.
 */
import { timesQuery } from '@core/clock-window';
import { heatmapWindow } from '@core/reports/heatmap';
import { tabEndpoint } from '@core/reports/report-tabs';
import { ReportSection } from '@screens/kit/report-section';
import { ReportState } from '@screens/kit/report-state';
import { heatmapSchema } from '@shared/records/reports/daily-reports';
import { hourlyComparisonSchema, reportOverviewSchema } from '@shared/records/reports/overview';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { Comparison } from './comparison';
import { HeatmapCard } from './heatmap-card';
import { OverviewSections } from './overview-sections';

export function SummaryReport({ tab, from, to, times, onRange }: ReportTabProps) {
  const { t } = useTranslation();
  // timesQuery is appended as it comes, so it has to be empty or bring its own "&".
  const query = `?from=${from}&to=${to}${timesQuery(times)}`;
  // No onRange is passed to the hook, or the tab would count as answered while the other two reads
  // are still under way.
  const overview = useReportData(tabEndpoint(tab, from, to, times), reportOverviewSchema);
  const comparison = useReportData(`/reports/hourly-comparison${query}`, hourlyComparisonSchema);

  // The heatmap may cover other days than the rest of the tab, so its dates are kept apart from
  // from and to.
  const { isWidened, ...heatDays } = heatmapWindow({ from, to });
  // Hours that were picked for a few days mean nothing in the weeks that stand in for them.
  const heatTimes = isWidened ? '' : timesQuery(times);
  const heatmap = useReportData(
    `/reports/heatmap?from=${heatDays.from}&to=${heatDays.to}${heatTimes}`,
    heatmapSchema,
  );

  // The tab has answered when all of it belongs to the period.
  const isAnswered = !overview.loading && !comparison.loading && !heatmap.loading;
  // Reads the overview as it is when called, without making it a dependency of the effect. A
  // failed overview gives null.
  const tellRange = useEffectEvent(() => onRange(overview.data?.current.range ?? null));
  // A new period changes the paths, which turns isAnswered false in that same render. It turns
  // true again after the last read, and the effect tells the range once for each period.
  useEffect(() => {
    if (isAnswered) tellRange();
  }, [isAnswered]);

  return (
    <LoadedReport report={overview}>
      {(figures) => (
        <>
          <OverviewSections overview={figures} />
          <ReportSection title={t('reports.genel.section.heatmap')}>
            {heatmap.data ? (
              <HeatmapCard heatmap={heatmap.data} isWidened={isWidened} />
            ) : (
              <ReportState
                loading={heatmap.loading}
                error={heatmap.failed ? t('reports.heatmap.unavailable') : null}
              />
            )}
          </ReportSection>
          <ReportSection title={t('reports.genel.section.comparison')}>
            <LoadedReport report={comparison}>{(hours) => <Comparison comparison={hours} />}</LoadedReport>
          </ReportSection>
        </>
      )}
    </LoadedReport>
  );
}
