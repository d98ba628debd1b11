import { haversineMeters, type MapPoint } from '@shared/domain/delivery/distance';
import type { OrderDto } from '@shared/domain/orders/order';
import type { Core } from '../core/core';
import type { Actor } from '../core/order-book';
import type { Restaurant } from '../core/restaurant';
import type { Courier } from '../couriers/practice-couriers';
import { shopOf } from '../maps/routes';

const TICK_MS = 1000;
// What a scooter does in a second, so that the times on screen come true.
const METERS_PER_TICK = 6;
const THERE_METERS = 10;

type Locate = (restaurant: Restaurant, courierId: string, position: MapPoint) => void;

// On a practice evening couriers drive their tours by themselves: to the doors with what they hold, back to the shop, and
// on with what is ready there.
export function openCourierDrives({ app, book, evening }: Core, locate: Locate) {
  const timers: NodeJS.Timeout[] = [];
  evening.begins((restaurant) => {
    timers.push(setInterval(() => driveAll(restaurant), TICK_MS).unref());
  });
  app.addHook('onClose', async () => timers.forEach(clearInterval));

  function driveAll(restaurant: Restaurant) {
    const shop = shopOf(restaurant);
    if (!shop) return;
    for (const courier of restaurant.couriers) {
      if (courier.onDutySince !== null && courier.deletedAt === null) drive(restaurant, courier, shop);
    }
  }

  function drive(restaurant: Restaurant, courier: Courier, shop: MapPoint) {
    const position = courier.lastPing ?? shop;
    const own = restaurant.orders.filter(({ courierId }) => courierId === courier.id);
    const [next] = own
      .filter(({ status }) => status === 'ON_THE_WAY')
      .map((order) => ({ order, door: doorOf(order) ?? position }))
      .sort((a, b) => haversineMeters(position, a.door) - haversineMeters(position, b.door));
    const goal = next?.door ?? shop;
    const by: Actor = { name: courier.name, kind: 'COURIER' };
    if (haversineMeters(position, goal) > THERE_METERS) {
      locate(restaurant, courier.id, stepTowards(position, goal));
      return;
    }
    locate(restaurant, courier.id, goal);
    if (next) {
      book.move(restaurant, next.order, 'DELIVERED', by);
      return;
    }
    for (const order of own) if (order.status === 'READY') book.move(restaurant, order, 'ON_THE_WAY', by);
  }
}

const doorOf = ({ lat, lng }: OrderDto): MapPoint | null =>
  lat === null || lng === null ? null : { lat, lng };

// Along the roads of the practice maps, which go round one corner.
function stepTowards(from: MapPoint, to: MapPoint): MapPoint {
  const corner = { lat: to.lat, lng: from.lng };
  const goal = haversineMeters(from, corner) > 1 ? corner : to;
  const share = Math.min(1, METERS_PER_TICK / haversineMeters(from, goal));
  return {
    lat: from.lat + (goal.lat - from.lat) * share,
    lng: from.lng + (goal.lng - from.lng) * share,
  };
}
