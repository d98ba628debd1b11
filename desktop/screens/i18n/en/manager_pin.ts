/*
 * English messages for a manager PIN that is wrong, tried too often or not set.
 */
import type { manager_pin as turkish } from '../tr/manager_pin';

export const manager_pin: typeof turkish = {
  invalid: 'Wrong PIN.',
  too_many_attempts: 'Too many tries.',
  not_set: 'No manager PIN is set.',
};
