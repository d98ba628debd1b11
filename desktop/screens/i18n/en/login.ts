import type { login as turkish } from '../tr/login';

export const login: typeof turkish = {
  continueOffline: 'Continue offline',
  error: {
    invalid: 'Wrong username or password.',
    network: 'Could not reach the server. Check the internet connection and server address.',
    noServer: 'Server address is not configured. Enter it on the Settings screen.',
    pendingSync:
      "This till holds another restaurant's unsent orders. Sign in to that restaurant first so they go out.",
    rateLimited: 'Too many sign-in attempts. Try again in a minute.',
    server: 'Server error. Please try again.',
  },
  server: 'Server: {{url}}',
  serverMissing: 'Server address is not configured',
};
