/*
 * Lists the products of a period with rank, quantity, revenue and two share bars. Rows get stable
 * keys first, are then sorted by the key the parent holds, and are cut to the number useRowsToDraw
 * allows. A click on a column head only calls onSort; the new order comes back as sortKey. The
 * largest shares are taken from all rows, drawn or not.
 */
import { formatPercent } from '@core/reports/figure-texts';
import { type ProductSortKey, sortProductRows } from '@core/reports/product-rows';
import { formatMoney } from '@screens/base/format';
import { useRowsToDraw } from '@screens/kit/rows-to-draw';
import { SortHead } from '@screens/kit/sort-head';
import type { ProductReportRow } from '@shared/records/reports/sales-reports';
import { useTranslation } from 'react-i18next';
import { type BarTone, BarTrack } from '../ranked-bars';
import { ReportTable } from '../report-table';

type ProductTableProps = {
  rows: readonly ProductReportRow[];
  /**
   * Owned by the parent. Sorting is descending only, so a head shows either that direction or
   * none.
   */
  sortKey: ProductSortKey;
  onSort: (key: ProductSortKey) => void;
};

// Two products that are in no menu may share a name.
function withKeys(rows: readonly ProductReportRow[]) {
  // Counts how often each id has come up so far. Two rows without a productId and both named Tea
  // get the keys "unmapped-Tea 1" and "unmapped-Tea 2", whereas a lone product p1 gets "p1 1".
  const seen = new Map<string, number>();
  return rows.map((row) => {
    const id = row.productId ?? `unmapped-${row.productName}`;
    const count = (seen.get(id) ?? 0) + 1;
    seen.set(id, count);
    return { ...row, key: `${id} ${count}` };
  });
}

export function ProductTable({ rows, sortKey, onSort }: ProductTableProps) {
  const { t } = useTranslation();
  // Must stay above the early return: a hook that is skipped when there are no rows would break
  // React's order of hooks once rows arrive.
  const rowsToDraw = useRowsToDraw(sortKey);
  // Also guards the maxima below, as Math.max without arguments gives -Infinity.
  if (rows.length === 0) {
    return <p className="py-4 text-center text-sm text-dim">{t('reports.emptyRange')}</p>;
  }
  // Keys are given before sorting. The other way round, products of the same name could swap their
  // numbers when the sort key changes, and React would take one row for the other. The rank in the
  // table is simply the place in this sorted list, so it changes with the key.
  const sorted = sortProductRows(withKeys(rows), sortKey);
  // Each kind of share is measured against its own largest value: with top shares of 20 % in
  // quantity and 40 % in revenue, each is the full measure for its own bars. Taking all rows and
  // not only the drawn ones keeps the bars from changing length as more rows appear.
  const maxQtyPct = Math.max(...rows.map(({ qtySharePct }) => qtySharePct));
  const maxRevenuePct = Math.max(...rows.map(({ revenueSharePct }) => revenueSharePct));
  return (
    <ReportTable height="section" className="table-fixed [&_td]:h-13">
      <thead>
        <tr className="text-left">
          <th className="w-13 text-right">{t('reports.products.rank')}</th>
          <th>{t('reports.products.name')}</th>
          {(['qty', 'revenue'] as const).map((key) => (
            <SortHead
              key={key}
              direction={sortKey === key ? 'desc' : null}
              onPick={() => onSort(key)}
              hint={t('reports.products.sortHint')}
              className={key === 'qty' ? 'w-20 text-right xl:w-28' : 'w-32 text-right xl:w-44'}
            >
              {t(`reports.products.${key}`)}
            </SortHead>
          ))}
          <th className="w-66 pl-6! xl:w-120 xl:pl-10!">{t('reports.products.share')}</th>
        </tr>
      </thead>
      <tbody>
        {sorted.slice(0, rowsToDraw).map((row, index) => (
          <tr key={row.key}>
            <td className="text-right text-dim">{index + 1}</td>
            <td className="truncate text-lg font-semibold">{row.productName}</td>
            <td className="text-right text-lg font-semibold">{row.qty}</td>
            <td className="text-right">{formatMoney(row.totalKurus)}</td>
            <td className="pl-6! xl:pl-10!">
              <ShareBar label={t('reports.products.qtyShare')} pct={row.qtySharePct} max={maxQtyPct} />
              <ShareBar
                label={t('reports.products.revenueShare')}
                pct={row.revenueSharePct}
                max={maxRevenuePct}
                tone="compare"
              />
            </td>
          </tr>
        ))}
      </tbody>
    </ReportTable>
  );
}

type ShareBarProps = { label: string; pct: number; max: number; tone?: BarTone };

/**
 * The bar is relative to max, but the text beside it gives the true percentage, so a bar at its
 * longest does not mean 100 %.
 */
function ShareBar({ label, pct, max, tone }: ShareBarProps) {
  const { i18n } = useTranslation();
  return (
    <span className="flex items-center gap-2.5 text-xs text-dim">
      <span className="w-12 whitespace-nowrap">{label}</span>
      <BarTrack value={pct} max={max} tone={tone} />
      <span className="w-10 text-right text-ink">{formatPercent(pct, i18n.language)}</span>
    </span>
  );
}
