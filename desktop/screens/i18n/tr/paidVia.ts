/**
 * Turkish labels for how a payment was made, keyed by code.
 */
export const paidVia = {
  BANK: 'IBAN / Havale',
  CARD: 'Kart',
  CASH: 'Nakit',
};
