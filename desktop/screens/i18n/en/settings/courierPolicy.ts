/*
 * English labels for the switches that limit what couriers may see and do.
 */
import type { courierPolicy as turkish } from '../../tr/settings/courierPolicy';

/**
 * The wording mixes grants and restrictions: turning on `canCancel` allows something, while
 * turning on `hideAmount` withholds it.
 */
export const courierPolicy: typeof turkish = {
  title: 'Courier Permissions',
  allowPickupWithoutQr: 'Take packages without scanning the QR code',
  hideAddressUntilPickup: 'Hide the address until pickup',
  hideAmount: 'Hide the amount until pickup',
  canCancel: 'May cancel orders',
  canChangePayment: 'May change the payment method',
  paymentReminder: 'Payment method reminder at delivery',
  allowTransfer: 'Hand packages over to another courier',
};
