/*
 * Creates order links for a phone number and keeps them in a list per restaurant, each valid for
 * seven days from its creation.
 */
import { randomBytes } from 'node:crypto';
import { newId } from '@shared/domain/ids/new-id';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

const VALID_MS = 7 * 86_400_000;

type OrderLink = { linkId: string; phone: string; code: string; url: string; expiresAt: string };

export const orderLinks = perRestaurant((): OrderLink[] => []);

// Whoever holds it orders in this customer's name.
export function newOrderLink(restaurant: Restaurant, phone: string): OrderLink {
  // Twelve random bytes give 16 base64url characters, which fit into a URL without padding or
  // escaping.
  const code = randomBytes(12).toString('base64url');
  const link = {
    linkId: newId(),
    phone,
    code,
    url: `https://siparis.example/${code}`,
    expiresAt: new Date(Date.now() + VALID_MS).toISOString(),
  };
  orderLinks(restaurant).push(link);
  return link;
}
