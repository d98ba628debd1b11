/*
 * English texts for working on an order: moving it on, cancelling it, choosing its courier and
 * printing it again.
 */
import type { orders as turkish } from '../../tr/home/orders';

/**
 * The keys under action are order statuses, and each text names the step that leads to that
 * status, so ON_THE_WAY reads 'Send Out' and not 'On the Way'.
 */
export const orders: typeof turkish = {
  cancelReasonLabel: 'Reason',
  number: '#{{number}}',
  provisional: 'PROVISIONAL #{{number}}',
  action: {
    PREPARING: 'Start Preparing',
    READY: 'Ready',
    ON_THE_WAY: 'Send Out',
    DELIVERED: 'Mark Delivered',
    COMPLETED: 'Complete',
  },
  cancelShort: 'Cancel',
  cancelTitle: 'Cancel order #{{number}}',
  cancelReason: 'Cancellation reason (required)',
  cancelConfirm: 'Cancel Order',
  attention: 'Check this order: a product may not match the menu, or something may be missing',
  noCourier: 'No courier',
  assignCourier: 'Courier',
  assignCourierHint: 'Assign a courier (before sending out)',
  changeCourierHint: 'Change courier',
  cancelRequest: {
    chip: 'Cancel request',
    approve: 'Approve cancel',
    reason: 'The customer asked to cancel on WhatsApp',
    reject: 'Decline',
    rejectFailed: 'Could not decline the cancel request',
  },
  reprintQueued: 'Added to the print queue',
  reprintFailed: 'Could not print — order not found',
};
