/*
 * English column headings for the branch comparison, plus one template for the best-selling
 * product.
 */
import type { branches as turkish } from '../../tr/reports/branches';

/**
 * `topProduct` appears twice: the outer one formats the cell, `col.topProduct` heads the column.
 */
export const branches: typeof turkish = {
  topProduct: '{{name}} · {{qty}} pcs',
  col: {
    avgBasket: 'Avg. basket',
    avgDelivery: 'Avg. delivery',
    branch: 'Branch',
    cancelled: 'Cancelled',
    delivery: 'Delivery',
    dineIn: 'Dine-in',
    orders: 'Orders',
    pickup: 'Pickup',
    revenue: 'Revenue',
    topProduct: 'Top product',
    totals: 'Total',
  },
};
