/**
 * Turkish texts for the list of ready-made order notes. The limits of 60 characters and 20 notes
 * are plain words here, so they must change along with the limits in force.
 */
export const quickNotes = {
  title: 'Sipariş Hızlı Notlar',
  placeholder: 'Yeni not (ör. Acısız)',
  add: 'Ekle',
  empty: 'Hazır not yok',
  removeAria: '{{name}} notunu sil',
  removeTitle: 'Hazır notu sil',
  removeMessage: '“{{name}}” hazır notlardan silinsin mi?',
  removeConfirm: 'Sil',
  errors: {
    empty: 'Not boş olamaz',
    tooLong: 'Not en fazla 60 karakter',
    duplicate: 'Bu not zaten listede',
    full: 'En fazla 20 not eklenebilir',
  },
  ownerOnly: 'Hazır notları yalnızca restoran sahibi değiştirebilir',
};
