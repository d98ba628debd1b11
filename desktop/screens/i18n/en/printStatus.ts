/*
 * English labels for four print states, keyed exactly as in the Turkish object.
 */
import type { printStatus as turkish } from '../tr/printStatus';

export const printStatus: typeof turkish = {
  pending: 'Pending',
  printing: 'Printing',
  done: 'Printed',
  failed: 'Failed',
};
