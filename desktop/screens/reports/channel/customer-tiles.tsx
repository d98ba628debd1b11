/*
 * Draws the four customer and delivery tiles of a channel report from its loyalty and delivery
 * figures. The two customer counts and the discount pass through the shared tile builder, while
 * the distance tile is written out as a plain object with its own value text, availability and
 * hint. Nothing is kept between renders; the figures come in as props and go straight to the
 * tiles.
 */
import { shareText } from '@core/reports/channel-sources';
import { formatDistance } from '@core/reports/figure-texts';
import { tile } from '@core/reports/tile';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import type { ChannelReport } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';

type CustomerTilesProps = { report: Pick<ChannelReport, 'loyalty' | 'delivery'> };

export function CustomerTiles({ report: { loyalty, delivery } }: CustomerTilesProps) {
  const { t, i18n } = useTranslation();
  const { newCustomers, returningCustomers } = loyalty;
  const { avgDistanceMeters, totalDiscountKurus } = delivery;
  // Each count is measured against both counts together, so 3 new and 9 returning customers are
  // taken out of 12. A null text becomes undefined, which leaves the tile without a sub line.
  const share = (count: number) => shareText(count, newCustomers + returningCustomers) ?? undefined;
  // The const assertion keeps kind as the literal 'count' instead of widening it to string.
  const count = { kind: 'count', previous: null } as const;
  return (
    <SummaryTiles
      tiles={[
        tile(
          {
            ...count,
            label: t('reports.channel.newCustomers'),
            current: newCustomers,
            sub: share(newCustomers),
          },
          t,
        ),
        tile(
          {
            ...count,
            label: t('reports.channel.returningCustomers'),
            current: returningCustomers,
            sub: share(returningCustomers),
            valueTone: 'good',
          },
          t,
        ),
        {
          label: t('reports.channel.avgDistance'),
          value: formatDistance(avgDistanceMeters, i18n.language),
          available: avgDistanceMeters !== null,
          hint: avgDistanceMeters === null ? t('reports.channel.noDistance') : undefined,
        },
        tile(
          {
            label: t('reports.channel.totalDiscount'),
            current: totalDiscountKurus,
            previous: null,
            kind: 'money',
            valueTone: 'warn',
          },
          t,
        ),
      ]}
    />
  );
}
