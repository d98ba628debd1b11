/**
 * Turkish texts for whether the restaurant is open, with {{when}} for the next change.
 */
export const open = {
  closedNoOpening: 'Kapalı · açık gün yok',
  closedUntil: 'Kapalı · açılış {{when}}',
  open: 'Açık',
  openUntil: 'Açık · kapanış {{when}}',
  switchOff: 'Restoran Durumu kapalı',
  switchOffLong: 'Restoran Durumu kapalı — hızlı çubuktan açın',
};
