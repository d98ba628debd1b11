export const maps = {
  address_not_found: 'Adres haritada bulunamadı; adresi listeden seçin.',
  daily_limit: 'Google Haritalar günlük sınırı doldu — yarın yeniden açılır',
  invalid_key: 'API anahtarı geçersiz',
  noShopLocation:
    "Dükkân konumu ayarlı değil — sonuçlar tüm Türkiye'den geliyor. Ayarlar → Harita'dan dükkân adresini girin.",
  no_route: 'Rota bulunamadı',
  permission_denied:
    'Google bu anahtara izin vermedi (403). Google Cloud’da Places API (New), Routes API ve Maps JavaScript API’yi etkinleştirin; anahtar kısıtlamalarını kontrol edin.',
  place_not_found: 'Adres bulunamadı',
  quota_exceeded: 'Google Haritalar kotası aşıldı',
  resolving: 'Konum alınıyor…',
  reverse_failed: 'Seçilen noktanın adresi alınamadı',
  script_failed: 'Google Haritalar yüklenemedi — anahtarı ve Maps JavaScript API’yi kontrol edin.',
  searchPlaceholder: 'Adres yazın, listeden seçin',
  upstream_failed: 'Google Haritalar yanıt vermedi',
};
