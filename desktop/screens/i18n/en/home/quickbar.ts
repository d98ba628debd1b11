/*
 * English texts for a bar of quick settings such as opening the restaurant, auto accept and
 * delivery time. A platform has three state texts, active, paused and not configured, and
 * ownerOnly explains a setting closed to others.
 */
import type { quickbar as turkish } from '../../tr/home/quickbar';

export const quickbar: typeof turkish = {
  restaurant: 'Restaurant',
  open: 'Open',
  closed: 'Closed',
  autoAccept: 'Auto Accept',
  autoAcceptNone: 'No configured platforms',
  autoAcceptFailed: 'Could not update auto-accept',
  autoAdvance: 'Auto Dispatch/Deliver',
  ownerOnly: 'Only the owner can change this',
  avgDelivery: 'Avg. Delivery Time',
  minutes: '{{count}} min',
  courierFirm: 'Send to Courier Firm',
  platformActive: 'Active',
  platformPaused: 'Paused',
  platformUnconfigured: 'Not configured',
  hide: 'Hide Quick Settings',
  show: 'Show Quick Settings',
  courierTracking: 'Courier Map',
};
