/*
 * English texts for searching past orders, from delivery or from tables. rangeBlocked tells the
 * user that the list was left as it was because the chosen range is invalid.
 */
import type { pastOrders as turkish } from '../tr/pastOrders';

export const pastOrders: typeof turkish = {
  source: {
    label: 'Source',
    delivery: 'Orders',
    table: 'Table orders',
  },
  searchPlaceholder: 'Search customer',
  payment: 'Payment Method',
  channel: 'Platform',
  rangeBlocked: 'The list was not refreshed while the range is invalid',
  platformCourier: 'Platform courier',
  table: {
    createdAt: 'Created',
    table: 'Table',
    status: 'Table status',
    paid: 'Paid',
    voided: 'Table voided',
    unknown: 'No table',
  },
};
