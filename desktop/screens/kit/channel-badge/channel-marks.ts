/*
 * Maps each order channel to what its badge shows. Platform images are drawn once, as data URLs,
 * when the module loads. The record is keyed by the channel type, so a new channel does not
 * compile until it has an entry here.
 */
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';
import { type LucideIcon, MessageCircle, Phone, Store, Utensils } from 'lucide-react';
import {
  fuudyMark,
  getirMark,
  migrosMark,
  platformMark,
  tiklaGelsinMark,
  trendyolMark,
  yemeksepetiMark,
} from './platform-mark';

// A platform has its colour and its sign, every other channel a glyph.
type ChannelMark = { glyph?: LucideIcon; color?: string; image?: string };

/**
 * The letters come before the shape here and after it in platformMark. Both are strings, so the
 * compiler would not notice a swap.
 */
const platform = (color: string, wordmark: string, shape: string): ChannelMark => ({
  color,
  image: platformMark(shape, wordmark),
});

export const CHANNEL_MARKS: Record<OrderChannel, ChannelMark> = {
  PHONE: { glyph: Phone },
  WALK_IN: { glyph: Store },
  TABLE: { glyph: Utensils },
  WHATSAPP: { glyph: MessageCircle },
  TRENDYOL: platform('#F27A1A', 'TY', trendyolMark),
  YEMEKSEPETI: platform('#FA0050', 'YS', yemeksepetiMark),
  GETIR: platform('#5D3EBC', 'GY', getirMark),
  MIGROS: platform('#FF7C00', 'MY', migrosMark),
  TIKLA_GELSIN: platform('#E30613', 'TG', tiklaGelsinMark),
  FUUDY: platform('#C9962B', 'FU', fuudyMark),
};
