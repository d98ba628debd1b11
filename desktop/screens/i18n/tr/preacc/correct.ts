/**
 * Turkish texts for correcting an expense by replacement; after partial, both records exist until
 * the old one is deleted.
 */
export const correct = {
  done: 'Gider düzeltildi',
  note: "Kaydedince eski kayıt silinir, yenisi yazılır; Loglar'da ikisi de görünür.",
  partial: 'Yeni kayıt eklendi, eski kayıt silinemedi — eskisini silin',
  save: 'Düzeltmeyi kaydet ({{total}})',
  title: 'Gideri Düzelt',
};
