export const alerts = {
  cancelBody: 'Bu sipariş platform tarafından iptal edildi — hazırlığı durdurun!',
  cancelDismiss: 'Anlaşıldı — Hazırlığı Durdur',
  cancelReason: 'Neden',
  cancelTitle: 'Sipariş #{{number}} PLATFORM TARAFINDAN İPTAL EDİLDİ',
  incomingToast: 'Yeni platform siparişi: #{{number}}',
  staff: {
    courierBack: '{{name}} bölgeye döndü',
    courierOutside: '{{name}} bölge dışında · {{km}} km',
    orderLate: '#{{number}} gecikti',
    orderNotDelivered: '#{{number}} hâlâ teslim edilmedi',
  },
  updateReady: "Yeni sürüm {{version}} indi — Ayarlar › Genel › Güncelleme'den tek tuşla kurun",
};
