export const WINBACK_ERROR_KEYS = [
  // The cloud's storage isn't ready: nothing can be written, and lists may lack something.
  'winback.pending',
  // One key for a wrong phone number, a wrong code and two that don't belong together, so that nobody can guess.
  'winback.opt_out_invalid',
  'winback.rate_limited',
  'winback.cloud_not_ready',
  'winback.run_in_progress',
  'winback.nothing_to_send',
  'winback.daily_cap_reached',
  // The customer stopped the messages; staff can't allow them again.
  'winback.customer_opted_out',
] as const;
export type WinbackErrorKey = (typeof WINBACK_ERROR_KEYS)[number];
