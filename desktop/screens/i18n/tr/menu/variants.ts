/**
 * Turkish portion texts; with no portions, the product's own price applies.
 */
export const variants = {
  add: 'Porsiyon',
  edit: 'Porsiyonu Düzenle',
  empty: 'Porsiyon yok — ürünün kendi fiyatı geçerli',
  new: 'Yeni Porsiyon',
  title: 'Porsiyonlar',
};
