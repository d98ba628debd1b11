/**
 * Turkish texts for option groups; rule with 1 and 3 reads "en az 1, en çok 3".
 */
export const groups = {
  delete: 'Grubu sil',
  edit: 'Grubu Düzenle',
  empty: 'Henüz seçenek grubu yok',
  new: 'Yeni Grup',
  pick: 'Soldan bir seçenek grubu seçin',
  rule: 'en az {{min}}, en çok {{max}}',
  title: 'Seçenek Grupları',
};
