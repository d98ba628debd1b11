/*
 * Checks when ensureShopLocation gives the cloud the place kept on the device. A fake bridge
 * answers from a table of requests, and startWith varies the two answers that decide: the shop in
 * the maps config and the list of restaurants. What is patched is collected in saved.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { DeviceSettings } from '@shared/device/device-settings';
import { beforeEach, expect, test, vi } from 'vitest';
import { UNCONFIGURED } from './maps-config';

const device = { dispatch: { restaurantLat: 38.67, restaurantLng: 39.22 } } as DeviceSettings;
const address = { fullText: 'Çınar Sok. 4', city: 'Elazığ', district: null, lat: 38.67, lng: 39.22 };

// Each test is a start of the program.
let ensureShopLocation: typeof import('./shop-location')['ensureShopLocation'];
// The module remembers that it has tried. Without a fresh import, the first test's attempt would
// make every later call return false.
beforeEach(async () => {
  vi.resetModules();
  ({ ensureShopLocation } = await import('./shop-location'));
});

const restaurant = (id: string) => ({ id, name: 'Çınar', role: 'OWNER', current: id === 'kadıköy' });

function startWith(shop: object | null, restaurants = [restaurant('kadıköy')]) {
  const saved: unknown[] = [];
  const service = fakeBridge({
    'settings:get': () => device,
    'api:request': cloud({
      'GET /maps/config': { ...UNCONFIGURED, configured: true, shop },
      'GET /auth/restaurants': restaurants,
      'GET /maps/reverse?lat=38.67&lng=39.22': address,
      'PATCH /restaurant/settings': (changes) => {
        saved.push(changes);
        return { ok: true, status: 200, body: null };
      },
    }),
  });
  return { saved, service };
}

test('an owner whose cloud knows no shop gives it the place that this device knows, once', async () => {
  const { saved } = startWith(null);
  // A role other than owner is turned away before the attempt is counted, so the owner's call
  // after it still saves. The third call is stopped by the count.
  expect(await ensureShopLocation('STAFF')).toBe(false);
  expect(await ensureShopLocation('OWNER')).toBe(true);
  expect(await ensureShopLocation('OWNER')).toBe(false);
  expect(saved).toEqual([
    { shopAddress: 'Çınar Sok. 4', shopLat: 38.67, shopLng: 39.22, shopCity: 'Elazığ', shopDistrict: null },
  ]);
});

// One of the two is marked as current, but that does not help: with more than one restaurant
// nobody can tell whose place the device holds.
test('the place of one restaurant is not given to another of the same owner', async () => {
  const { saved } = startWith(null, [restaurant('kadıköy'), restaurant('beşiktaş')]);
  expect(await ensureShopLocation('OWNER')).toBe(false);
  expect(saved).toEqual([]);
});

test('a shop that the cloud knows stays where it is', async () => {
  const { service } = startWith({ lat: 40.99, lng: 29.03 });
  expect(await ensureShopLocation('OWNER')).toBe(false);
  // The one request is for the config; a shop in it ends the work before restaurants or address
  // are asked for.
  expect(service.asked).toHaveLength(1);
});
