import type { WinbackCampaignGift } from '@shared/records/winback/winback-campaigns';
import { perRestaurant } from '../core/per-restaurant';

export type Gift = WinbackCampaignGift & {
  customerId: string;
  name: string;
  expiresAt: string;
  // The order that it went to.
  orderId: string | null;
};

// What customers may use with their next online order, from lists and campaigns alike.
export const gifts = perRestaurant((): Gift[] => []);
