/*
 * Puts each typed place through both the patch and the comparison with one stored shop, so that
 * the two are seen to agree or differ.
 */
import { expect, test } from 'vitest';
import { isShopPlaceChanged, type ShopPlace, shopPlacePatch } from './shop-place';

const PIN = { lat: 40.99, lng: 29.03, city: 'İstanbul', district: 'Kadıköy' };
const NOTHING = { shopAddress: null, shopLat: null, shopLng: null, shopCity: null, shopDistrict: null };
const STORED = {
  shopAddress: 'Moda Cad. 1',
  shopLat: 40.99,
  shopLng: 29.03,
  shopCity: 'İstanbul',
  shopDistrict: 'Kadıköy',
};

test.each<[string, ShopPlace, object, boolean]>([
  ['as stored', { address: ' Moda Cad. 1 ', pin: PIN }, STORED, false],
  ['emptied with its pin', { address: ' ', pin: PIN }, { ...STORED, shopAddress: undefined }, true],
  ['an address alone', { address: 'Yeni Cad. 2', pin: null }, { shopAddress: 'Yeni Cad. 2' }, true],
  ['nothing at all', { address: '', pin: null }, NOTHING, true],
])('a shop’s place: %s', (_name, place, patch, isChanged) => {
  // toEqual takes an undefined shopAddress for a missing one, which is how the emptied address
  // beside a pin passes: its patch has no such key.
  expect(shopPlacePatch(place)).toEqual(patch);
  expect(isShopPlaceChanged(STORED, place)).toBe(isChanged);
});
