/*
 * English labels for groups of orders from new to closed; elapsed puts minutes in {{count}}, as in
 * '12 min'.
 */
import type { bands as turkish } from '../../tr/home/bands';

export const bands: typeof turkish = {
  new: 'New Orders',
  toDispatch: 'Orders to Send Out',
  enRoute: 'Orders Out for Delivery',
  closed: 'Closed Today',
  empty: 'No orders',
  elapsed: '{{count}} min',
  overdueHint: 'Past the average delivery time',
  detail: 'Details',
  print: 'Print',
};
