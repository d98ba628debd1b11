/**
 * Turkish texts for the delivery heat map. Parcels saved without a location cannot be drawn, so
 * missing and missingHint account for them separately from located.
 */
export const deliveryHeat = {
  legend: 'Gösterge',
  located: 'Haritadaki paket',
  mapLabel: 'Teslimat ısı haritası',
  missing: 'Konumsuz paket',
  missingHint: 'Adresi konumsuz kaydedilen paketler haritaya giremez',
  orders: '{{count}} sipariş',
  top: 'En yoğun bölge',
  truncated: 'Yalnızca en yoğun bölgeler gösteriliyor',
  unit: 'sipariş / 250 m',
  zone: 'Bölge {{n}}',
  zones: 'Bölge',
  section: {
    map: 'Teslimat yoğunluğu',
    summary: 'Özet',
    zones: 'En yoğun bölgeler',
  },
};
