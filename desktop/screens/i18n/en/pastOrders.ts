import type { pastOrders as turkish } from '../tr/pastOrders';

export const pastOrders: typeof turkish = {
  channel: 'Platform',
  payment: 'Payment Method',
  platformCourier: 'Platform courier',
  rangeBlocked: 'The list was not refreshed while the range is invalid',
  searchPlaceholder: 'Search customer',
  source: { delivery: 'Orders', label: 'Source', table: 'Table orders' },
  table: {
    createdAt: 'Created',
    paid: 'Paid',
    status: 'Table status',
    table: 'Table',
    unknown: 'No table',
    voided: 'Table voided',
  },
};
