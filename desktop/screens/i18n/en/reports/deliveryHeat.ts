/*
 * English texts for the delivery heat map, its legend, summary and ranking of busiest areas.
 */
import type { deliveryHeat as turkish } from '../../tr/reports/deliveryHeat';

/**
 * `unit` states a 250 m scale inside the text, so it must change together with the grid size the
 * map uses.
 */
export const deliveryHeat: typeof turkish = {
  legend: 'Legend',
  located: 'Deliveries on the map',
  mapLabel: 'Delivery heat map',
  missing: 'Without a location',
  missingHint: 'Deliveries whose address was saved without a location cannot be put on the map',
  orders: '{{count}} orders',
  top: 'Busiest area',
  truncated: 'Only the busiest areas are shown',
  unit: 'orders / 250 m',
  zone: 'Zone {{n}}',
  zones: 'Area',
  section: {
    map: 'Delivery density',
    summary: 'Summary',
    zones: 'Busiest areas',
  },
};
