/*
 * English names of the order channels, keyed by upper-case codes; platform brands keep their own
 * names.
 */
import type { channel as turkish } from '../tr/channel';

export const channel: typeof turkish = {
  PHONE: 'Phone',
  WALK_IN: 'Walk-in',
  TABLE: 'Table',
  TRENDYOL: 'Trendyol',
  YEMEKSEPETI: 'Yemeksepeti',
  GETIR: 'Getir',
  MIGROS: 'Migros Yemek',
  TIKLA_GELSIN: 'Tıkla Gelsin',
  FUUDY: 'Fuudy',
  WHATSAPP: 'WhatsApp',
};
