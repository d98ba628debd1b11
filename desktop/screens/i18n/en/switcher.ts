import type { switcher as turkish } from '../tr/switcher';

export const switcher: typeof turkish = {
  error: {
    network: 'Server unreachable.',
    'no-session': 'Session ended, sign in again.',
    'not-member': 'You have no access to this restaurant.',
    'pending-sync': 'This till has unsent orders; let them go out first.',
    server: 'Could not switch restaurant.',
  },
};
