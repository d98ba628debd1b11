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

export const practiceAccounts = (restaurant: DataRestaurant, now: number): PlatformAccountDto[] =>
  STOREFRONTS[restaurant].map(({ platform, label, isOff = false }, index) => ({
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
  }));
