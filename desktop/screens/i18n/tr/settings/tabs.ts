/**
 * Turkish names of the settings tabs, one for each key.
 */
export const tabs = {
  general: 'Genel',
  printer: 'Fiş / Yazıcı',
  callerId: 'Telefon Siparişi',
  dispatch: 'Kurye Sevk',
  payments: 'Ödeme Yöntemleri',
  orders: 'Siparişler',
  staff: 'Personel',
  device: 'Bu Cihaz',
};
