/*
 * English texts for switching between restaurants, adding one, and the reasons a switch fails.
 */
import type { switcher as turkish } from '../tr/switcher';

/**
 * `losesParked_one` and `losesParked_other` are singular and plural forms chosen by `count`: 1
 * gives "1 parked cart", 3 gives "3 parked carts". Hyphenated error keys need their quotes.
 */
export const switcher: typeof turkish = {
  label: 'Switch restaurant',
  add: 'Add restaurant',
  addTitle: 'New restaurant',
  name: 'Restaurant name',
  phone: 'Phone',
  address: 'Address',
  optional: 'Optional',
  create: 'Create restaurant',
  losesParked_one: '{{count}} parked cart will be lost. Switch anyway?',
  losesParked_other: '{{count}} parked carts will be lost. Switch anyway?',
  created: '{{name}} added',
  error: {
    'no-session': 'Session ended, sign in again.',
    'pending-sync': 'This till has unsent orders; let them go out first.',
    network: 'Server unreachable.',
    'not-member': 'You have no access to this restaurant.',
    server: 'Could not switch restaurant.',
  },
};
