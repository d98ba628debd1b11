/*
 * Sums up the couriers' work in four tiles: two figures that go through the shared tile builder,
 * and two texts for the busiest hour and the first channel. The texts can be null, and a small
 * local builder turns that into a tile that is marked as not available.
 */
import { busiestHourLabel, topChannelLabelKey } from '@core/reports/courier-summary';
import { type Tile, tile } from '@core/reports/tile';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import type { CourierReport } from '@shared/records/reports/people-reports';
import { useTranslation } from 'react-i18next';

export function CourierTiles({ summary }: Pick<CourierReport, 'summary'>) {
  const { t } = useTranslation();
  // A null key passes through the && further down untranslated, so textTile receives null and
  // shows the dash and the hint.
  const channelKey = topChannelLabelKey(summary.topChannel);
  // These fields are spread into the two number tiles; textTile sets lead for itself.
  const lead = { previous: null, lead: true };
  // Without deliveries there is no busiest hour and no first channel.
  const textTile = (label: string, value: string | null): Tile => ({
    label,
    value: value ?? '—',
    available: value !== null,
    hint: value === null ? t('reports.courier.noDeliveries') : undefined,
    lead: true,
  });
  return (
    <SummaryTiles
      tiles={[
        tile(
          {
            ...lead,
            label: t('reports.courier.totalDelivered'),
            current: summary.deliveredCount,
            kind: 'count',
          },
          t,
        ),
        tile(
          {
            ...lead,
            label: t('reports.courier.totalAmount'),
            current: summary.totalKurus,
            kind: 'money',
            valueTone: 'good',
          },
          t,
        ),
        textTile(t('reports.courier.busiestHour'), busiestHourLabel(summary.busiestHour)),
        textTile(t('reports.courier.topChannel'), channelKey && t(channelKey)),
      ]}
    />
  );
}
