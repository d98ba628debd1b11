/*
 * Checks the helpers for a customer's addresses from the typed details to the finished input. One
 * sample of padded, empty and blank details runs through the payload, the patch, the one-line text
 * and the new address, so the same blanks are seen in each form. The tests between them cover
 * which address is selected after a removal.
 */
import { expect, test } from 'vitest';
import {
  addressDetailsDraft,
  addressDetailsPatch,
  addressDetailsPayload,
  addressDetailsText,
  EMPTY_ADDRESS_DETAILS,
} from './address-details';
import { withoutAddress } from './address-list';
import { quickCreateAddressInput } from './new-address';

const typed = { building: ' 12 ', floor: '', door: ' ' };

test('building, floor and door are sent without blanks', () => {
  expect(addressDetailsPayload(typed)).toEqual({ building: '12' });
  // A patch names the blank fields as null, whereas the payload above leaves them out.
  expect(addressDetailsPatch(typed)).toEqual({ building: '12', floor: null, door: null });
  expect(addressDetailsDraft({ building: null, floor: '3' })).toEqual({ building: '', floor: '3', door: '' });
});

test('details read as one line in the language of the screen', () => {
  // Building has no translation here, so its key comes back and shows up in the expected text.
  const t = (key: string) => ({ 'addressDetails.floor': 'Floor', 'addressDetails.door': 'Door' })[key] ?? key;
  expect(addressDetailsText({ floor: '3', door: '7' }, t)).toBe('Floor 3 · Door 7');
  expect(addressDetailsText(typed, t)).toBe('addressDetails.building 12');
  expect(addressDetailsText(EMPTY_ADDRESS_DETAILS, t)).toBeNull();
});

test.each([
  { removed: 'ev', selected: 'ev', left: ['iş', 'yazlık'], next: 'iş' },
  { removed: 'iş', selected: 'ev', left: ['ev', 'yazlık'], next: 'ev' },
  { removed: 'iş', selected: null, left: ['ev', 'yazlık'], next: null },
])('"$removed" removed while "$selected" is selected', ({ removed, selected, left, next }) => {
  const addresses = ['ev', 'iş', 'yazlık'].map((id) => ({ id }));
  expect(withoutAddress(addresses, selected, removed)).toEqual({
    addresses: left.map((id) => ({ id })),
    selectedId: next,
  });
});

test('without any address left, none is selected', () => {
  expect(withoutAddress([{ id: 'ev' }], 'ev', 'ev')).toEqual({ addresses: [], selectedId: null });
});

test('a new address joins what was typed, picked on the map and proposed', () => {
  const pick = { fullText: 'Moda Cd.', district: null, city: 'İstanbul', lat: 40.98, lng: 29.02 };
  const seed = { fullText: 'Moda Cd.', label: 'Ev', district: 'Kadıköy', directions: 'yeşil kapı' };
  const address = { text: ' Moda Cd. 5 ', details: typed };
  // The pick has no district, so the seed's fills in: "Moda Cd. 5" still begins with the seed's
  // "Moda Cd.".
  expect(quickCreateAddressInput({ ...address, pick, seed })).toEqual({
    fullText: 'Moda Cd. 5',
    label: 'Ev',
    district: 'Kadıköy',
    directions: 'yeşil kapı',
    lat: 40.98,
    lng: 29.02,
    building: '12',
  });
  // Blank directions trim to an empty string, which is not nullish, so the seed's directions don't
  // come back.
  expect(quickCreateAddressInput({ ...address, pick: null, seed, directions: '  ' })).toEqual({
    fullText: 'Moda Cd. 5',
    label: 'Ev',
    district: 'Kadıköy',
    building: '12',
  });
  // Another street drops the seed's district and directions, while its label stays.
  expect(quickCreateAddressInput({ ...address, text: 'Bahariye Cd. 7', pick: null, seed })).toEqual({
    fullText: 'Bahariye Cd. 7',
    label: 'Ev',
    building: '12',
  });
});
