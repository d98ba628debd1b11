/*
 * Builds the Turkish text tree for menu management, covering products, portions, option groups and
 * price rules. General labels, warnings and refusals are written here, and the larger sections are
 * imported and attached under their own names.
 */
import { categories } from './menu/categories';
import { col } from './menu/col';
import { form } from './menu/form';
import { groups } from './menu/groups';
import { pricing } from './menu/pricing';
import { products } from './menu/products';
import { variants } from './menu/variants';

/**
 * lastModifierWarning covers removing a group's final active option, while neededModifierWarning
 * covers falling below the group's minimum: with {{min}} 2 and one active option left, products
 * carrying the group can no longer be ordered. soldOut and stockOut stay separate so that running
 * out of stock can be told apart from the plain sold-out label.
 */
export const menu = {
  activeFor: '{{name}} aktif',
  category_in_use: 'Kategoride ürünler var — önce ürünleri silin veya taşıyın',
  deleteConfirm: '"{{name}}" silinsin mi?',
  in_use: 'Bu kayıt geçmiş siparişlerde kullanılmış — silinemez, pasif yapın',
  inactive: 'Pasif',
  lastModifierWarning:
    '"{{group}}" grubunun SON aktif seçeneği kaldırılıyor — bu grubu taşıyan ürünler sipariş edilemez olur. Devam edilsin mi?',
  neededModifierWarning:
    '"{{group}}" grubundan en az {{min}} seçilmeli, o kadar aktif seçenek kalmıyor — bu grubu taşıyan ürünler sipariş edilemez olur. Devam edilsin mi?',
  not_found: 'Kayıt bulunamadı — menüyü yenileyin',
  onSaleFor: '{{name}} satışta',
  price_locked: 'Bu şubede menü fiyatlarını yalnızca sahibi değiştirebilir.',
  reorder: 'Sırala',
  search: 'Ürün ara',
  searchEmpty: 'Eşleşen ürün yok',
  searchTitle: '“{{query}}” araması',
  select_rule: 'En az seçim, en çok seçimden büyük olamaz',
  soldOut: 'Bitti',
  stockOut: 'Tükendi (stok)',
  title: 'Menü Yönetimi',
  unavailable: 'Menü yüklenemedi — sunucu bağlantısını kontrol edin',
  attach: {
    edit: 'Düzenle',
    none: 'Bağlı seçenek grubu yok',
    title: '{{name}} — seçenek grupları',
  },
  categories,
  col,
  form,
  groups,
  modifiers: {
    edit: 'Seçeneği Düzenle',
    empty: 'Bu grupta seçenek yok',
    new: 'Yeni Seçenek',
  },
  pricing,
  products,
  tabs: {
    groups: 'Seçenek Grupları',
    pricing: 'Fiyat Kuralları',
    products: 'Ürünler',
  },
  variants,
};
