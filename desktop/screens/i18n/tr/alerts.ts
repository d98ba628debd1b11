/**
 * Texts for alerts about platform orders, updates and late deliveries. The # before an order
 * number is part of the text, so `number` goes in without it: 42 gives "#42 gecikti".
 */
export const alerts = {
  incomingToast: 'Yeni platform siparişi: #{{number}}',
  cancelTitle: 'Sipariş #{{number}} PLATFORM TARAFINDAN İPTAL EDİLDİ',
  cancelBody: 'Bu sipariş platform tarafından iptal edildi — hazırlığı durdurun!',
  cancelReason: 'Neden',
  cancelDismiss: 'Anlaşıldı — Hazırlığı Durdur',
  updateReady: "Yeni sürüm {{version}} indi — Ayarlar › Genel › Güncelleme'den tek tuşla kurun",
  staff: {
    orderLate: '#{{number}} gecikti',
    orderNotDelivered: '#{{number}} hâlâ teslim edilmedi',
    courierOutside: '{{name}} bölge dışında · {{km}} km',
    courierBack: '{{name}} bölgeye döndü',
  },
};
