import type { channel as turkish } from '../tr/channel';

export const channel: typeof turkish = {
  FUUDY: 'Fuudy',
  GETIR: 'Getir',
  MIGROS: 'Migros Yemek',
  PHONE: 'Phone',
  TABLE: 'Table',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  TRENDYOL: 'Trendyol',
  WALK_IN: 'Walk-in',
  WHATSAPP: 'WhatsApp',
  YEMEKSEPETI: 'Yemeksepeti',
};
