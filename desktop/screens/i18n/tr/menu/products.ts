/**
 * Turkish product list texts; both plural forms match because Turkish nouns stay singular after
 * numbers.
 */
export const products = {
  count_one: '{{count}} ürün',
  count_other: '{{count}} ürün',
  edit: 'Ürünü Düzenle',
  empty: 'Bu kategoride ürün yok',
  new: 'Yeni Ürün',
  title: 'Ürünler',
  variantCount_one: '{{count}} porsiyon',
  variantCount_other: '{{count}} porsiyon',
};
