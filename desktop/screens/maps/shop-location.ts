import { apiRequest } from '@screens/base/api';
import { bridge } from '@screens/base/bridge';
import { readCloud } from '@screens/base/cloud-read';
import type { SessionUser } from '@shared/device/session';
import { accountRestaurantDtoSchema } from '@shared/records/accounts/account-restaurants';
import { mapsReverseDtoSchema } from '@shared/records/maps/map-search';
import * as z from 'zod';
import { loadMapsConfig } from './maps-config';

let attempted = false;

// A restaurant that its cloud has no place for yet gets the one that was set on this device for the dispatch map.
// True: saved.
export async function ensureShopLocation(role: SessionUser['role'] | null): Promise<boolean> {
  if (attempted || role !== 'OWNER') return false;
  attempted = true;
  return saveShopLocation().catch(() => false);
}

async function saveShopLocation(): Promise<boolean> {
  const { configured, shop } = await loadMapsConfig();
  if (!configured || shop) return false;
  const { restaurantLat: lat, restaurantLng: lng } = (await bridge.settings.get()).dispatch;
  if (lat === null || lng === null) return false;
  // It is the place of whichever restaurant this device was set up for.
  const restaurants = await readCloud('/auth/restaurants', z.array(accountRestaurantDtoSchema));
  if (restaurants.length !== 1) return false;
  const address = await readCloud(`/maps/reverse?lat=${lat}&lng=${lng}`, mapsReverseDtoSchema);
  const saved = await apiRequest('PATCH', '/restaurant/settings', {
    shopAddress: address.fullText,
    shopLat: lat,
    shopLng: lng,
    shopCity: address.city,
    shopDistrict: address.district,
  });
  if (!saved.ok) return false;
  await loadMapsConfig(true);
  return true;
}
