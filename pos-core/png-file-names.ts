/*
 * Builds names for downloaded PNG files from a fixed beginning and the folded name of a restaurant
 * or table, with a general word where nothing is left of that name.
 */
import { foldTr } from '@shared/domain/text/fold-tr';

const ADVERT_NAMES = {
  qr: 'whatsapp-qr',
  brochure: 'whatsapp-brosur-a5',
  banner: 'whatsapp-banner',
} as const;

export type AdvertKind = keyof typeof ADVERT_NAMES;

const RESTAURANT_PART_MAX = 40;

const slugOf = (name: string) => foldTr(name).replaceAll(' ', '-');

// "Lezzet Durağı" → "whatsapp-qr-lezzet-duragi.png"
export function pngFileName(kind: AdvertKind, restaurantName: string | null): string {
  // Cut first, then trimmed, because the cut can fall right behind a word.
  const restaurant = slugOf(restaurantName ?? '')
    .slice(0, RESTAURANT_PART_MAX)
    .replace(/-$/, '');
  // An empty text needs the general word too, so ?? would not do.
  return `${ADVERT_NAMES[kind]}-${restaurant || 'restoran'}.png`;
}

// "Bahçe 12" → "masa-qr-bahce-12.png"
export const tableQrFileName = (tableName: string) => `masa-qr-${slugOf(tableName) || 'masa'}.png`;
