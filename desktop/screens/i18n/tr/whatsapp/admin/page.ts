/**
 * Turkish texts for the order page. The notes say what a missing setting closes, while the reasons
 * are short labels for such causes.
 */
export const page = {
  available: 'Açık',
  delivery: 'Paket servis',
  pickup: 'Gelip alma',
  title: 'Sipariş Sayfası',
  note: {
    deliveryNoPayment: 'Açık ödeme yöntemi yok — paket servis kapalı.',
    noFulfilment: 'Paket servis ve gel-al kapalı — sipariş alınmıyor.',
    pickupOnly: 'Dükkân konumu yok — paket servis kapalı.',
  },
  reason: {
    noAddressSearch: 'Dükkân konumu yok',
    noPayment: 'Ödeme yöntemi yok',
    switchedOff: 'Kapalı',
  },
};
