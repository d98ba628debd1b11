/**
 * Turkish texts for the incoming-call list, including fallbacks for hidden numbers and unknown
 * callers.
 */
export const calls = {
  title: 'Gelen Aramalar',
  hint: 'CallerID uygulamasından düşen gelen aramalar',
  maskedNumber: 'Gizli / aracı numara',
  noCustomer: 'Kayıtlı müşteri yok',
  orderCount: '{{count}} geçmiş sipariş',
  empty: 'Henüz arama yok',
};
