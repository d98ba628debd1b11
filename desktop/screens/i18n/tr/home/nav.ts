/**
 * Turkish labels for the main navigation, including the "coming soon" mark.
 */
export const nav = {
  label: 'Ana gezinme',
  orderScreen: 'Sipariş Ekranı',
  pastOrders: 'Geçmiş Siparişler',
  reports: 'Raporlar',
  courierDayEnd: 'Kurye Gün Sonu',
  accounting: 'Muhasebe',
  soon: 'Yakında',
};
