import type { printStatus as turkish } from '../tr/printStatus';

export const printStatus: typeof turkish = {
  done: 'Printed',
  failed: 'Failed',
  pending: 'Pending',
  printing: 'Printing',
};
