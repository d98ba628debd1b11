import type { Translate } from '@core/translate';
import { PIN_SIZE } from '@screens/maps/order-pin';
import { SHOP_DISC } from '@screens/maps/pins';
import type { MapPoint } from '@shared/domain/delivery/distance';
import type { BoardScene } from './live-scene';
import { customerNameLabels, orderPins } from './order-pins';

// Between the middle of a pin and the name above or below it.
export const NAME_DISTANCE = PIN_SIZE / 2 + 4;

const NAME_HEIGHT = 20;
const NAME_WIDTH_MAX = 160;
// Hardly a name is wider.
const nameWidth = (text: string) => 7 * text.length + 16;
const TIME_HEIGHT = 18;

type Pixel = { x: number; y: number };
type Box = { left: number; right: number; top: number; bottom: number };

const around = ({ x, y }: Pixel, width: number, height: number): Box => ({
  left: x - width / 2,
  right: x + width / 2,
  top: y - height / 2,
  bottom: y + height / 2,
});

const meet = (a: Box, b: Box) => a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

// Where a place lies on a map of the whole world.
function pixelOf({ lat, lng }: MapPoint, worldPx: number): Pixel {
  const north = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360));
  return { x: worldPx * (lng / 360 + 0.5), y: worldPx * (0.5 - north / (2 * Math.PI)) };
}

// The orders' pins with their times, and the customers' names. No word covers another one or a pin: a name goes below its own
// pin then, and what finds no room there either waits until staff zoom in.
export function wordsWithRoom(scene: BoardScene, t: Translate) {
  const { restaurant, restaurantName, showPins, showLabels, worldPx } = scene;
  const pins = showPins ? orderPins(scene, t) : [];
  const names = showLabels ? customerNameLabels(scene, t) : [];

  const pinBoxes = new Map(
    pins.map(({ orderId, position }) => [orderId, around(pixelOf(position, worldPx), PIN_SIZE, PIN_SIZE)]),
  );
  // Words may touch its edge.
  const taken = restaurant ? [around(pixelOf(restaurant, worldPx), PIN_SIZE, PIN_SIZE)] : [];

  function findsRoom(orderId: string, box: Box): boolean {
    const isFree = ![...pinBoxes].some(([id, pin]) => id !== orderId && meet(box, pin));
    if (!isFree || taken.some((other) => meet(box, other))) return false;
    taken.push(box);
    return true;
  }

  function placeShopName(): ShopName | null {
    const text = restaurantName?.trim();
    if (!text || !restaurant) return null;
    const { x, y } = pixelOf(restaurant, worldPx);
    const middle = { x, y: y + (SHOP_DISC + NAME_HEIGHT) / 2 };
    const hasRoom = findsRoom('shop', around(middle, nameWidth(text), NAME_HEIGHT));
    return hasRoom ? { text, position: restaurant } : null;
  }

  return {
    pins: pins.map(({ bareIcon, ...pin }) => {
      const { x, y } = pixelOf(pin.position, worldPx);
      const timeWidth = pin.icon.width - PIN_SIZE;
      const middle = { x: x + (PIN_SIZE + timeWidth) / 2, y };
      const hasRoom = timeWidth === 0 || findsRoom(pin.orderId, around(middle, timeWidth, TIME_HEIGHT));
      return hasRoom ? pin : { ...pin, icon: bareIcon() };
    }),
    names: names.flatMap((name) => {
      const { x, y } = pixelOf(name.position, worldPx);
      const distance = NAME_DISTANCE + NAME_HEIGHT / 2;
      const side = (['above', 'below'] as const).find((side) => {
        const middle = { x, y: side === 'above' ? y - distance : y + distance };
        return findsRoom(
          name.orderId,
          around(middle, Math.min(NAME_WIDTH_MAX, nameWidth(name.text)), NAME_HEIGHT),
        );
      });
      return side ? [{ ...name, side }] : [];
    }),
    // Everybody knows the shop: its name comes last.
    shopName: placeShopName(),
  };
}

type Words = ReturnType<typeof wordsWithRoom>;
export type ShopName = { text: string; position: MapPoint };
export type OrderPin = Words['pins'][number];
export type NameLabel = Words['names'][number];
