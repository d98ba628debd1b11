/*
 * Turns the restaurant of a menu snapshot into the header, footer and contact lines of its
 * receipts. Blank rows are dropped, and a phone or address that is blank after trimming leaves its
 * key out altogether.
 */
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';

// How the restaurant signs its paper. Its name is the first header line.
export type ReceiptIdentity = {
  headerLines: string[];
  footerLines?: string[];
  restaurantPhone?: string;
  restaurantAddress?: string;
};

type Restaurant = Pick<
  MenuSnapshot['restaurant'],
  'name' | 'receiptHeader' | 'receiptFooter' | 'phone' | 'address'
>;

export function receiptIdentity(restaurant: Restaurant | null | undefined): ReceiptIdentity {
  if (!restaurant) return { headerLines: [], footerLines: [] };
  const phone = restaurant.phone?.trim();
  const address = restaurant.address?.trim();
  return {
    headerLines: [restaurant.name, ...splitLines(restaurant.receiptHeader)],
    footerLines: splitLines(restaurant.receiptFooter),
    ...(phone && { restaurantPhone: phone }),
    ...(address && { restaurantAddress: address }),
  };
}

/**
 * A blank row gives an empty array, which flatMap drops: ' a \r\n\r\nb' becomes ['a', 'b'].
 */
const splitLines = (text: string) => text.split(/\r?\n/).flatMap((line) => line.trim() || []);
