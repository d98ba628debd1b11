/*
 * Shows the money collected in a period, split by payment group and, where there are any, by meal
 * card brand. One request feeds all sections: PaymentReport fetches it, LoadedReport waits for the
 * data, and each section gets just its own part of the answer. Amounts stay in kuruş until
 * formatMoney writes them, so sorting and bar lengths work on numbers and not on text.
 */
import { formatPercent } from '@core/reports/figure-texts';
import { rankedPayments } from '@core/reports/payment-rows';
import { tabEndpoint } from '@core/reports/report-tabs';
import { tile } from '@core/reports/tile';
import { formatMoney } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { ReportSection } from '@screens/kit/report-section';
import { paymentReportSchema, type PaymentReport as Report } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import { RankedBars } from '../ranked-bars';
import type { ReportTabProps } from '../report-tab-props';
import { FIGURE_COLUMNS, ReportTable } from '../report-table';
import { useReportData } from '../use-report-data';

// What came in, by the way it was paid.
export function PaymentReport({ tab, from, to, times, onRange }: ReportTabProps) {
  // The hook is called here and not inside LoadedReport's function, which runs only when there is
  // data; React needs its hooks in the same order on each render.
  const report = useReportData(tabEndpoint(tab, from, to, times), paymentReportSchema, onRange);
  return (
    <LoadedReport report={report}>
      {({ totals, rows, byMealCardBrand }) => (
        <>
          <Totals {...totals} />
          <Ranking rows={rows} />
          {byMealCardBrand.length > 0 && <MealCards brands={byMealCardBrand} />}
        </>
      )}
    </LoadedReport>
  );
}

/**
 * Takes the totals as they came in the answer and does not add up the rows, so the two tiles do
 * not depend on what the ranking below shows.
 */
function Totals({ collectionCount, totalKurus }: Report['totals']) {
  const { t } = useTranslation();
  // Shared by both tiles. This report fetches no earlier period, so there is no previous figure to
  // compare with.
  const lead = { previous: null, lead: true };
  return (
    <ReportSection title={t('reports.payments.section.totals')}>
      <SummaryTiles
        tiles={[
          tile(
            {
              ...lead,
              label: t('reports.payments.collectionCount'),
              current: collectionCount,
              kind: 'count',
            },
            t,
          ),
          tile(
            {
              ...lead,
              label: t('reports.payments.total'),
              current: totalKurus,
              kind: 'money',
              valueTone: 'good',
            },
            t,
          ),
        ]}
      />
    </ReportSection>
  );
}

/**
 * Draws the same rows twice, as bars and as a table. Both read one ranked list, so a group holds
 * the same place in each.
 */
function Ranking({ rows }: Pick<Report, 'rows'>) {
  const { t, i18n } = useTranslation();
  // Name and percentage are worked out once, so bars and table can't word them differently. The
  // percentage follows the language of the interface, hence i18n beside the translations.
  const ranked = rankedPayments(rows).map((row) => ({
    ...row,
    name: t(`reports.paymentGroup.${row.payment}`),
    pct: formatPercent(row.sharePct, i18n.language),
  }));
  // With no rows RankedBars writes the empty text and the table is left out altogether, so the
  // message stands once and no bare table head follows it.
  return (
    <ReportSection title={t('reports.payments.section.ranking')}>
      <Card className="p-3 xl:p-4">
        <RankedBars
          rows={ranked.map(({ payment, name, pct, orderCount, totalKurus }) => ({
            key: payment,
            label: name,
            value: totalKurus,
            valueText: formatMoney(totalKurus),
            metaText: t('reports.payments.usageMeta', { pct, count: orderCount }),
          }))}
          emptyText={t('reports.emptyRange')}
        />
      </Card>
      {ranked.length > 0 && (
        <ReportTable className={FIGURE_COLUMNS}>
          <thead>
            <tr>
              {(['group', 'amount', 'count', 'usage'] as const).map((column) => (
                <th key={column}>{t(`reports.payments.${column}`)}</th>
              ))}
            </tr>
          </thead>
          <tbody>
            {ranked.map(({ payment, name, pct, orderCount, totalKurus }) => (
              <tr key={payment}>
                <td>{name}</td>
                <td className="font-semibold">{formatMoney(totalKurus)}</td>
                <td>{orderCount}</td>
                <td>{pct}</td>
              </tr>
            ))}
          </tbody>
        </ReportTable>
      )}
    </ReportSection>
  );
}

/**
 * Expects at least one brand: PaymentReport leaves the whole section out for an empty list, and
 * there is no empty text here.
 */
function MealCards({ brands }: { brands: Report['byMealCardBrand'] }) {
  const { t } = useTranslation();
  // The brands are sorted here by amount, largest first: 500, 2000 and 1200 kuruş come out as
  // 2000, 1200, 500. toSorted returns a new array; sort would reorder the fetched answer itself
  // during a render. Brands with equal amounts keep the order of the answer.
  return (
    <ReportSection title={t('reports.payments.section.mealCard')}>
      <ReportTable className={FIGURE_COLUMNS}>
        <thead>
          <tr>
            {(['brand', 'amount', 'count'] as const).map((column) => (
              <th key={column}>{t(`reports.payments.${column}`)}</th>
            ))}
          </tr>
        </thead>
        <tbody>
          {brands
            .toSorted((a, b) => b.totalKurus - a.totalKurus)
            .map(({ brand, totalKurus, orderCount }) => (
              <tr key={brand}>
                <td>{t(`mealCardBrand.${brand}`)}</td>
                <td className="font-semibold">{formatMoney(totalKurus)}</td>
                <td>{orderCount}</td>
              </tr>
            ))}
        </tbody>
      </ReportTable>
    </ReportSection>
  );
}
