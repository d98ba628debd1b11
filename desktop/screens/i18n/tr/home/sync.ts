/**
 * Turkish texts for order synchronisation; queriedWithFailures needs both numbers, so 12 and 3
 * report 12 queried, 3 unreadable.
 */
export const sync = {
  title: 'Senkron',
  hint: 'Çevrimdışı alınan siparişlerin sunucuya eşitlenme durumu',
  clear: 'Tüm siparişler eşitlendi',
  queried: "{{count}} sipariş Trendyol'dan sorgulandı",
  queriedWithFailures: '{{count}} sipariş sorgulandı, {{failed}} tanesi okunamadı',
  queryFailed: 'Trendyol sorgulanamadı — bağlantıyı kontrol edin',
};
