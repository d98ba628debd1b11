/*
 * English column headings for customers and their calls; info reads 'Details' and spend reads
 * 'Spent'.
 */
import type { cols as turkish } from '../../tr/customers/cols';

export const cols: typeof turkish = {
  actions: 'Actions',
  callStatus: 'Call',
  callTime: 'Time',
  customer: 'Customer',
  delete: 'Delete',
  district: 'District',
  info: 'Details',
  lastOrder: 'Last Order',
  name: 'Name',
  orders: 'Orders',
  phone: 'Phone',
  restore: 'Restore',
  ring: 'Ring',
  source: 'Source',
  spend: 'Spent',
};
