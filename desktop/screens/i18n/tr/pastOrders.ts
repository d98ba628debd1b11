export const pastOrders = {
  channel: 'Platform',
  payment: 'Ödeme Yöntemi',
  platformCourier: 'Platform kuryesi',
  rangeBlocked: 'Aralık düzeltilene kadar liste yenilenmedi',
  searchPlaceholder: 'Müşteri Ara',
  source: { delivery: 'Siparişler', label: 'Kaynak', table: 'Masa Siparişleri' },
  table: {
    createdAt: 'Oluşturulma',
    paid: 'Ödeme alındı',
    status: 'Masa Durumu',
    table: 'Masa',
    unknown: 'Masa yok',
    voided: 'Masa silindi',
  },
};
