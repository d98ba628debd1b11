/*
 * Shows the daily quantities of one product as a bar chart, beside a picker and three readouts.
 * The choice lives in the parent: ProductDays reports a pick through onChoose and gets it back as
 * chosenName. dailyFor then finds the series that picker, readouts and chart all draw from, so
 * they speak of the same product.
 */
import { formatDateDots } from '@core/reports/comparison';
import { formatDecimal } from '@core/reports/figure-texts';
import { dailyFor, productOptions } from '@core/reports/product-rows';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { BarSeriesChart } from '@screens/kit/charts/bar-series-chart';
import { Field } from '@screens/kit/field';
import { Select } from '@screens/kit/select';
import type { ProductDailyRow } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';

/**
 * Most labels that stand under the bars; longer periods label only some of their days.
 */
const MAX_DATE_LABELS = 12;

type ProductDaysProps = {
  daily: readonly ProductDailyRow[];
  /**
   * What was picked, not always what is shown: the picker takes its value from the series that
   * dailyFor returned.
   */
  chosenName: string;
  onChoose: (productName: string) => void;
};

// How one product sold, day by day.
export function ProductDays({ daily, chosenName, onChoose }: ProductDaysProps) {
  const { t, i18n } = useTranslation();
  // No series means there is nothing to pick or draw, so the empty text replaces the whole card,
  // picker included.
  const series = dailyFor(daily, chosenName);
  if (!series) return <p className="py-4 text-center text-sm text-dim">{t('reports.emptyRange')}</p>;
  const { productName, days } = series;
  // The label step is the day count over 12, rounded up: 12 days give 1, 13 give 2 and 31 give 3.
  // The inner maximum of 1 keeps the step from being 0 when there are no days. Option names pass
  // through a Set because the name is both key and value, and a repeated one would clash. Each bar
  // is keyed by its full date, as the label keeps just five characters.
  return (
    <Card className="flex-row gap-3 p-3 xl:gap-4 xl:p-4">
      <div className="flex w-48 shrink-0 flex-col gap-3 xl:w-64">
        <div className="print:hidden">
          <Field label={t('reports.products.pick')}>
            <Select size="sm" value={productName} onChange={onChoose}>
              {[...new Set(productOptions(daily))].map((name) => (
                <option key={name}>{name}</option>
              ))}
            </Select>
          </Field>
        </div>
        <Readouts series={series} />
      </div>
      <BarSeriesChart
        title={productName}
        unitLabel={t('reports.products.unitDaily')}
        seriesLabel={t('reports.products.qty')}
        cells={days.map(({ date, qty, totalKurus }) => ({
          key: date,
          label: formatDateDots(date, i18n.language).slice(0, 5),
          value: qty,
          detail: formatMoney(totalKurus),
        }))}
        labelEvery={Math.ceil(Math.max(1, days.length) / MAX_DATE_LABELS)}
        emptyText={t('reports.emptyRange')}
      />
    </Card>
  );
}

function Readouts({ series }: { series: ProductDailyRow }) {
  const { t, i18n } = useTranslation();
  const { totalQty, dailyAverageQty, peakDate, peakQty } = series;
  // Without a peak date this stays falsy, and the readout below shows a dash instead of a quantity
  // that has no day.
  const peak = peakDate && { date: formatDateDots(peakDate, i18n.language), qty: peakQty };
  const average = { value: formatDecimal(dailyAverageQty, i18n.language) };
  // Pairs of label and value. The label is also the React key, so the three texts must differ in
  // each language.
  const readouts = [
    [t('reports.products.totalQty'), totalQty],
    [t('reports.products.dailyAverage'), t('reports.products.perDay', average)],
    [t('reports.products.peak'), peak ? t('reports.products.peakValue', peak) : '—'],
  ];
  return (
    <dl className="flex flex-1 flex-col divide-y">
      {readouts.map(([label, value]) => (
        <div key={label} className="flex flex-1 flex-col justify-center py-1.5">
          <dt className="text-xs text-dim">{label}</dt>
          <dd className="text-lg font-semibold">{value}</dd>
        </div>
      ))}
    </dl>
  );
}
