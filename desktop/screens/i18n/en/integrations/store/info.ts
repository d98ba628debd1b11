/*
 * English texts for a store's details; prep turns 20 into 'Preparation 20 min', and name shows
 * {{name}} unchanged.
 */
import type { info as turkish } from '../../../tr/integrations/store/info';

export const info: typeof turkish = {
  courierOff: 'Restaurant courier off',
  courierOn: 'Restaurant courier on',
  deliveryGo: 'Platform courier',
  deliveryStore: 'Your own couriers',
  name: '{{name}}',
  prep: 'Preparation {{minutes}} min',
  rating: 'Rating {{rating}}',
};
