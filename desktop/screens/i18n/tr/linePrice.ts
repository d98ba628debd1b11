export const linePrice = {
  hint: 'Bu satır için birim fiyat. Menü fiyatı: {{menu}}. Seçenek farkları ayrıca eklenir.',
  portion: 'Porsiyon',
  resetToMenu: 'Menü fiyatına dön',
  title: 'Ürün Fiyatı Düzelt',
  unitPrice: 'Birim fiyat',
};
