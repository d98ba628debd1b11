/**
 * Turkish texts for the connection: online, offline, being checked, no internet.
 */
export const status = {
  online: 'Çevrimiçi',
  offline: 'Çevrimdışı',
  checking: 'Bağlantı kontrol ediliyor…',
  noInternet: 'İnternet bağlantısı yok',
};
