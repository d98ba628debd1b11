/*
 * Column headings for the table of customers to win back.
 */
import type { cols as turkish } from '../../../../tr/whatsapp/admin/winback/cols';

export const cols: typeof turkish = {
  actions: 'Action',
  customer: 'Customer',
  lastMessage: 'Last message',
  lastOrder: 'Last order',
  orders: 'Orders',
  total: 'Total',
};
