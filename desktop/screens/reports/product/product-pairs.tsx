/*
 * Shows which products are ordered together, as three counts above a list of ranked bars. The list
 * keeps the order of basket.pairs, as neither this component nor RankedBars sorts it. Each count
 * serves both as bar length and, translated, as the text beside it.
 */
import { basketEmptyReason, pairLabel } from '@core/reports/product-rows';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import type { ProductReport } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { RankedBars } from '../ranked-bars';

// The cloud lists a pair only when so many orders held it.
const SUPPORT = 3;

// What is bought together.
export function ProductPairs({ basket }: Pick<ProductReport, 'basket'>) {
  const { t } = useTranslation();
  // Read only when there are no pairs, since RankedBars shows its empty text for an empty list
  // alone. The reason picks the translation, and SUPPORT fills in the number of orders it
  // mentions.
  const emptyReason = basketEmptyReason(basket);
  return (
    <Card className="gap-3 p-3 xl:p-4">
      <div className="flex flex-wrap gap-2">
        <Chip>{t('reports.products.basket.analyzed', { count: basket.analyzedOrders })}</Chip>
        <Chip>{t('reports.products.basket.pairCount', { count: basket.pairCount })}</Chip>
        <Chip>{t('reports.products.basket.totalPairs', { count: basket.totalPairs })}</Chip>
      </div>
      <RankedBars
        rows={basket.pairs.map((pair) => ({
          key: `${pair.a}|${pair.b}`,
          label: pairLabel(pair),
          value: pair.count,
          valueText: t('reports.products.basket.orders', { count: pair.count }),
        }))}
        emptyText={emptyReason ? t(`reports.products.basket.empty.${emptyReason}`, { support: SUPPORT }) : ''}
        className="columns-2"
      />
    </Card>
  );
}
