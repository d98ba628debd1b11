/**
 * Turkish texts for switching restaurants and opening a new one. Error keys with a hyphen, such as
 * 'not-member', need their quotes to be valid property names.
 */
export const switcher = {
  label: 'Restoran değiştir',
  add: 'Restoran Ekle',
  addTitle: 'Yeni Restoran',
  name: 'Restoran adı',
  phone: 'Telefon',
  address: 'Adres',
  optional: 'İsteğe bağlı',
  create: 'Restoranı Aç',
  created: '{{name}} eklendi',
  error: {
    'no-session': 'Oturum kapandı, yeniden giriş yapın.',
    'pending-sync': 'Bu kasada gönderilmemiş sipariş var; önce gönderilsin.',
    network: 'Sunucuya ulaşılamadı.',
    'not-member': 'Bu restorana erişiminiz yok.',
    server: 'Restoran değiştirilemedi.',
  },
};
