/**
 * Turkish field labels for the menu forms; absolutePrice is a portion's full price, whereas
 * priceDelta is a difference and may be negative.
 */
export const form = {
  absolutePrice: 'Fiyat (porsiyon seçilince geçerli tam fiyat)',
  active: 'Aktif',
  imageUpload: 'Resim yükle',
  imageUploading: 'Yükleniyor…',
  imageUrl: 'Görsel adresi',
  imageUrlPlaceholder: 'https://... (boş bırakılırsa harf gösterilir)',
  maxSelect: 'En Çok Seçim',
  minSelect: 'En Az Seçim',
  name: 'Ad',
  price: 'Fiyat',
  priceDelta: 'Fiyat Farkı (eksi olabilir)',
  sortOrder: 'Sıra',
};
