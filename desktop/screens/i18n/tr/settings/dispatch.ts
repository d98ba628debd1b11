/**
 * Turkish texts for courier dispatch and automatic assignment. autoAssignHint spells out the
 * conditions: the order is a delivery, is READY, has no courier yet and is not carried by the
 * platform's courier. With nobody on shift it waits in the pool. Leaving the restaurant
 * coordinates empty centres the map on the couriers instead.
 */
export const dispatch = {
  title: 'Kurye Sevk (Harita ve Otomatik Atama)',
  autoAssign: 'Otomatik Kurye Atama',
  autoAssignHint:
    'Açıkken, READY (hazır) olan her PAKET SERVİS siparişi — henüz atanmamışsa ve platform kuryesiyle gönderilmiyorsa — vardiyadaki en az yüklü / en uzun boşta kuryeye otomatik atanır. Otomatik atanmayan durumlar: vardiyada kurye yoksa sipariş havuzda bekler; gel-al, tezgâh ve platform kuryeli (Trendyol/Getir…) siparişler atanmaz.',
  method: 'Atama Yöntemi',
  methodLeastLoaded: 'Yoğunluğa göre (en az yüklü)',
  methodNearest: 'Yakınlığa göre (en yakın)',
  methodTour: 'Tur uygunluğu',
  maxPerCourier: 'Kurye başına en çok paket',
  unlimited: 'Sınırsız',
  maxExtra: 'En çok ek süre',
  off: 'Kapalı',
  groupSameDirection: 'Aynı yönü grupla',
  logAssignments: 'Atamaları günlüğe yaz',
  ownerOnly: 'Bu ayarı yalnızca işletme sahibi değiştirebilir.',
  restaurantLat: 'Restoran Enlemi (Lat)',
  restaurantLng: 'Restoran Boylamı (Lng)',
  restaurantHint:
    'Sevk haritasındaki restoran işaretini ve başlangıç merkezini belirler. Boş bırakılırsa harita kuryelerin konumuna göre ortalanır.',
};
