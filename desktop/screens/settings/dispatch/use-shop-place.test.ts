/*
 * Runs the shop place hook against a fake bridge and checks which place it shows, when it counts
 * as unsaved and what it sends to the cloud. openShop sets up the stored settings, the number of
 * restaurants and the address look-up, and records each patch. The cases cover a place known only
 * to this computer, a stored place without an address, a look-up that finds nothing and one that
 * answers too late.
 */
import '@screens/i18n/start';
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import type { SessionUser } from '@shared/device/session';
import { act, cleanup, renderHook, waitFor } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { useShopPlace } from './use-shop-place';

const OWNER: SessionUser = { id: 'u1', name: 'Ayşe', role: 'OWNER', restaurantId: 'r1' };
const STORED = {
  shopAddress: 'Moda Cad. 1',
  shopLat: 40.98,
  shopLng: 29.02,
  shopCity: null,
  shopDistrict: null,
};
const HERE = { restaurantLat: 40.99, restaurantLng: 29.03 };
/**
 * Its lat and lng differ from every pin used here on purpose: the hook must keep the coordinates
 * it asked about and take only the address, city and district from the answer.
 */
const FOUND = { fullText: 'Bahariye Cad. 5', city: 'İstanbul', district: 'Kadıköy', lat: 1, lng: 2 };

/**
 * The returned `place` is a function because result.current is replaced on each render; a stored
 * copy would go stale.
 */
function openShop({ settings = {}, restaurants = 1, lookUp = async (): Promise<object> => FOUND }) {
  const saved: unknown[] = [];
  fakeBridge({
    'session:get': () => OWNER,
    'api:request': async (method, path, body) => {
      // Handled apart from the table below because this path carries the coordinates in its query,
      // so it is matched by its beginning.
      if (path.startsWith('/maps/reverse')) {
        return { ok: true, status: 200, body: await lookUp() };
      }
      return cloud({
        'GET /restaurant/settings': settings,
        'GET /auth/restaurants': Array.from({ length: restaurants }, (_, index) => ({
          id: `r${index + 1}`,
          name: 'Koz',
          role: 'OWNER',
          current: index === 0,
        })),
        'PATCH /restaurant/settings': (changes) => {
          // Records the patch and answers with the merged settings, so that the hook sees its own
          // save as stored afterwards.
          saved.push(changes);
          return { ok: true, status: 200, body: { ...settings, ...(changes as object) } };
        },
      })(method, path, body);
    },
  });
  // Only what the hook touches: a place kept on this computer, a change that does nothing and a
  // save that succeeds.
  const device = { stored: { dispatch: HERE }, change: () => {}, save: async () => true } as never;
  const { result } = renderHook(() => useShopPlace(device, () => {}));
  return { place: () => result.current, saved };
}

afterEach(cleanup);

const HERE_FOUND = {
  address: FOUND.fullText,
  pin: { lat: 40.99, lng: 29.03, city: 'İstanbul', district: 'Kadıköy' },
};

const SAVED_PIN = { shopLat: 40.99, shopLng: 29.03, shopCity: 'İstanbul', shopDistrict: 'Kadıköy' };

test.each([
  { whose: 'of an owner with one', restaurants: 1, saves: 1, pin: SAVED_PIN },
  // This computer may have served the other one before.
  { whose: 'of an owner with two only when it is saved there', restaurants: 2, saves: 0, pin: {} },
])("this computer's place becomes that of a new restaurant $whose", async ({ restaurants, saves, pin }) => {
  const { place, saved } = openShop({ restaurants });
  await waitFor(() => expect(place()).toMatchObject(HERE_FOUND));
  await waitFor(() => expect(saved).toHaveLength(saves));
  // With one restaurant the place was saved by itself. With two it is merely shown, and a place
  // that came from this computer alone must not count as an edit.
  expect(place().isDirty).toBe(false);

  act(() => place().type('Caferağa Mah. 9'));
  await act(() => place().saveChosen());
  // In the second case the patch holds the typed address alone: the pin on the card is this
  // computer's and was never confirmed for this restaurant.
  expect(saved.at(-1)).toEqual({ shopAddress: 'Caferağa Mah. 9', ...pin });
});

test('the address that is found for a stored place is saved with the other settings', async () => {
  const { place, saved } = openShop({ settings: { ...STORED, shopAddress: null }, restaurants: 2 });
  // The restaurant has its own pin here, so the found address belongs to it and counts as an
  // unsaved change. It is not sent by itself, since the place isn't new.
  await waitFor(() => expect(place().isDirty).toBe(true));
  await act(() => place().saveChosen());
  expect(saved).toEqual([{ ...SAVED_PIN, shopAddress: FOUND.fullText, shopLat: 40.98, shopLng: 29.02 }]);
  expect(place().isDirty).toBe(false);
});

test('the address of the place before is not saved for a pin that nobody could find an address for', async () => {
  let found: object = FOUND;
  const { place, saved } = openShop({ restaurants: 2, lookUp: async () => found });
  await waitFor(() => expect(place()).toMatchObject(HERE_FOUND));
  // An empty body holds no address, so the look-up for the moved pin ends without a result.
  found = {};
  await act(() => place().move({ lat: 40.97, lng: 29.01 }));
  await act(() => place().saveChosen());
  expect(saved).toMatchObject([{ shopLat: 40.97, shopLng: 29.01 }]);
  // The fake cloud merges each patch into its answer, so an address wrongly sent with the pin
  // would show up here instead of ''.
  expect(place()).toMatchObject({ address: '', pin: { lat: 40.97, lng: 29.01 }, isDirty: false });
});

test('an address that was typed stays when the one of the moved pin is found', async () => {
  let answer = () => {};
  const { place } = openShop({
    settings: STORED,
    lookUp: () =>
      new Promise((resolve) => {
        answer = () => resolve(FOUND);
      }),
  });
  // The stored place has an address, so nothing is looked up on opening and `answer` will belong
  // to the move below.
  await waitFor(() => expect(place().address).toBe('Moda Cad. 1'));
  act(() => void place().move({ lat: 40.97, lng: 29.01 }));
  expect(place().isResolving).toBe(true);
  act(() => place().type('Bahariye Cad. 7'));
  // Lets the held look-up finish only after the typing, which has made it outdated by then.
  await act(async () => answer());
  expect(place()).toMatchObject({
    address: 'Bahariye Cad. 7',
    pin: { lat: 40.97, lng: 29.01 },
    isResolving: false,
  });
});
