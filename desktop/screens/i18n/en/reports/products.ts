/*
 * English texts for the product report, covering period totals, the product table, daily
 * quantities and products bought together. Placeholders carry the figures, so their names must
 * match what the caller passes.
 */
import type { products as turkish } from '../../tr/reports/products';

/**
 * `basket.empty` separates two reasons for an empty list: `noOrders` when no order held two
 * different products, and `belowSupport` when pairs existed but none repeated `support` times.
 * With `support` 3, a pair seen twice is left out.
 */
export const products: typeof turkish = {
  dailyAverage: 'Daily Average',
  name: 'Product',
  netRevenue: 'Net Revenue',
  peak: 'Busiest Day',
  peakValue: '{{date}} · {{qty}} units',
  perDay: '{{value}} units/day',
  pick: 'Pick a product',
  productCount: 'Different Products',
  qty: 'Qty',
  qtyShare: 'Qty %',
  rank: '#',
  revenue: 'Revenue',
  revenueShare: 'Rev. %',
  share: 'Share',
  sortHint: 'Sort by this column',
  totalItems: 'Total Items Sold',
  totalQty: 'Total Quantity',
  unitDaily: 'Day by day, quantity',
  basket: {
    analyzed: '{{count}} orders analysed',
    orders: '{{count}} orders',
    pairCount: '{{count}} pairs listed',
    totalPairs: '{{count}} distinct pairs seen',
    empty: {
      belowSupport:
        'No pair in this range repeated at least {{support}} times. One-off coincidences are left out so they do not read as a pattern.',
      noOrders: 'No order in this range held more than one product, so no pair could be formed.',
    },
  },
  section: {
    basket: 'Bought Together',
    perProduct: 'Quantities by Product',
    table: 'Product Table',
    totals: 'Period Totals',
  },
};
