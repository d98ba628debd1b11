/**
 * Turkish texts for map settings, with separate title and intro wording for Google and Mapbox.
 * shopResolved shows what an address resolved to, for example "İstanbul / Kadıköy · 40.99, 29.03";
 * pinHint notes that filling the address from the pin needs the Geocoding API.
 */
export const maps = {
  title: 'Google Haritalar',
  titleMapbox: 'Harita (Mapbox)',
  introMapbox:
    'Adres arama, yol mesafesi ve kurye haritası Mapbox ile çalışır; hepsi dükkân adresini temel alır.',
  intro:
    'Adres arama, yol mesafesi ve kurye haritası Google Haritalar ile çalışır; hepsi dükkân adresini temel alır.',
  shopAddress: 'Dükkan Adresi',
  shopHint: 'Adresi yazıp listeden seçin; il ve ilçe otomatik dolar.',
  shopResolved: '{{city}} / {{district}} · {{lat}}, {{lng}}',
  save: 'Harita Ayarlarını Kaydet',
  saved: 'Harita ayarları kaydedildi',
  pinHint:
    'Haritada işareti sürükleyin veya bir noktaya dokunun; adres, il ve ilçe otomatik dolar. Geocoding API’nin açık olması gerekir.',
  pinLabel: 'Dükkan konumu haritası',
};
