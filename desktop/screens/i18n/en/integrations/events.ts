/*
 * English texts for a list of platform notifications that failed; the subtitle gives the order of
 * work, mapping first and then retry.
 */
import type { events as turkish } from '../../tr/integrations/events';

export const events: typeof turkish = {
  empty: 'No failed events',
  error: 'Error',
  raw: 'Raw Data',
  rawTitle: 'Raw data — {{type}}',
  receivedAt: 'Received',
  retried: 'Event processed again',
  retry: 'Retry',
  subtitle: 'Platform notifications that could not be processed; fix the mapping, then retry',
  title: 'Failed Events',
  type: 'Event',
  unrouted: 'Unrouted',
};
