/*
 * English texts for an overview of each platform's connection, keys, events and last sync.
 */
import type { health as turkish } from '../../tr/integrations/health';

/**
 * Both plural forms of failedCount and waiting read the same, because these English words don't
 * change with the number; both keys are still needed to match the Turkish type.
 */
export const health: typeof turkish = {
  active: 'Active',
  autoAccept: 'Auto-accept',
  colEvents: 'Events',
  colPlatform: 'Platform',
  colState: 'Status',
  credentialsMissing: 'No keys',
  credentialsSaved: 'Keys saved',
  empty: 'No health information yet',
  failedCount_one: '{{count}} failed',
  failedCount_other: '{{count}} failed',
  inactive: 'Inactive',
  keyHint: 'Enter the keys in the Accounts tab',
  neverSynced: 'Not synced yet',
  setupHint: 'Set up in the Accounts tab',
  syncedAt: 'Last sync {{at}}',
  waiting_one: '{{count}} waiting',
  waiting_other: '{{count}} waiting',
  state: {
    connected: 'Connected',
    error: 'Error',
    noKey: 'No key',
    notConfigured: 'Not set up',
    paused: 'Paused',
  },
};
