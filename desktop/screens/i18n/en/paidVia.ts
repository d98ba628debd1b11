/*
 * English names, by code, for how something was paid.
 */
import type { paidVia as turkish } from '../tr/paidVia';

export const paidVia: typeof turkish = {
  BANK: 'IBAN / Transfer',
  CARD: 'Card',
  CASH: 'Cash',
};
