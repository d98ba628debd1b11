export const channel = {
  PHONE: 'Telefon',
  WALK_IN: 'Tezgah',
  TABLE: 'Masa',
  TRENDYOL: 'Trendyol',
  YEMEKSEPETI: 'Yemeksepeti',
  GETIR: 'Getir',
  MIGROS: 'Migros Yemek',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  FUUDY: 'Fuudy',
  WHATSAPP: 'WhatsApp',
};
