export const status = {
  checking: 'Bağlantı kontrol ediliyor…',
  noInternet: 'İnternet bağlantısı yok',
  offline: 'Çevrimdışı',
  online: 'Çevrimiçi',
};
