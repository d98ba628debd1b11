import { tourLegs } from '@core/dispatch/dispatch-map';
import type { RouteLine } from '@screens/maps/tile-map';
import { orderColor } from '@shared/domain/screens/order-colors';
import type { BoardScene } from './live-scene';

// The way from the shop to each order that waits for a courier, and over it the couriers' tours.
export function tileRoads({ couriers, orders }: Pick<BoardScene, 'couriers' | 'orders'>): RouteLine[] {
  const shopRoads = orders.flatMap(({ courierId, routePolyline: encoded, dailyNumber }) =>
    courierId === null && encoded
      ? { encoded, color: orderColor(dailyNumber), width: 2.5, dashed: false }
      : [],
  );
  const tours = tourLegs(couriers, orders).map(({ kind, color, polyline: encoded }) => {
    const dashed = kind === 'return';
    return { encoded, color, width: dashed ? 2 : 4, dashed };
  });
  return [...shopRoads, ...tours];
}
