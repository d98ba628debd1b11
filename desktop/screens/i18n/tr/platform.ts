/**
 * Turkish display names for delivery platforms; the keys are platform codes.
 */
export const platform = {
  TRENDYOL: 'Trendyol',
  YEMEKSEPETI: 'Yemeksepeti',
  GETIR: 'Getir',
  MIGROS: 'Migros Yemek',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  FUUDY: 'Fuudy',
};
