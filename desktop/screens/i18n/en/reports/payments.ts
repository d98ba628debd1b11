/*
 * English texts for the payment report: totals, ranked methods and meal card brands.
 */
import type { payments as turkish } from '../../tr/reports/payments';

/**
 * `usageMeta` adds no percent sign, so `pct` has to bring its own.
 */
export const payments: typeof turkish = {
  amount: 'Amount',
  brand: 'Brand',
  collectionCount: 'Number of Payments',
  count: 'Collections',
  group: 'Payment Method',
  total: 'Total Payments',
  usage: 'Usage Share',
  usageMeta: '{{pct}} · {{count}} collections',
  section: {
    mealCard: 'Meal Card Brands',
    ranking: 'Payment Methods Ranked',
    totals: 'Payment Totals',
  },
};
