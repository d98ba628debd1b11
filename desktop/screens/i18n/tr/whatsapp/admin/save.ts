/**
 * Turkish texts for saving or dropping changes, and the states between.
 */
export const save = {
  dirty: 'Kaydedilmemiş değişiklikler var',
  discard: 'Vazgeç',
  save: 'Kaydet',
  saved: 'Kaydedildi',
  saving: 'Kaydediliyor…',
};
