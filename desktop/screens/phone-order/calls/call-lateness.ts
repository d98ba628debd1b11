/*
 * Turns how long a call has been ringing into an urgency level and into whole seconds for display.
 */
import type { CallStatus } from './call-status';

export const CALL_WARN_AFTER_MS = 20_000;
export const CALL_URGENT_AFTER_MS = 45_000;

type CallUrgency = 'fresh' | 'warn' | 'urgent';
export type Lateness = { urgency: CallUrgency; waitSeconds: number };

// `ringingMs` is null for a call whose arrival nobody noted.
export function callUrgency(status: CallStatus, ringingMs: number | null): CallUrgency {
  if (status !== 'ringing' || ringingMs === null || ringingMs < CALL_WARN_AFTER_MS) return 'fresh';
  return ringingMs < CALL_URGENT_AFTER_MS ? 'warn' : 'urgent';
}

/**
 * Rounds down, so 1,999 ms gives 1; a negative span, with the clock behind the arrival, gives 0.
 */
export const callWaitSeconds = (ringingMs: number) => Math.max(0, Math.floor(ringingMs / 1000));
