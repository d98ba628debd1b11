/*
 * English texts for the courier dispatch screen, including the reasons an assignment is refused.
 * Larger groups come from modules of their own and sit under their import name, so the stop text
 * of orders is reached as 'dispatch.orders.stop'.
 */
import type { dispatch as turkish } from '../tr/dispatch';
import { courier } from './dispatch/courier';
import { map } from './dispatch/map';
import { orders } from './dispatch/orders';
import { performance } from './dispatch/performance';
import { track } from './dispatch/track';

/**
 * Two names are easy to mix up: couriers holds the title and empty text of the on-duty panel,
 * while courier holds the texts about a single courier. Likewise tabs.track is a tab title, and
 * track beside it is the whole group of route history texts.
 */
export const dispatch: typeof turkish = {
  layout: {
    resizeRail: 'Width of the left panel',
    resizeRows: 'Split between the order and courier panels',
  },
  title: 'Courier Dispatch',
  live: 'Live',
  polling: 'Polling',
  assigned: 'Courier assigned',
  autoAssign: 'Auto-assign',
  autoAssignHint: 'Assigns waiting orders to on-shift couriers with the least added travel',
  unassigned: 'Assignment cleared',
  selectHint: 'Pick a courier to assign',
  tapToUnassign: 'Tap to unassign',
  readyFor: 'Ready: {{count}} min',
  boardFailed: 'Could not load the board; retrying',
  already_picked_up: 'The courier has already picked up the package.',
  assign_conflict: 'The order changed meanwhile; the list was refreshed, try again.',
  courier_not_found: 'Courier not found.',
  courier_off_duty: 'The courier is off shift.',
  not_assigned: 'No courier is assigned to this order.',
  state: {
    unassigned: 'Awaiting courier',
    assigned: 'Assigned',
    enroute: 'On the way',
  },
  orders,
  couriers: {
    empty: 'No couriers on duty',
    title: 'On-duty Couriers',
  },
  courier,
  map,
  tabs: {
    dispatch: 'Dispatch',
    performance: 'Performance',
    track: 'Route history',
  },
  performance,
  track,
  ownerOnly: 'Only the owner can change this setting.',
};
