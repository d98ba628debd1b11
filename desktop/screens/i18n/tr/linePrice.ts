/**
 * Turkish texts for overriding one order line's unit price, excluding option surcharges.
 */
export const linePrice = {
  title: 'Ürün Fiyatı Düzelt',
  hint: 'Bu satır için birim fiyat. Menü fiyatı: {{menu}}. Seçenek farkları ayrıca eklenir.',
  unitPrice: 'Birim fiyat',
  resetToMenu: 'Menü fiyatına dön',
  portion: 'Porsiyon',
};
