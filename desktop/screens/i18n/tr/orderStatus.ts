export const orderStatus = {
  NEW: 'Yeni',
  ACCEPTED: 'Onaylandı',
  PREPARING: 'Hazırlanıyor',
  READY: 'Hazır',
  ON_THE_WAY: 'Yolda',
  DELIVERED: 'Teslim Edildi',
  COMPLETED: 'Tamamlandı',
  CANCELLED: 'İptal Edildi',
  REJECTED: 'Reddedildi',
};
