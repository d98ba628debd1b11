/**
 * Turkish texts for address search and map failures. The messages separate causes that need
 * different action: daily_limit says service returns tomorrow, quota_exceeded reports Google's
 * quota, and permission_denied lists the APIs to enable and the key restrictions to check. Screen
 * paths quoted in the text must follow any renaming of the settings tabs.
 */
export const maps = {
  searchPlaceholder: 'Adres yazın, listeden seçin',
  noShopLocation:
    "Dükkân konumu ayarlı değil — sonuçlar tüm Türkiye'den geliyor. Ayarlar → Harita'dan dükkân adresini girin.",
  resolving: 'Konum alınıyor…',
  not_configured: 'Google Haritalar anahtarı girilmemiş (Ayarlar › Kurye Sevk)',
  upstream_failed: 'Google Haritalar yanıt vermedi',
  shop_not_set: 'Dükkan adresi ayarlanmamış',
  place_not_found: 'Adres bulunamadı',
  no_route: 'Rota bulunamadı',
  permission_denied:
    'Google bu anahtara izin vermedi (403). Google Cloud’da Places API (New), Routes API ve Maps JavaScript API’yi etkinleştirin; anahtar kısıtlamalarını kontrol edin.',
  invalid_key: 'API anahtarı geçersiz',
  daily_limit: 'Google Haritalar günlük sınırı doldu — yarın yeniden açılır',
  quota_exceeded: 'Google Haritalar kotası aşıldı',
  script_failed: 'Google Haritalar yüklenemedi — anahtarı ve Maps JavaScript API’yi kontrol edin.',
  reverse_failed: 'Seçilen noktanın adresi alınamadı',
  address_not_found: 'Adres haritada bulunamadı; adresi listeden seçin.',
  incomplete: 'Harita tam yüklenemedi.',
};
