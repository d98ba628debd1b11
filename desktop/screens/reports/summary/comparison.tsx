/*
 * Sets a period's hours against those of an earlier period, in two charts side by side: orders and
 * revenue. Both charts get the same two series, and the metric tells them which figure to draw. A
 * sentence above names the two periods, and a chip names the scope of the chosen one.
 */
import { comparisonScope, comparisonSentence } from '@core/reports/comparison';
import { Card } from '@screens/kit/card';
import { HourlyCompareChart } from '@screens/kit/charts/hourly-compare-chart';
import { Chip } from '@screens/kit/chip';
import type { HourlyComparison } from '@shared/records/reports/overview';
import { useTranslation } from 'react-i18next';

export function Comparison({ comparison }: { comparison: HourlyComparison }) {
  const { t, i18n } = useTranslation();
  // The totals come with the record and are not added up from the hours here.
  const { range, previousRange, current, previous, totals, previousTotals } = comparison;
  // The scope is translated first, since the chip's own text takes the finished word as a
  // parameter.
  const scope = t(`reports.genel.compare.scope.${comparisonScope(range)}`);
  // Revenue totals are handed on in kurus, unformatted, so 125000 stands for ₺1.250,00.
  return (
    <>
      <div className="flex items-center justify-between gap-2 text-sm text-dim">
        {comparisonSentence(range, previousRange, i18n.language, t)}
        <Chip className="text-ink">{t('reports.genel.compare.selection', { scope })}</Chip>
      </div>
      <div className="grid grid-cols-2 gap-2 xl:gap-4">
        <Card className="min-w-0 p-3 xl:p-4">
          <HourlyCompareChart
            title={t('reports.genel.compare.orders')}
            unitLabel={t('reports.genel.compare.unitCount')}
            metric="orders"
            current={current}
            previous={previous}
            currentTotal={totals.orderCount}
            previousTotal={previousTotals.orderCount}
          />
        </Card>
        <Card className="min-w-0 p-3 xl:p-4">
          <HourlyCompareChart
            title={t('reports.genel.compare.revenue')}
            unitLabel={t('reports.genel.compare.unitMoney')}
            metric="revenue"
            current={current}
            previous={previous}
            currentTotal={totals.grandTotalKurus}
            previousTotal={previousTotals.grandTotalKurus}
          />
        </Card>
      </div>
    </>
  );
}
