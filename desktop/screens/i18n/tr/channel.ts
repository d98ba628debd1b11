export const channel = {
  FUUDY: 'Fuudy',
  GETIR: 'Getir',
  MIGROS: 'Migros Yemek',
  PHONE: 'Telefon',
  TABLE: 'Masa',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  TRENDYOL: 'Trendyol',
  WALK_IN: 'Tezgah',
  WHATSAPP: 'WhatsApp',
  YEMEKSEPETI: 'Yemeksepeti',
};
