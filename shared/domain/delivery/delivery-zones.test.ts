/*
 * Checks how an address is matched against blocked neighbourhoods and how the verdict follows from
 * province, blocked list and distance tiers. Two builders supply a deliverable address and a
 * blocked entry, so a case states just the fields it is about. The name and district rules are
 * tried by themselves first, then together through evaluateDeliveryZone.
 */
import { describe, expect, test } from 'vitest';
import {
  type BlockedNeighbourhood,
  type DeliveryPlace,
  evaluateDeliveryZone,
  findBlockedNeighbourhood,
  normalizeDistrict,
} from './delivery-zones';

/**
 * With a null district the entry matches by name alone, whatever district the address lies in.
 */
const blocked = (change: Partial<BlockedNeighbourhood> = {}): BlockedNeighbourhood => ({
  name: 'Çamlık Mah.',
  district: null,
  city: null,
  placeId: null,
  lat: null,
  lng: null,
  ...change,
});

const place = (change: Partial<DeliveryPlace> = {}): DeliveryPlace => ({
  inProvince: true,
  neighbourhood: 'Yeni Mahalle',
  district: 'Merkez',
  city: 'Elazığ',
  fullText: 'Yeni Mahalle, Deniz Sok. 4, Elazığ',
  distanceMeters: 1_200,
  ...change,
});

describe('the blocked neighbourhood "Çamlık Mah."', () => {
  // Both sides are folded, so capitals and Turkish letters make no difference. Without a
  // neighbourhood field the name must stand in the full text as whole words before a word such as
  // "mah": "Çamlık Caddesi" is a street and "Kızılçamlık" a different name.
  test.each([
    { address: { neighbourhood: 'Çamlık Mahallesi' }, isBlocked: true },
    { address: { neighbourhood: null, fullText: 'ÇAMLIK MAH. 12. Sokak No 4' }, isBlocked: true },
    { address: { neighbourhood: null, fullText: 'Yeni Mahalle, Çamlık Caddesi 4' }, isBlocked: false },
    { address: { neighbourhood: null, fullText: 'Kızılçamlık Mahallesi 4' }, isBlocked: false },
  ])('$address: $isBlocked', ({ address, isBlocked }) => {
    expect(findBlockedNeighbourhood(place(address), [blocked()]) !== null).toBe(isBlocked);
  });

  test.each([
    { district: 'Elazığ Merkez', city: 'Elazığ', isBlocked: true },
    { district: 'Kovancılar', city: 'Elazığ', isBlocked: false },
    { district: null, city: null, isBlocked: true },
  ])('of the district $district, for an address in the centre: $isBlocked', ({ isBlocked, ...where }) => {
    // The full text still says "Yeni Mahalle", so the name matches through the neighbourhood field
    // and the district decides the result.
    const address = place({ neighbourhood: 'Çamlık' });
    expect(findBlockedNeighbourhood(address, [blocked(where)]) !== null).toBe(isBlocked);
  });
});

// The city is removed as a whole word, which is why "Van" leaves "Vanlı" intact. When nothing
// remains, the district counts as "merkez".
test.each([
  ['Elazığ Merkez', 'Elazığ', 'merkez'],
  ['ELAZIĞ', 'Elazığ', 'merkez'],
  ['Merkez', null, 'merkez'],
  ['Vanlı', 'Van', 'vanli'],
])('the district %s of %s is compared as %s', (district, city, expected) => {
  expect(normalizeDistrict(district, city)).toBe(expected);
});

describe('an address', () => {
  const rules = {
    deliveryTiers: [
      { upToMeters: 1_000, minBasketKurus: 20_000 },
      { upToMeters: 3_000, minBasketKurus: 15_000 },
    ],
    blockedNeighbourhoods: [blocked()],
    onlineMinBasketKurus: 12_000,
  };
  const inCamlik = { neighbourhood: 'Çamlık' };

  // The first case is both outside the province and in a blocked neighbourhood: the province is
  // checked first.
  test.each([
    {
      name: 'in a blocked part of another province',
      address: { ...inCamlik, inProvince: false },
      refusal: 'out_of_area',
    },
    {
      name: 'in a blocked neighbourhood',
      address: inCamlik,
      refusal: 'blocked_area',
      blockedNeighbourhood: 'Çamlık Mah.',
    },
    { name: 'at an unknown distance', address: { distanceMeters: null }, refusal: 'out_of_range' },
    { name: 'a metre too far away', address: { distanceMeters: 3_001 }, refusal: 'out_of_range' },
    {
      name: 'at the edge of the first tier',
      address: { distanceMeters: 1_000 },
      minBasketKurus: 20_000,
      tierUpToMeters: 1_000,
    },
    {
      name: 'just beyond it',
      address: { distanceMeters: 1_001 },
      minBasketKurus: 15_000,
      tierUpToMeters: 3_000,
    },
  ])('$name', ({ name, address, ...expected }) => {
    // A case overrides what differs from these defaults. 15_000 is the lower of the two tier
    // minimums, which a refused address carries too.
    expect(evaluateDeliveryZone(rules, place(address))).toEqual({
      refusal: null,
      minBasketKurus: 15_000,
      tierUpToMeters: null,
      maxDistanceMeters: 3_000,
      blockedNeighbourhood: null,
      ...expected,
    });
  });

  test('needs no distance where the restaurant has no tiers', () => {
    // Without tiers the flat 12_000 applies and an unknown distance is no obstacle, but a blocked
    // neighbourhood still refuses.
    const anywhere = { ...rules, deliveryTiers: [] };
    const flat = { minBasketKurus: 12_000, tierUpToMeters: null, maxDistanceMeters: null };

    expect(evaluateDeliveryZone(anywhere, place({ distanceMeters: null }))).toMatchObject({
      ...flat,
      refusal: null,
    });
    expect(evaluateDeliveryZone(anywhere, place(inCamlik))).toMatchObject({
      ...flat,
      refusal: 'blocked_area',
    });
  });
});
