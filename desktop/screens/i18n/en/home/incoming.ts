/*
 * English texts for accepting or rejecting an incoming order; the label of the reason field says
 * that a rejection needs one.
 */
import type { incoming as turkish } from '../../tr/home/incoming';

export const incoming: typeof turkish = {
  accept: 'Accept',
  reject: 'Reject',
  rejectTitle: 'Reject order #{{number}}',
  rejectReason: 'Rejection reason (required)',
  rejectConfirm: 'Reject Order',
  accepted: 'Order #{{number}} accepted',
  rejected: 'Order #{{number}} rejected',
  mute: 'Mute',
};
