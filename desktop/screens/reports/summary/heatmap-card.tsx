/*
 * Shows how busy each hour of the week is, in orders or in revenue as the switch says. The metric
 * decides both which grid is computed from the heatmap and how a cell's value is written, so the
 * two change together. A grid without a peak gives way to a notice.
 */
import { heatmapGrid, peakCell, WIDE_DAYS } from '@core/reports/heatmap';
import type { HourlyMetric } from '@core/reports/hours';
import { formatMoney, localeOf } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { ChartHead, EmptyChart } from '@screens/kit/charts/chart-head';
import { Segmented } from '@screens/kit/segmented';
import type { Heatmap } from '@shared/records/reports/daily-reports';
import { useMemo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { HeatGrid } from './heat-grid';

const METRICS = ['orders', 'revenue'] as const;

type HeatmapCardProps = { heatmap: Heatmap; isWidened: boolean };

export function HeatmapCard({ heatmap, isWidened }: HeatmapCardProps) {
  const { t, i18n } = useTranslation();
  const [metric, setMetric] = useState<HourlyMetric>('orders');
  // Computed anew only when the record or the metric changes, not with every render.
  const grid = useMemo(() => heatmapGrid(heatmap, metric), [heatmap, metric]);
  // Averages are seldom whole: in Turkish 4.5 is written "4,5", while 2 stays "2".
  const counts = new Intl.NumberFormat(localeOf(i18n.language), { maximumFractionDigits: 1 });
  // An average can fall between two kurus, so it is rounded before it is formatted. Money has its
  // sign in the text and needs no unit.
  const valueText = (value: number) =>
    metric === 'orders'
      ? { value: counts.format(value), unit: t('reports.heatmap.unitOrders') }
      : { value: formatMoney(Math.round(value)), unit: '' };
  return (
    <Card className="gap-3 p-3 xl:p-4">
      <ChartHead
        title={t('reports.heatmap.title')}
        unitLabel={
          isWidened ? t('reports.heatmap.widened', { days: WIDE_DAYS }) : t('reports.heatmap.average')
        }
      >
        <Segmented
          label={t('reports.heatmap.metric')}
          options={METRICS.map((value) => ({ value, label: t(`reports.heatmap.${value}`) }))}
          value={metric}
          onChange={setMetric}
          className="print:hidden"
        />
      </ChartHead>
      {peakCell(grid) ? (
        <HeatGrid grid={grid} valueText={valueText} />
      ) : (
        <EmptyChart>{t('reports.emptyRange')}</EmptyChart>
      )}
    </Card>
  );
}
