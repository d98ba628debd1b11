/*
 * English message for data refused by the server's validation.
 */
import type { validation as turkish } from '../tr/validation';

export const validation: typeof turkish = {
  failed: 'The submitted data failed server validation — check the fields',
};
