/*
 * English labels for the main navigation, plus the text for entries that are coming soon.
 */
import type { nav as turkish } from '../../tr/home/nav';

export const nav: typeof turkish = {
  label: 'Main navigation',
  orderScreen: 'Order Screen',
  pastOrders: 'Past Orders',
  reports: 'Reports',
  courierDayEnd: 'Courier Day End',
  accounting: 'Accounting',
  soon: 'Coming soon',
};
