/*
 * English texts for signing in or continuing offline, with the causes of a failed sign-in under
 * error.
 */
import type { login as turkish } from '../tr/login';

/**
 * pendingSync is about another restaurant's orders still waiting on this till: signing in there
 * first sends them out. An address that is absent and one that is malformed have separate
 * messages.
 */
export const login: typeof turkish = {
  server: 'Server: {{url}}',
  serverMissing: 'Server address is not configured',
  continueOffline: 'Continue offline',
  error: {
    noServer: 'Server address is not configured. Enter it on the Settings screen.',
    invalidUrl:
      'Server address is invalid — it must start with http:// or https:// (e.g. https://pos.example.com). Fix it on the Settings screen.',
    network: 'Could not reach the server. Check the internet connection and server address.',
    invalid: 'Wrong username or password.',
    rateLimited: 'Too many sign-in attempts. Try again in a minute.',
    pendingSync:
      "This till holds another restaurant's unsent orders. Sign in to that restaurant first so they go out.",
    server: 'Server error. Please try again.',
  },
};
