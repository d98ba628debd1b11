/**
 * Turkish column headings for the menu tables, covering products and options.
 */
export const col = {
  active: 'Aktif',
  delta: 'Fiyat farkı',
  modifier: 'Seçenek',
  onSale: 'Satışta',
  price: 'Fiyat',
  product: 'Ürün',
};
