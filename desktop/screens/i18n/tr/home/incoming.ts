/**
 * Turkish texts for accepting or rejecting a new order; "#" is already in the text, so {{number}}
 * comes without it.
 */
export const incoming = {
  accept: 'Onayla',
  reject: 'Reddet',
  rejectTitle: 'Sipariş #{{number}} reddet',
  rejectReason: 'Red nedeni (zorunlu)',
  rejectConfirm: 'Siparişi Reddet',
  accepted: 'Sipariş #{{number}} onaylandı',
  rejected: 'Sipariş #{{number}} reddedildi',
  mute: 'Sustur',
};
