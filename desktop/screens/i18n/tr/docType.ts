export const docType = {
  delivery_slip: 'Kurye Fişi',
  kitchen: 'Mutfak bileti',
  receipt: 'Adisyon',
  report: 'Z Raporu',
  test: 'Test Fişi',
};
