/*
 * English texts for the distance and travel time from the shop or a courier to a customer's
 * address, and for the cases where no route can be shown.
 */
import type { distance as turkish } from '../../tr/customers/distance';

/**
 * minutes and minutesApprox differ by the '~' alone, so 12 reads '12 min' or '~12 min'.
 * courierStop needs name, step, total and before together.
 */
export const distance: typeof turkish = {
  courierEta: '{{name}} has the package · ~{{count}} min to the address',
  courierOnWay: '{{name}} has the package, on the way',
  courierStop: 'Courier {{name}} has the package · stop {{step}} of {{total}} (after {{before}})',
  distance: 'Distance',
  duration: 'Time',
  durationTour: 'Time (in sequence)',
  failed: 'Could not get the route.',
  fromCourier: 'Distance from the courier',
  loading: 'Calculating the route…',
  mapAria: 'Driving route from the shop to the address',
  minutes: '{{count}} min',
  minutesApprox: '~{{count}} min',
  noMap: 'Map unavailable; distance and time are above.',
  noMaps: 'Maps key is not set (Settings › Dispatch).',
  notFound: 'Address not found on the map; pick it from the list.',
  shopUnset: 'Shop location is not set (Settings › Dispatch).',
  title: 'Distance from the Shop',
  tourEta: '~{{count}} min in sequence',
};
