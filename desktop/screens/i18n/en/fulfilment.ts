import type { fulfilment as turkish } from '../tr/fulfilment';

export const fulfilment: typeof turkish = { DELIVERY: 'Delivery', DINE_IN: 'Dine-in', PICKUP: 'Pickup' };
