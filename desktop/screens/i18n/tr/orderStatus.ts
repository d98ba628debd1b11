export const orderStatus = {
  ACCEPTED: 'Onaylandı',
  CANCELLED: 'İptal Edildi',
  COMPLETED: 'Tamamlandı',
  DELIVERED: 'Teslim Edildi',
  NEW: 'Yeni',
  ON_THE_WAY: 'Yolda',
  PREPARING: 'Hazırlanıyor',
  READY: 'Hazır',
  REJECTED: 'Reddedildi',
};
