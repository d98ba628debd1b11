import type { orderStatus as turkish } from '../tr/orderStatus';

export const orderStatus: typeof turkish = {
  ACCEPTED: 'Accepted',
  CANCELLED: 'Cancelled',
  COMPLETED: 'Completed',
  DELIVERED: 'Delivered',
  NEW: 'New',
  ON_THE_WAY: 'On the Way',
  PREPARING: 'Preparing',
  READY: 'Ready',
  REJECTED: 'Rejected',
};
