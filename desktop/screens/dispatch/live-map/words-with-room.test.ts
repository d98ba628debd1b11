/*
 * Places orders a given number of pixels east of the shop, all on its latitude, and checks which
 * of them keep their time and on which side their name stands. Distances on the map are thus plain
 * differences of the numbers in the table.
 */
import type { Translate } from '@core/translate';
import { expect, test } from 'vitest';
import { aDispatchOrder } from '../../../../tests/fixtures/dispatch-board';
import { wordsWithRoom } from './words-with-room';

const t: Translate = (key) => key;
const SHOP = { lat: 41.07, lng: 28.98 };
const WORLD_PX = 512 * 2 ** 14;
/**
 * The reverse of how pixelOf gets x: 360 degrees span WORLD_PX pixels.
 */
const east = (px: number) => SHOP.lng + (px * 360) / WORLD_PX;

function words(placesPx: number[]) {
  const orders = placesPx.map((px, index) =>
    aDispatchOrder({
      id: `019b3f60-5a00-7a10-8c00-00000000000${index}`,
      customerName: 'Hasan Kurt',
      etaMinutes: 9,
      lat: SHOP.lat,
      lng: east(px),
    }),
  );
  const shown = { showPins: true, showNames: true, showLabels: true };
  const scene = {
    orders,
    couriers: [],
    restaurant: SHOP,
    restaurantName: null,
    nowMs: 0,
    ...shown,
    worldPx: WORLD_PX,
  };
  const { pins, names } = wordsWithRoom(scene, t);
  return placesPx.map((_, index) => {
    const { id } = orders[index]!;
    const hasTime = pins.find(({ orderId }) => orderId === id)!.icon.width > 34;
    return [hasTime ? 'time' : null, names.find(({ orderId }) => orderId === id)?.side ?? null];
  });
}

// "Hasan Kurt" is reckoned 7 * 10 + 16 = 86 px wide, so two such names 40 px apart cannot both
// stand above. Earlier orders choose first: in one house the first takes above, the second below,
// and the third gets nothing. At -40 the time would run east into the shop.
test.each([
  {
    name: 'far apart',
    places: [200, 400],
    shown: [
      ['time', 'above'],
      ['time', 'above'],
    ],
  },
  {
    name: 'side by side',
    places: [200, 240],
    shown: [
      [null, 'above'],
      ['time', 'below'],
    ],
  },
  {
    name: 'in one house',
    places: [200, 200, 200],
    shown: [
      ['time', 'above'],
      [null, 'below'],
      [null, null],
    ],
  },
  { name: 'left of the shop', places: [-40], shown: [[null, 'above']] },
])('no word covers another one or a pin: $name', ({ places, shown }) => {
  expect(words(places)).toEqual(shown);
});
