/*
 * English column headings for a table of orders; the key tabela is the same in both languages, and
 * only its text is English.
 */
import type { table as turkish } from '../../tr/home/table';

export const table: typeof turkish = {
  platform: 'Platform',
  customer: 'Customer',
  address: 'Km/Address',
  tabela: 'Sign',
  serviceType: 'Service',
  total: 'Total',
  payment: 'Payment',
  time: 'Time',
  status: 'Status',
  action: 'Action',
  detail: 'Details',
  noCustomer: 'No customer',
  orderCountHint: "Customer's total order count",
};
