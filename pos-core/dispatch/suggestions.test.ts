/*
 * Checks the travel estimate, the arrival at a new door and the sharing out of orders. Apart from
 * the estimate, the tests use a travel function that returns the difference in latitude, so each
 * expected minute can be added up by hand. The suggestions run on the default limit of 6 packages
 * and the default weight of 8 minutes for each one carried.
 */
import { describe, expect, test } from 'vitest';
import { arrivalMinutes, estimateTravelMinutes, recommendDispatch } from './suggestions';

// Everything lies on one long street; a step along it takes a minute.
const at = (lat: number) => ({ lat, lng: 0 });
const travel = (from: { lat: number }, to: { lat: number }) => Math.abs(from.lat - to.lat);
const shop = at(0);
/**
 * The id comes from the place, so two stops at the same place share an id.
 */
const stops = (...places: number[]) => places.map((place) => ({ id: `to ${place}`, point: at(place) }));
const atShop = (id: string) => ({ id, from: shop, held: [] });

test('a straight kilometre takes 3.25 minutes, at half the speed twice as long', () => {
  // A degree of latitude is about 111,195 metres. At 24 km/h a straight kilometre takes 2.5
  // minutes, and the road factor brings that to 3.25.
  const kilometre = at(1000 / 111_194.93);
  expect(estimateTravelMinutes(shop, kilometre)).toBeCloseTo(3.25, 4);
  expect(estimateTravelMinutes(shop, kilometre, 12)).toBeCloseTo(6.5, 4);
  expect(estimateTravelMinutes(shop, shop)).toBe(0);
});

test.each([
  { name: 'waits at the shop', from: 0, held: [], toPickup: [], order: 5, minutes: 5 },
  // 3 to the door at 4, 4 back to the shop, 5 to the new door.
  { name: 'is on the road next to the new address', from: 1, held: [4], toPickup: [], order: 5, minutes: 12 },
  // 1 to 2, 3 on to 5, 5 back, 1.
  { name: 'delivers the nearest package first', from: 1, held: [5, 2], toPickup: [], order: 1, minutes: 10 },
  {
    name: 'has a nearer and a farther package to collect',
    from: 0,
    held: [],
    toPickup: [6, 3],
    order: 5,
    minutes: 5,
  },
  // Two doors equally far: first the one that was there before.
  { name: 'has one just as near to collect', from: 0, held: [], toPickup: [-2], order: 2, minutes: 6 },
  { name: 'delivers to the same house twice', from: 0, held: [], toPickup: [3, 3], order: 3, minutes: 3 },
])('a courier who $name is there after $minutes minutes', ({ from, held, toPickup, order, minutes }) => {
  // Only the arrival at the new door counts, not the whole tour. With 6 and 3 to collect for, the
  // ride goes to 3, then 5, then 6, and the answer is 5.
  expect(arrivalMinutes(at(from), held.map(at), toPickup.map(at), at(order), shop, travel)).toBe(minutes);
});

describe('the suggestion', () => {
  const suggest = (couriers: Parameters<typeof recommendDispatch>[0]['couriers'], ...places: number[]) =>
    recommendDispatch({ couriers, pending: stops(...places), shop, travel });

  // The first order costs both 2, and the one listed first gets it. The second then costs ali 3 +
  // 8 = 11 and veli 3. The third is a tie at 12, so it goes to ali again, whose minutes are 2 + 4.
  test('shares orders out between equal couriers, the first one first', () => {
    // The third costs either courier 4 minutes and 8 for the package that is there already.
    expect(suggest([atShop('ali'), atShop('veli')], 2, 3, 4)).toEqual({
      assignments: [
        { courierId: 'ali', orderIds: ['to 2', 'to 4'], addedMinutes: 6 },
        { courierId: 'veli', orderIds: ['to 3'], addedMinutes: 3 },
      ],
      unplaced: [],
      totalAddedMinutes: 9,
    });
  });

  // The busy one passes 5 on the way to 30, so he costs 5 + 8 = 13. The far one must first ride to
  // the shop: from 7 he costs 12, from 8 he ties at 13 and wins by being listed first, from 9 he
  // costs 14.
  test('prefers a courier with a package in hand only when that saves 8 minutes', () => {
    const busy = { ...atShop('busy'), toPickup: stops(30) };
    const far = (minutes: number) => ({ ...atShop('far'), from: at(minutes) });
    const chosen = (minutes: number) => suggest([far(minutes), busy], 5).assignments[0]?.courierId;
    expect([chosen(7), chosen(8), chosen(9)]).toEqual(['far', 'far', 'busy']);
  });

  // The 10 minutes weigh only 0.01 in the cost: enough to part equals, too little to outweigh a
  // real difference in minutes.
  test('among equals takes the one last seen nearer the shop', () => {
    const [best] = suggest([{ ...atShop('ali'), tieBreakMinutes: 10 }, atShop('veli')], 2).assignments;
    expect(best?.courierId).toBe('veli');
  });

  test('gives nobody more than six packages', () => {
    // Five packages leave room for one. He rides 1 out and 1 back, then 2 to the new door, passing
    // the two at 1: 4 minutes.
    const loaded = { ...atShop('ali'), held: stops(1, 1, 1), toPickup: stops(1, 1) };
    expect(suggest([loaded], 2, 3)).toEqual({
      assignments: [{ courierId: 'ali', orderIds: ['to 2'], addedMinutes: 4 }],
      unplaced: ['to 3'],
      totalAddedMinutes: 4,
    });
    expect(suggest([], 2, 3)).toEqual({ assignments: [], unplaced: ['to 2', 'to 3'], totalAddedMinutes: 0 });
    // The courier passed in must stay as he was, although the new order joined his tour during the
    // run.
    expect(loaded.toPickup).toHaveLength(2);
  });

  // Each 1.5 rounds to 2, but the total rounds the exact sum of 3; adding up the rounded values
  // would give 4.
  test('rounds each sum once', () => {
    const { assignments, totalAddedMinutes } = suggest([atShop('ali'), atShop('veli')], 1.5, 1.5);
    expect([...assignments.map(({ addedMinutes }) => addedMinutes), totalAddedMinutes]).toEqual([2, 2, 3]);
  });
});
