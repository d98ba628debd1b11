/*
 * English texts for a list of incoming calls, including callers with a masked number or no saved
 * customer.
 */
import type { calls as turkish } from '../../tr/home/calls';

export const calls: typeof turkish = {
  title: 'Incoming Calls',
  hint: 'Incoming calls pushed by the CallerID app',
  maskedNumber: 'Masked / relay number',
  noCustomer: 'No saved customer',
  orderCount: '{{count}} past order(s)',
  empty: 'No calls yet',
};
