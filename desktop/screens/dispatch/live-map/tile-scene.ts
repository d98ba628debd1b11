import { pingFreshness } from '@core/dispatch/dispatch-rules';
import type { Translate } from '@core/translate';
import { addRouteLines, boundsOf } from '@screens/maps/tile-map';
import type { Map as TileMap } from 'maplibre-gl';
import {
  type BoardScene,
  courierInitial,
  type LocatedCourier,
  locatedCouriers,
  membersKey,
} from './live-scene';
import { placedOrders } from './order-pins';
import { type CourierDot, tileMarkers } from './tile-markers';
import { tileRoads } from './tile-roads';
import { wordsWithRoom } from './words-with-room';

const FIT = { padding: 60, maxZoom: 15, duration: 400 };
// An order's time stands to the right of its pin.
const FIT_ORDERS = { ...FIT, padding: { top: 60, right: 100, bottom: 60, left: 60 } };

// Draws on a tile map, again and again, what goes on right now.
export function createTileScene(map: TileMap) {
  const { drawPins, drawShop, drawDots, drawNames } = tileMarkers(map);
  let fitted = '';
  let drawnRoads = '';

  // Couriers move every second, their roads seldom change.
  function drawRoads(scene: BoardScene) {
    const roads = scene.showPins ? tileRoads(scene) : [];
    const newest = JSON.stringify(roads);
    if (newest === drawnRoads) return;
    drawnRoads = newest;
    addRouteLines(map, 'routes', roads);
  }

  function fit({ restaurant, orders, showPins }: BoardScene, couriers: readonly LocatedCourier[]) {
    const placed = showPins ? placedOrders(orders) : [];
    const members = membersKey(couriers, restaurant, placed);
    const points = [...couriers.map(({ lastPing }) => lastPing), ...placed];
    if (points.length === 0 || members === fitted) return;
    const bounds = boundsOf(restaurant ? [...points, restaurant] : points);
    // A map that opens is there at once: on a slow computer its flight would keep the whole screen busy.
    map.fitBounds(bounds, { ...(placed.length > 0 ? FIT_ORDERS : FIT), animate: fitted !== '' });
    fitted = members;
  }

  return (scene: BoardScene, t: Translate) => {
    const { restaurant, nowMs } = scene;
    const located = locatedCouriers(scene.couriers);
    const { pins, names } = wordsWithRoom(scene, t);
    drawRoads(scene);
    drawPins(new Map(pins.map((pin) => [pin.orderId, pin])));
    drawShop(new Map(restaurant && [['shop', restaurant]]));
    drawDots(new Map(located.map((courier) => [courier.id, dotOf(courier, nowMs)])));
    drawNames(new Map(names.map((name) => [`${name.orderId} ${name.side}`, name])));
    fit(scene, located);
  };
}

const dotOf = (courier: LocatedCourier, nowMs: number): CourierDot => ({
  position: courier.lastPing,
  initial: courierInitial(courier),
  name: courier.name,
  isStale: pingFreshness(courier.lastPing, nowMs) === 'stale',
});
