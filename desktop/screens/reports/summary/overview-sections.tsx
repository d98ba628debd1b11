/*
 * Lays out the figures of the overview in five titled sections, from sales to operations. Each one
 * builds its tiles from the current and the previous figures together, and nothing is fetched or
 * kept here.
 */
import { channelTiles, paymentTiles } from '@core/reports/bucket-tiles';
import {
  cancellationTiles,
  isOperationalReportable,
  operationalTiles,
  salesTiles,
} from '@core/reports/overview-tiles';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { Hint } from '@screens/kit/hint';
import { ReportSection } from '@screens/kit/report-section';
import type { ReportOverview } from '@shared/records/reports/overview';
import { useTranslation } from 'react-i18next';

export function OverviewSections({ overview: { current, previous } }: { overview: ReportOverview }) {
  const { t } = useTranslation();
  // The current period's basis alone decides about the operational section.
  const { basis } = current.range;
  // Operational figures don't suit every basis. Where they don't, a note is put above the tiles,
  // which are drawn all the same and get the basis as well.
  return (
    <>
      <ReportSection title={t('reports.genel.section.sales')}>
        <SummaryTiles tiles={salesTiles(current, previous, t)} />
      </ReportSection>
      <ReportSection title={t('reports.genel.section.cancellations')}>
        <SummaryTiles tiles={cancellationTiles(current, previous, t)} />
      </ReportSection>
      <ReportSection title={t('reports.genel.section.channels')}>
        <SummaryTiles tiles={channelTiles(current, previous, t)} />
      </ReportSection>
      <ReportSection title={t('reports.genel.section.payments')}>
        <SummaryTiles tiles={paymentTiles(current, previous, t)} />
      </ReportSection>
      <ReportSection title={t('reports.genel.section.operational')}>
        {!isOperationalReportable(basis) && <Hint>{t('reports.genel.operationalClockNote')}</Hint>}
        <SummaryTiles tiles={operationalTiles(current, previous, t, basis)} />
      </ReportSection>
    </>
  );
}
