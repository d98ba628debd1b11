/*
 * Builds the platform accounts of the practice restaurants from two fixed tables, one for
 * storefronts that already sell and one for those newly connected. accountsOf derives both ids of
 * an account from its place in the tables, so moving a row changes the ids.
 */
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { type DataRestaurant, dataId } from '../data/ids';

type Storefront = { platform: Platform; label: string; isOff?: boolean };

// One kitchen sells its wraps under a second brand.
const STOREFRONTS: Record<DataRestaurant, Storefront[]> = {
  1: [
    { platform: 'TRENDYOL', label: 'Çınar Kebap' },
    { platform: 'YEMEKSEPETI', label: 'Çınar Kebap' },
    { platform: 'YEMEKSEPETI', label: 'Dürümcü Çınar' },
    { platform: 'GETIR', label: 'Çınar Kebap' },
    { platform: 'MIGROS', label: 'Çınar Kebap', isOff: true },
  ],
  2: [{ platform: 'TRENDYOL', label: 'Çınar Kebap Moda' }],
};

// Connected today, so they have sold nothing yet.
const NEW_STOREFRONTS: Record<DataRestaurant, Storefront[]> = {
  1: [
    { platform: 'TIKLA_GELSIN', label: 'Çınar Kebap' },
    { platform: 'FUUDY', label: 'Çınar Kebap' },
  ],
  2: [],
};

export const practiceAccounts = (restaurant: DataRestaurant, now: number) =>
  accountsOf(restaurant, STOREFRONTS[restaurant], 0, now);

/**
 * The numbering goes on where the first table ends. Restaurant 1 has five rows there, so its first
 * new storefront gets index 5, account number 6 and external id 704115.
 */
export const newPracticeAccounts = (restaurant: DataRestaurant, now: number) =>
  accountsOf(restaurant, NEW_STOREFRONTS[restaurant], STOREFRONTS[restaurant].length, now);

const accountsOf = (
  restaurant: DataRestaurant,
  storefronts: readonly Storefront[],
  before: number,
  now: number,
): PlatformAccountDto[] =>
  storefronts.map(({ platform, label, isOff = false }, place) => {
    // The external id leaves ten places per restaurant: index 10 of restaurant 1 would give
    // 704120, which is already the first of restaurant 2.
    const index = before + place;
    // An account that is off carries a refused sign-in from 24 hours before now, while the others
    // have no error.
    return {
      id: dataId(restaurant, 'platformAccount', index + 1),
      platform,
      label,
      active: !isOff,
      autoAccept: false,
      externalRestaurantId: String(704_100 + restaurant * 10 + index),
      hasCredentials: true,
      lastSyncAt: new Date(now - 60_000).toISOString(),
      lastErrorAt: isOff ? new Date(now - 86_400_000).toISOString() : null,
      lastError: isOff ? 'HTTP 401' : null,
    };
  });
