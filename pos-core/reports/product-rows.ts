import type {
  BasketPair,
  ProductDailyRow,
  ProductReport,
  ProductReportRow,
} from '@shared/records/reports/sales-reports';

export type ProductSortKey = 'qty' | 'revenue';

// Best sellers first; equal figures are told apart by the other figure, then by name.
export function sortProductRows<Row extends ProductReportRow>(
  rows: readonly Row[],
  key: ProductSortKey,
): Row[] {
  const [first, second] = key === 'qty' ? (['qty', 'totalKurus'] as const) : (['totalKurus', 'qty'] as const);
  return rows.toSorted(
    (a, b) =>
      b[first] - a[first] || b[second] - a[second] || a.productName.localeCompare(b.productName, 'tr'),
  );
}

export const productOptions = (daily: readonly ProductDailyRow[]) =>
  daily.map(({ productName }) => productName);

// The picked product may be missing from another period: its best seller stands in.
export const dailyFor = (daily: readonly ProductDailyRow[], productName: string) =>
  daily.find((series) => series.productName === productName) ?? daily[0] ?? null;

export function basketEmptyReason(basket: ProductReport['basket']): 'noOrders' | 'belowSupport' | null {
  if (basket.pairs.length > 0) return null;
  return basket.analyzedOrders === 0 ? 'noOrders' : 'belowSupport';
}

export const pairLabel = ({ a, b }: BasketPair) => `${a} + ${b}`;
