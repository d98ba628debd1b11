/*
 * Texts for the order page's delivery and pickup switches. `reason` holds short labels for why
 * something is closed, while `note` explains the effect in a full sentence.
 */
import type { page as turkish } from '../../../tr/whatsapp/admin/page';

export const page: typeof turkish = {
  available: 'Open',
  delivery: 'Delivery',
  pickup: 'Pickup',
  title: 'Order Page',
  note: {
    deliveryNoPayment: 'No payment method is on — delivery is closed.',
    noFulfilment: 'Delivery and pickup are closed — no orders are taken.',
    pickupOnly: 'The shop has no location — delivery is closed.',
  },
  reason: {
    noAddressSearch: 'No shop location',
    noPayment: 'No payment method',
    switchedOff: 'Closed',
  },
};
