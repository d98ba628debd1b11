/*
 * English names for payment groups, looked up by upper-case codes that must stay untranslated.
 */
import type { paymentGroup as turkish } from '../../tr/reports/paymentGroup';

export const paymentGroup: typeof turkish = {
  CARD: 'Credit/Debit Card',
  CARI: 'Account (Credit)',
  CASH: 'Cash',
  MEAL_CARD: 'Meal Card',
  ONLINE: 'Online Payment',
  OTHER: 'Other',
};
