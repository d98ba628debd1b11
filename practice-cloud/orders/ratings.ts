/*
 * Keeps order ratings in a map per restaurant, keyed by order id. The map begins with invented
 * ratings for some delivered orders; `rate` adds to it and the route reads from it, so a new
 * rating is visible at once.
 */
import type { OrderDto } from '@shared/domain/orders/order';
import type { OrderRatingDto, OrderRatingResponse } from '@shared/records/reports/ratings';
import type { Core } from '../core/core';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';

type Stars = Pick<OrderRatingDto, 'courierStars' | 'foodStars' | 'comment'>;

const SOME_COMMENTS = ['Sıcacık geldi, teşekkürler.', 'Kurye çok kibardı.', 'Biraz geç geldi.'];

export function openRatings({ app, enter, book }: Core) {
  const ratings = perRestaurant(({ orders }) => {
    // Having a courier is what marks an order as delivered by the house, so pickups, table orders
    // and platform deliveries start without a rating.
    const delivered = orders.filter(({ courierId, status }) => courierId && status === 'COMPLETED');
    // One customer in four takes the time.
    const rated = delivered.filter((_, index) => index % 4 === 0);
    return new Map(rated.map((order, index) => [order.id, ratingOf(order, someStars(index))]));
  });

  app.get<{ Params: { id: string } }>('/orders/:id/rating', async (request): Promise<OrderRatingResponse> => {
    const { restaurant } = enter(request);
    const order = book.find(restaurant, request.params.id);
    return { rating: ratings(restaurant).get(order.id) ?? null };
  });

  return {
    // An order has one rating at most: rating it again replaces the earlier one.
    rate: (restaurant: Restaurant, order: OrderDto, stars: Stars) =>
      void ratings(restaurant).set(order.id, ratingOf(order, stars)),
  };
}

/**
 * Worked out from the index alone, so the same orders start with the same stars. Index 5 gives 3
 * courier stars and no food stars; its comment lies past the end of the list and becomes null, as
 * for half of the indexes.
 */
const someStars = (index: number): Stars => ({
  courierStars: 5 - (index % 3),
  foodStars: index % 5 === 0 ? null : 5 - (index % 2),
  comment: SOME_COMMENTS[index % 6] ?? null,
});

const ratingOf = ({ id, courierId, deliveredAt, createdAt }: OrderDto, stars: Stars): OrderRatingDto => ({
  orderId: id,
  courierId,
  createdAt: deliveredAt ?? createdAt,
  ...stars,
});
