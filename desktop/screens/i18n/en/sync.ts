import type { sync as turkish } from '../tr/sync';

export const sync: typeof turkish = {
  corrupt_payload: 'The queued order record is corrupt — discard it and re-enter the order',
  discard: 'Discard',
  discardConfirmText:
    'PROVISIONAL #{{number}} will be permanently discarded without ever reaching the server. Are you sure?',
  discardTitle: 'Discard unsynced order',
  discarded: 'Record discarded — it will not be sent to the server',
  failedBadge: '{{count}} sync failure(s)',
  noNumber: '—',
  queued: '{{count}} order(s) queued',
  retryAll: 'Retry All',
  retryKicked: 'Sync restarted',
  state: { discarded: 'DISCARDED', failed: 'SYNC FAILED', pending: 'PROVISIONAL' },
  unauthorized: 'Staff sign-in is required to sync — log in',
};
