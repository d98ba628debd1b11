/*
 * Checks both halves of the card's content: whether an address already names its district, and
 * which rows are left once blanks are dropped. Both rest on Turkish lower-casing, so the cases mix
 * ı, İ and capitals.
 */
import { expect, test } from 'vitest';
import { anOrder } from '../../../../tests/fixtures/order';
import { addressPeekContent, namesDistrict } from './peek-content';

test.each([
  { district: 'kadıköy', address: 'Moda Cad. 3, KADIKÖY/İstanbul', named: true },
  { district: 'Moda', address: 'Modacı Sokak 4', named: false },
  { district: 'Moda', address: 'Yeni2Moda', named: false },
  { district: 'Merkez (Elazığ)', address: 'Çınar Sok. 4, Merkez (Elazığ)', named: true },
  { district: 'M.rkez', address: 'Merkez', named: false },
])('"$address" names $district: $named', ({ district, address, named }) => {
  expect(namesDistrict(address, district)).toBe(named);
});

test('a card tells what the address leaves out, and nothing for blanks', () => {
  // The distance is given without minutes, and no route row is expected: a distance alone doesn't
  // make one.
  const order = anOrder({
    addressText: ' Çınar Sok. 10 ',
    addressDistrict: 'Kağıthane',
    addressDirections: '  ',
    addressBuilding: null,
    addressFloor: '3',
    addressDoor: ' ',
    etaMinutes: null,
    distanceMeters: 3400,
  });
  // Other labels come out empty, so "Kat 3" can only stem from the floor.
  const label = (key: string) => ({ 'addressDetails.floor': 'Kat' })[key] ?? '';
  expect(addressPeekContent(order, label, 'tr')).toEqual({
    address: 'Çınar Sok. 10',
    details: 'Kat 3',
    meta: [{ kind: 'district', value: 'Kağıthane' }],
  });
  expect(addressPeekContent({ ...order, addressText: '  ' }, label, 'tr')).toBeNull();
});
