/*
 * Sums up an integration account for display: one state, a tone for it, and counts of what waits
 * and what failed.
 */
import type { AccountHealth } from '@shared/records/integrations/integration-events';

export type IntegrationState = 'notConfigured' | 'noKey' | 'error' | 'paused' | 'connected';

export const STATE_TONE = {
  notConfigured: 'neutral',
  noKey: 'warn',
  error: 'err',
  paused: 'neutral',
  connected: 'ok',
} as const satisfies Record<IntegrationState, string>;

// A trouble that a later success has ended is none.
const isFailingNow = ({ lastErrorAt, lastSyncAt }: AccountHealth) =>
  lastErrorAt !== null && (lastSyncAt === null || Date.parse(lastErrorAt) > Date.parse(lastSyncAt));

/**
 * The first match wins, so missing setup hides an error, and an error hides a pause.
 */
export function integrationState(health: AccountHealth): IntegrationState {
  if (!health.configured) return 'notConfigured';
  if (!health.hasCredentials) return 'noKey';
  // An error at 10:00 with a success at 10:05 is over; with equal times too.
  if (health.lastError !== null && isFailingNow(health)) return 'error';
  return health.active ? 'connected' : 'paused';
}

export const integrationCounts = (health: AccountHealth) => ({
  waiting: health.unprocessedEvents + health.pendingPushJobs,
  failed: health.failedEvents + health.deadPushJobs,
});
