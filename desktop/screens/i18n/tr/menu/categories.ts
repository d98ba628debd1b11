/**
 * Turkish texts for the category list and its edit form.
 */
export const categories = {
  delete: 'Kategoriyi sil',
  edit: 'Kategoriyi Düzenle',
  empty: 'Henüz kategori yok',
  new: 'Yeni Kategori',
  title: 'Kategoriler',
};
