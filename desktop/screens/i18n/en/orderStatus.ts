/*
 * English names for order statuses, from NEW to COMPLETED, with CANCELLED and REJECTED as the
 * other endings.
 */
import type { orderStatus as turkish } from '../tr/orderStatus';

export const orderStatus: typeof turkish = {
  NEW: 'New',
  ACCEPTED: 'Accepted',
  PREPARING: 'Preparing',
  READY: 'Ready',
  ON_THE_WAY: 'On the Way',
  DELIVERED: 'Delivered',
  COMPLETED: 'Completed',
  CANCELLED: 'Cancelled',
  REJECTED: 'Rejected',
};
