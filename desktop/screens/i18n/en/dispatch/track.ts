/*
 * English texts for replaying a courier's route over one day, with its distance and deliveries.
 */
import type { track as turkish } from '../../tr/dispatch/track';

/**
 * legVsPlan sets two durations side by side: actual 14 and planned 10 read '14 min · plan 10 min'.
 */
export const track: typeof turkish = {
  mapLabel: "The courier's route for the day",
  courier: 'Courier',
  distance: 'Distance',
  span: 'First–last fix',
  minutes: '{{count}} min',
  deliveries: 'Deliveries',
  noDeliveries: 'No deliveries this day',
  empty: 'No location record for this day',
  noCouriers: 'No couriers',
  failed: 'Could not load the route',
  play: 'Play',
  pause: 'Pause',
  time: 'Time',
  speed: 'Playback speed',
  truncated: 'Very long day: the end of the route is cut.',
  legVsPlan: '{{actual}} min · plan {{planned}} min',
  offRoute: 'Off route · {{count}} min',
};
