/*
 * English texts for orders queued on the device and not yet on the server.
 */
import type { sync as turkish } from '../tr/sync';

/**
 * Retrying keeps a failed record, whereas discarding loses it for good, which `discardConfirmText`
 * must make plain. `noNumber` is the dash for a record without a number.
 */
export const sync: typeof turkish = {
  state: {
    pending: 'PROVISIONAL',
    failed: 'SYNC FAILED',
    discarded: 'DISCARDED',
  },
  unauthorized: 'Staff sign-in is required to sync — log in',
  corrupt_payload: 'The queued order record is corrupt — discard it and re-enter the order',
  queued: '{{count}} order(s) queued',
  failedBadge: '{{count}} sync failure(s)',
  retryAll: 'Retry All',
  retryKicked: 'Sync restarted',
  discard: 'Discard',
  discardTitle: 'Discard unsynced order',
  discardConfirmText:
    'PROVISIONAL #{{number}} will be permanently discarded without ever reaching the server. Are you sure?',
  noNumber: '—',
  discarded: 'Record discarded — it will not be sent to the server',
};
