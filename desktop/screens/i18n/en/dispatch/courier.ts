/*
 * English texts for one courier: load, last position, planned stops, shift buttons and current
 * activity.
 */
import type { courier as turkish } from '../../tr/dispatch/courier';

/**
 * planMinutes and planMinutesShop differ by the '~', so 8 reads '8 min' or '~8 min'. The time in
 * returnAt is inserted as given, so the caller formats it.
 */
export const courier: typeof turkish = {
  load: 'Active: {{count}}',
  delivered: 'Today: {{count}}',
  noFix: 'No fix',
  lastSeenSec: '{{count}}s ago',
  lastSeenMin: '{{count}}m ago',
  plan: 'Order:',
  planMinutes: '{{count}} min',
  planMinutesShop: '~{{count}} min',
  planPickup: 'Stops at the shop for the waiting packages',
  offShiftHead: 'Off shift',
  shiftOn: 'Start Shift',
  shiftOff: 'End Shift',
  shiftFailed: 'Shift could not be changed',
  outsideArea: 'Outside the area',
  returnAt: '· Back ~{{time}}',
  activity: {
    toOrder: 'Heading to order · #{{number}}',
    toShop: 'Coming to the shop · for #{{number}}',
    pickingUp: 'At the shop, picking up · #{{number}}',
    returning: 'Returning to the shop',
    atShop: 'At the shop, free',
    idle: 'Free',
    delivered: '#{{number}} delivered {{count}} min ago',
    eta: '~{{count}} min',
  },
};
