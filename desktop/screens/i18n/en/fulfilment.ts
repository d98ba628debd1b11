/*
 * English names for the delivery, pickup and dine-in kinds of order.
 */
import type { fulfilment as turkish } from '../tr/fulfilment';

export const fulfilment: typeof turkish = {
  DELIVERY: 'Delivery',
  PICKUP: 'Pickup',
  DINE_IN: 'Dine-in',
};
