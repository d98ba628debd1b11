/**
 * Turkish labels for expense categories; the uppercase keys are category codes, so only the values
 * are translated.
 */
export const expenseCategory = {
  COMMISSION: 'Komisyon',
  GIVEAWAY: 'İkram',
  OTHER: 'Diğer',
  PACKAGING: 'Ambalaj',
  PAYROLL: 'Personel',
  RAW_MATERIAL: 'Hammadde',
  RENT: 'Kira',
  SGK: 'SGK',
  STAFF_MEAL: 'Personel Yemeği',
  UTILITIES: 'Fatura',
  WASTE: 'Fire',
};
