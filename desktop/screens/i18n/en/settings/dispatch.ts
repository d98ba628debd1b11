/*
 * English texts for courier dispatch: automatic assignment, its method and limits, and the
 * restaurant's position on the map.
 */
import type { dispatch as turkish } from '../../tr/settings/dispatch';

/**
 * `autoAssignHint` spells out the conditions: the order is a delivery, is READY, has no courier
 * yet and is not carried by a platform courier. With nobody on shift it waits in the pool. Empty
 * coordinates are allowed, and the map then centres on the couriers, as `restaurantHint` says.
 */
export const dispatch: typeof turkish = {
  title: 'Courier Dispatch (Map and Auto-Assignment)',
  autoAssign: 'Automatic Courier Assignment',
  autoAssignHint:
    'When on, every DELIVERY order that is READY — not yet assigned and not carried by a platform courier — goes automatically to the on-shift courier with the lightest load / longest idle time. Not assigned automatically: with no courier on shift the order waits in the pool; pickup, counter and platform-courier orders (Trendyol/Getir…) are left out.',
  method: 'Assignment Method',
  methodLeastLoaded: 'By load (least loaded)',
  methodNearest: 'By distance (nearest)',
  methodTour: 'Best fit for the tour',
  maxPerCourier: 'Most packages per courier',
  unlimited: 'Unlimited',
  maxExtra: 'Most extra time',
  off: 'Off',
  groupSameDirection: 'Group the same direction',
  logAssignments: 'Write assignments to the log',
  ownerOnly: 'Only the owner can change this setting.',
  restaurantLat: 'Restaurant Latitude (Lat)',
  restaurantLng: 'Restaurant Longitude (Lng)',
  restaurantHint:
    'Sets the restaurant marker and the first centre of the dispatch map. If left empty, the map centres on the couriers.',
};
