export const menu = {
  activeFor: '{{name}} aktif',
  attach: {
    none: 'Bağlı seçenek grubu yok',
    title: '{{name}} — seçenek grupları',
  },
  categories: {
    empty: 'Henüz kategori yok',
  },
  category_in_use: 'Kategoride ürünler var — önce ürünleri silin veya taşıyın',
  deleteConfirm: '"{{name}}" silinsin mi?',
  form: {
    absolutePrice: 'Fiyat (porsiyon seçilince geçerli tam fiyat)',
    imageUploading: 'Yükleniyor…',
    priceDelta: 'Fiyat Farkı (eksi olabilir)',
  },
  groups: {
    empty: 'Henüz seçenek grubu yok',
    pick: 'Soldan bir seçenek grubu seçin',
    rule: 'en az {{min}}, en çok {{max}}',
  },
  in_use: 'Bu kayıt geçmiş siparişlerde kullanılmış — silinemez, pasif yapın',
  lastModifierWarning:
    '"{{group}}" grubunun SON aktif seçeneği kaldırılıyor — bu grubu taşıyan ürünler sipariş edilemez olur. Devam edilsin mi?',
  modifiers: {
    empty: 'Bu grupta seçenek yok',
  },
  not_found: 'Kayıt bulunamadı — menüyü yenileyin',
  onSaleFor: '{{name}} satışta',
  price_locked: 'Bu şubede menü fiyatlarını yalnızca sahibi değiştirebilir.',
  pricing: {
    deleteConfirm: '“{{name}}” kuralı silinsin mi?',
    empty: 'Henüz fiyat kuralı yok',
    hint: 'Seçili gün ve saatte kategori ya da ürünlere indirim / sabit fiyat; platform siparişine uygulanmaz.',
    invalid: 'Kural eksik: ad, en az bir gün, kapsam ve kanal gerekir.',
    percentOff: '%{{pct}} indirim',
    windowHint: 'Bitiş başlangıçtan erkense gece yarısını aşar; ikisi aynıysa tüm gün.',
  },
  products: {
    empty: 'Bu kategoride ürün yok',
  },
  search: 'Ürün ara',
  searchEmpty: 'Eşleşen ürün yok',
  searchTitle: '“{{query}}” araması',
  select_rule: 'En az seçim, en çok seçimden büyük olamaz',
  soldOut: 'Bitti',
  stockOut: 'Tükendi (stok)',
  tabs: {
    groups: 'Seçenek Grupları',
    pricing: 'Fiyat Kuralları',
    products: 'Ürünler',
  },
  title: 'Menü Yönetimi',
  unavailable: 'Menü yüklenemedi — sunucu bağlantısını kontrol edin',
  variants: {
    empty: 'Porsiyon yok — ürünün kendi fiyatı geçerli',
  },
};
