/**
 * Turkish labels for payment groups in reports, keyed by group code.
 */
export const paymentGroup = {
  CARD: 'Kredi/Banka Kartı',
  CARI: 'Cari (Veresiye)',
  CASH: 'Nakit',
  MEAL_CARD: 'Yemek Kartı',
  ONLINE: 'Online Ödeme',
  OTHER: 'Diğer',
};
