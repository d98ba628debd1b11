/**
 * Turkish labels for courier permissions; the two hide options last until pickup, and
 * allowPickupWithoutQr permits taking a parcel without scanning.
 */
export const courierPolicy = {
  title: 'Kurye Yetkileri',
  allowPickupWithoutQr: 'QR taratmadan paket al',
  hideAddressUntilPickup: 'Paket alınmadan adresi gösterme',
  hideAmount: 'Paket alınmadan tutarı gösterme',
  canCancel: 'Sipariş iptal yetkisi',
  canChangePayment: 'Ödeme yöntemi değiştirme yetkisi',
  paymentReminder: 'Teslimde ödeme yöntemi hatırlatması',
  allowTransfer: 'Kuryeler arası paket transferi',
};
