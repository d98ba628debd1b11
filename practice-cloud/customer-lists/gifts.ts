import type { WinbackCampaignGift } from '@shared/records/winback/winback-campaigns';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

export type Gift = WinbackCampaignGift & {
  customerId: string;
  name: string;
  expiresAt: string;
  // The order that it went to.
  orderId: string | null;
};

// What customers may use with their next online order, from lists and campaigns alike.
export const gifts = perRestaurant((): Gift[] => []);

const MS_PER_DAY = 86_400_000;

// Null: the customer still holds one of that name.
export function grantGift(
  restaurant: Restaurant,
  customerId: string,
  name: string,
  gift: WinbackCampaignGift,
): Gift | null {
  const now = Date.now();
  const held = gifts(restaurant);
  const holdsOne = held.some(
    (each) =>
      each.customerId === customerId &&
      each.name === name &&
      each.orderId === null &&
      Date.parse(each.expiresAt) > now,
  );
  if (holdsOne) return null;
  const expiresAt = new Date(now + gift.validDays * MS_PER_DAY).toISOString();
  const granted = { ...gift, customerId, name, expiresAt, orderId: null };
  held.push(granted);
  return granted;
}
