/**
 * Turkish texts for the past orders screen, which switches between delivery and table orders.
 * rangeBlocked explains that the old list stays until the date range is corrected.
 */
export const pastOrders = {
  source: {
    label: 'Kaynak',
    delivery: 'Siparişler',
    table: 'Masa Siparişleri',
  },
  searchPlaceholder: 'Müşteri Ara',
  payment: 'Ödeme Yöntemi',
  channel: 'Platform',
  rangeBlocked: 'Aralık düzeltilene kadar liste yenilenmedi',
  platformCourier: 'Platform kuryesi',
  table: {
    createdAt: 'Oluşturulma',
    table: 'Masa',
    status: 'Masa Durumu',
    paid: 'Ödeme alındı',
    voided: 'Masa silindi',
    unknown: 'Masa yok',
  },
};
