/*
 * English texts for orders awaiting dispatch; number adds the # sign itself.
 */
import type { orders as turkish } from '../../tr/dispatch/orders';

export const orders: typeof turkish = {
  title: 'Orders to Dispatch',
  empty: 'No orders ready to dispatch',
  number: '#{{number}}',
  noCustomer: 'No customer',
  courier: 'Courier: {{name}}',
  stop: 'Stop {{step}}',
};
