/**
 * Turkish texts for the payments report; usageMeta adds no percent sign, so {{pct}} must arrive
 * formatted, for example "%40".
 */
export const payments = {
  amount: 'Tutar',
  brand: 'Marka',
  collectionCount: 'Tahsilat Adedi',
  count: 'Tahsilat Adedi',
  group: 'Ödeme Yöntemi',
  total: 'Toplam Tahsilat',
  usage: 'Kullanım Oranı',
  usageMeta: '{{pct}} · {{count}} tahsilat',
  section: {
    mealCard: 'Yemek Kartı Markaları',
    ranking: 'Ödeme Yöntemi Sıralaması',
    totals: 'Tahsilat Toplamları',
  },
};
