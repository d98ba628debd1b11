/**
 * Turkish names for printed documents, keyed by document type code.
 */
export const docType = {
  test: 'Test Fişi',
  receipt: 'Adisyon',
  delivery_slip: 'Kurye Fişi',
  report: 'Z Raporu',
  kitchen: 'Mutfak bileti',
};
