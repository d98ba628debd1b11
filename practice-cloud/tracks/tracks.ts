/*
 * Answers where a courier was on one day, for the owner only. The day's delivered orders of that
 * courier are collected and sorted, courierDay turns them into timed points, and each delivery is
 * sent along with its planned route. No track is stored: it is reckoned anew on each request.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { type CourierTrack, courierTrackQuerySchema } from '@shared/records/couriers/courier-tracks';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { routeBetween, shopOf } from '../maps/routes';
import { courierDay, type Drop } from './courier-day';

/**
 * At about one point in five seconds of driving, this is enough for nearly 14 hours on the road. A
 * longer track loses its end and is marked as truncated.
 */
const POINTS_MAX = 10_000;

type Delivery = Drop & { orderId: string };

function deliveryOf({ id, dailyNumber, lat, lng, pickedUpAt, deliveredAt }: OrderDto): Delivery[] {
  // An order without a place or without both times can't be drawn, and the empty list lets flatMap
  // drop it. Coordinates are compared with null because 0 is a valid one.
  if (lat === null || lng === null || !pickedUpAt || !deliveredAt) return [];
  const pickedUpMs = Date.parse(pickedUpAt);
  return [{ orderId: id, dailyNumber, lat, lng, pickedUpMs, deliveredMs: Date.parse(deliveredAt) }];
}

export function openTracks({ app, enterAsOwner }: Core) {
  app.get<{ Params: { id: string } }>(
    '/dispatch/couriers/:id/track',
    async (request): Promise<CourierTrack> => {
      const { restaurant } = enterAsOwner(request);
      const { date } = courierTrackQuerySchema.parse(request.query);
      const courier = restaurant.couriers.find(({ id }) => id === request.params.id);
      if (!courier) throw new CloudError(404, 'dispatch.courier_not_found');
      const shop = shopOf(restaurant);
      const deliveries = restaurant.orders
        .filter(({ courierId }) => courierId === courier.id)
        .flatMap(deliveryOf)
        .filter(({ deliveredMs }) => istanbulBusinessDate(deliveredMs) === date)
        .sort((a, b) => a.deliveredMs - b.deliveredMs);
      // Without a shop there is no start for a drive: the points stay empty, but the deliveries
      // are still listed.
      const points = shop ? courierDay(shop, deliveries, Date.now()) : [];
      return {
        courierId: courier.id,
        date,
        points: points.slice(0, POINTS_MAX),
        deliveries: deliveries.map(({ pickedUpMs, deliveredMs, ...delivery }) => {
          // Planned from the shop even if the courier came from another door. Without a shop both
          // planned fields are undefined.
          const plan = shop && routeBetween(shop, delivery);
          return {
            ...delivery,
            pickedUpAt: new Date(pickedUpMs).toISOString(),
            deliveredAt: new Date(deliveredMs).toISOString(),
            plannedPolyline: plan?.polyline,
            plannedMinutes: plan?.durationMinutes,
          };
        }),
        truncated: points.length > POINTS_MAX,
      };
    },
  );
}
