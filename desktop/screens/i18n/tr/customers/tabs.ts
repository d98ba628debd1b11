/**
 * Names the tabs of the customer screens.
 */
export const tabs = {
  addresses: 'Adresler',
  all: 'Tüm Liste',
  deleted: 'Silinen Kullanıcı',
  history: 'Siparişler',
  info: 'Bilgiler',
  missed: 'Kaçan Çağrılar',
  reports: 'Raporlar',
};
