/*
 * English texts for the print queue; clearFailed carries the number in its label, so 2 gives
 * 'Clear Failed (2)'.
 */
import type { queue as turkish } from '../../tr/home/queue';

export const queue: typeof turkish = {
  title: 'Print Queue',
  hint: 'Receipts and courier slips sent to the printer; pending and failed jobs',
  failedBadge: '{{count}} failed',
  attempts: '{{count}} attempt(s)',
  clearFailed: 'Clear Failed ({{count}})',
  clearedFailed: '{{count}} failed jobs removed',
  empty: 'No jobs in the queue',
  reprint: 'Reprint',
};
