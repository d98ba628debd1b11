/**
 * Turkish names of the report tabs; they are separate from the headings inside each report, so
 * renames may touch both.
 */
export const tab = {
  branches: 'Şubeler',
  cancellations: 'İptaller',
  courier: 'Kurye',
  daySummary: 'Genel Özet',
  deliveryHeat: 'Isı Haritası',
  hourly: 'Saatlik',
  payments: 'Ödeme Raporları',
  phone: 'Telefon Siparişleri',
  platform: 'Platform Raporları',
  products: 'Ürünler',
  tables: 'Masa Raporları',
  zReport: 'Z Raporu',
};
