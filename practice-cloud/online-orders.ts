/*
 * Plays the part of a customer who orders online: it prices a delivery, records the order and
 * keeps the breakdown of its price for a later request. The breakdown is held apart from the
 * order, per restaurant and by order id, and is read both by the route and by code that holds the
 * returned object. Asking to cancel only marks the order through the book.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import { priceOnlineOrder } from '@shared/domain/pricing/online-order-price';
import type { OrderPricingDto } from '@shared/domain/pricing/online-pricing';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';
import { findCustomer, ordersOf } from './customers';
import type { Restaurant } from './data/restaurant';
import { dishNamed } from './menu';
import { BY_SYSTEM, type OrderBook } from './order-book';
import { chosenCustomer } from './order-choices';
import { orderLine } from './order-lines';
import { orderRecord } from './order-record';
import { perRestaurant, type Restaurants } from './restaurants';

export function openOnlineOrders({ app }: CloudServer, { enter }: Restaurants, book: OrderBook) {
  // Belongs to this one call of openOnlineOrders, so pricings can be reached only through the
  // route and the object returned below.
  const pricings = perRestaurant(() => new Map<string, OrderPricingDto>());
  // Turns a missing entry into null, which the route answers with 404.
  const pricingOf = (restaurant: Restaurant, orderId: string) => pricings(restaurant).get(orderId) ?? null;

  // A customer orders two portions of a dish on the restaurant's own page.
  function arrive(restaurant: Restaurant, customerId: string, dishName = 'Haydari'): OrderDto {
    const dish = dishNamed(restaurant, dishName);
    const customer = findCustomer(restaurant, customerId, 'orders.customer_not_found');

    const { deliveryTiers, discounts, freeDeliveryAboveKurus, defaultDeliveryFeeKurus } = restaurant.settings;
    const who = chosenCustomer(restaurant, { customerId, addressId: customer.addresses[0]?.id });
    // The first tier that reaches far enough wins, so the tiers must be sorted by rising distance.
    // With limits of 2000 and 5000, an address at 3000 metres gets the second. An unknown distance
    // counts as 0. Beyond the last limit there is no tier, and the default fee applies with no
    // minimum basket.
    const tier = deliveryTiers.find(({ upToMeters }) => (who.distanceMeters ?? 0) <= upToMeters);
    // The order line below takes its quantity from here, so what is priced and what is ordered
    // stay the same.
    const line = { baseUnitKurus: dish.priceKurus, modifierDeltasKurus: [], qty: 2 };
    // Has to run before the order is added to the book, because a first order is recognised by the
    // customer having none yet.
    const price = priceOnlineOrder({
      lines: [line],
      fulfilment: 'DELIVERY',
      deliveryFeeKurus: tier?.feeKurus ?? defaultDeliveryFeeKurus,
      freeDeliveryAboveKurus,
      minBasketKurus: tier?.minBasketKurus ?? 0,
      discounts,
      firstOrderEligible: ordersOf(restaurant, customerId).length === 0,
      storeCredit: { balanceKurus: 0, use: false },
    });

    // One moment serves both the business date behind the daily number and createdAt, so the two
    // cannot fall on different sides of a day change.
    const now = new Date();
    const order = orderRecord({
      id: newId(),
      dailyNumber: book.nextNumber(restaurant, istanbulBusinessDate(now)),
      channel: 'WHATSAPP',
      fulfilmentType: 'DELIVERY',
      paymentMethod: 'CASH',
      createdAt: now.toISOString(),
      items: [
        orderLine({
          productId: dish.id,
          productName: dish.name,
          unitPriceKurus: dish.priceKurus,
          qty: line.qty,
        }),
      ],
      deliveryFeeKurus: price.deliveryFeeKurus,
      discountKurus: price.discountKurus,
      ...who,
    });
    // Stored before the order enters the book, so that its pricing can be looked up as soon as the
    // order is there.
    pricings(restaurant).set(order.id, {
      orderId: order.id,
      discountLines: price.discountLines,
      deliveryFeeListKurus: price.deliveryFeeListKurus,
      freeDelivery: price.freeDelivery,
      distanceMeters: order.distanceMeters,
      distanceEstimated: false,
      tierUpToMeters: tier?.upToMeters ?? null,
      minBasketKurus: price.minBasketKurus,
      creditSpentKurus: price.creditSpentKurus,
      creditEarnKurus: price.earnKurus,
      creditEarnedKurus: null,
    });
    return book.add(restaurant, order, BY_SYSTEM);
  }

  app.get<{ Params: { id: string } }>('/orders/:id/pricing', async (request) => {
    const { restaurant } = enter(request);
    const pricing = pricingOf(restaurant, request.params.id);
    // Orders that did not come in through arrive have no entry here and end up in this case too.
    if (!pricing) throw new CloudError(404, 'orders.pricing_not_found');
    return pricing;
  });

  return {
    arrive,
    pricingOf,
    // The customer changes their mind on WhatsApp.
    askToCancel: (restaurant: Restaurant, order: OrderDto, reason: string) =>
      book.change(restaurant, order, {
        cancelRequestedAt: new Date().toISOString(),
        cancelRequestReason: reason,
      }),
  };
}

/**
 * Derived from the returned object, so it follows when a method is added or changed there.
 */
export type OnlineOrders = ReturnType<typeof openOnlineOrders>;
