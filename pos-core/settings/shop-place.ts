/*
 * Turns the stored columns of the shop into a pin, tells whether an edited place differs from
 * them, and builds the patch that would store it.
 */
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';

type StoredShop = Pick<
  RestaurantSettingsDto,
  'shopAddress' | 'shopLat' | 'shopLng' | 'shopCity' | 'shopDistrict'
>;

export type ShopPin = MapPoint & { city: string | null; district: string | null };
export type ShopPlace = { address: string; pin: ShopPin | null };

// A computer knows a place once both of its coordinates are set.
export function pointOf(lat: number | null, lng: number | null): MapPoint | null {
  // Only null means unset: 0 is a real coordinate and must pass.
  return lat === null || lng === null ? null : { lat, lng };
}

export function storedPin({ shopLat, shopLng, shopCity, shopDistrict }: StoredShop): ShopPin | null {
  const point = pointOf(shopLat, shopLng);
  // With either coordinate missing there is no pin, even if a city is stored.
  return point && { ...point, city: shopCity, district: shopDistrict };
}

export function isShopPlaceChanged(stored: StoredShop, { address, pin }: ShopPlace): boolean {
  if (address.trim() !== (stored.shopAddress ?? '')) return true;
  // A missing pin is no change by itself, and neither is another city or district at the same
  // coordinates.
  return pin !== null && (pin.lat !== stored.shopLat || pin.lng !== stored.shopLng);
}

// An emptied address beside a pin leaves the stored one as it was.
export function shopPlacePatch({ address, pin }: ShopPlace): Partial<StoredShop> {
  const shopAddress = address.trim();
  if (!shopAddress && !pin) {
    return { shopAddress: null, shopLat: null, shopLng: null, shopCity: null, shopDistrict: null };
  }
  // Spreading an empty string or null adds no keys, so an address without a pin yields shopAddress
  // alone and no coordinates.
  return {
    ...(shopAddress && { shopAddress }),
    ...(pin && { shopLat: pin.lat, shopLng: pin.lng, shopCity: pin.city, shopDistrict: pin.district }),
  };
}
