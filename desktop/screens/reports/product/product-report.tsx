/*
 * Shows product sales in four sections: totals, a sortable table, one product day by day, and
 * products bought together. A single request feeds them all. ProductReport also holds the sort key
 * and the chosen product, which the table and the daily section change through callbacks.
 */
import type { ProductSortKey } from '@core/reports/product-rows';
import { tabEndpoint } from '@core/reports/report-tabs';
import { tile } from '@core/reports/tile';
import { SummaryTiles } from '@screens/kit/figures/summary-tiles';
import { ReportSection } from '@screens/kit/report-section';
import { productReportSchema, type ProductReport as Report } from '@shared/records/reports/sales-reports';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { LoadedReport } from '../loaded-report';
import type { ReportTabProps } from '../report-tab-props';
import { useReportData } from '../use-report-data';
import { ProductDays } from './product-days';
import { ProductPairs } from './product-pairs';
import { ProductTable } from './product-table';

export function ProductReport({ tab, from, to, times, onRange }: ReportTabProps) {
  const { t } = useTranslation();
  // All that a restaurant sells: whatever earns most may be sold seldom.
  const report = useReportData(tabEndpoint(tab, from, to, times), productReportSchema, onRange);
  // Both stay while staff look at other days.
  const [sortKey, setSortKey] = useState<ProductSortKey>('qty');
  // Kept here and not in ProductDays, which LoadedReport takes off the screen whenever there is no
  // data to show. A change of tab does clear it, because the body around the report is keyed by
  // tab.
  const [chosenName, setChosenName] = useState('');
  // Picking a sort key or a product only redraws from the answer already held; neither is part of
  // the endpoint, so neither leads to another address.
  return (
    <LoadedReport report={report}>
      {({ totals, rows, daily, basket }) => (
        <>
          <ReportSection title={t('reports.products.section.totals')}>
            <ProductTotals {...totals} />
          </ReportSection>
          <ReportSection title={t('reports.products.section.table')}>
            <ProductTable rows={rows} sortKey={sortKey} onSort={setSortKey} />
          </ReportSection>
          <ReportSection title={t('reports.products.section.perProduct')}>
            <ProductDays daily={daily} chosenName={chosenName} onChoose={setChosenName} />
          </ReportSection>
          <ReportSection title={t('reports.products.section.basket')}>
            <ProductPairs basket={basket} />
          </ReportSection>
        </>
      )}
    </LoadedReport>
  );
}

/**
 * Spread from the totals of the answer, so these figures do not change with the sorting or the
 * product chosen further down.
 */
function ProductTotals({ itemCount, productCount, netKurus }: Report['totals']) {
  const { t } = useTranslation();
  // Shared by the three tiles, which have no earlier period to be compared with.
  const lead = { previous: null, lead: true };
  return (
    <SummaryTiles
      tiles={[
        tile({ ...lead, label: t('reports.products.totalItems'), current: itemCount, kind: 'count' }, t),
        tile({ ...lead, label: t('reports.products.productCount'), current: productCount, kind: 'count' }, t),
        tile(
          {
            ...lead,
            label: t('reports.products.netRevenue'),
            current: netKurus,
            kind: 'money',
            valueTone: 'good',
          },
          t,
        ),
      ]}
    />
  );
}
