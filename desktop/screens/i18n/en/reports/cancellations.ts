/*
 * English labels for the list of cancelled orders, matching the Turkish keys.
 */
import type { cancellations as turkish } from '../../tr/reports/cancellations';

/**
 * `noReason` is a dash, so a missing reason still shows something.
 */
export const cancellations: typeof turkish = {
  amount: 'Amount',
  at: 'Date/Time',
  by: 'Cancelled By',
  channel: 'Channel',
  noReason: '—',
  number: 'Order No',
  reason: 'Reason',
  status: 'Status',
};
