/*
 * Simulates orders that customers place online and answers requests for how their price came
 * about. An arriving order passes through the menu, the customer's data and the delivery tiers to
 * the shared price calculation, and ends up in the order book. Its price breakdown goes into a map
 * that the whole module shares, so it can be read without the object that openOnlineOrders
 * returns.
 */
import { newId } from '@shared/domain/ids/new-id';
import type { OrderDto } from '@shared/domain/orders/order';
import { priceOnlineOrder } from '@shared/domain/pricing/online-order-price';
import type { OrderPricingDto } from '@shared/domain/pricing/online-pricing';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { BY_SYSTEM } from '../core/order-book';
import { orderLine } from '../core/order-lines';
import { orderRecord } from '../core/order-record';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { findCustomer, ordersOf } from '../customers/customers';
import { dishNamed } from '../menu/menu';
import { chosenCustomer } from './order-choices';

/**
 * Filled only by arrive; orders from elsewhere have no entry.
 */
const pricings = perRestaurant(() => new Map<string, OrderPricingDto>());

/**
 * Gives null for an order without stored pricing, so callers must handle that case.
 */
export const pricingOf = (restaurant: Restaurant, orderId: string) =>
  pricings(restaurant).get(orderId) ?? null;

export function openOnlineOrders({ app, enter, book }: Core) {
  // A customer orders two portions of a dish on the restaurant's own page.
  function arrive(restaurant: Restaurant, customerId: string, dishName = 'Haydari'): OrderDto {
    // An unknown dish name throws here, before a number is taken or anything is stored.
    const dish = dishNamed(restaurant, dishName);
    const customer = findCustomer(restaurant, customerId, 'orders.customer_not_found');

    const { deliveryTiers, discounts, freeDeliveryAboveKurus, defaultDeliveryFeeKurus } = restaurant.settings;
    // The first address is used. If the customer has none, the id is undefined and chosenCustomer
    // leaves out all address fields, yet the order still goes ahead as a delivery.
    const who = chosenCustomer(restaurant, { customerId, addressId: customer.addresses[0]?.id });
    // Relies on tiers sorted by rising distance, since find stops at the first that fits. Given
    // limits of 1000 and 3000, 1000 metres still falls in the first and 1001 in the second. A
    // missing distance is treated as 0, and one beyond all limits leaves tier undefined, which
    // means the default fee and a minimum basket of 0.
    const tier = deliveryTiers.find(({ upToMeters }) => (who.distanceMeters ?? 0) <= upToMeters);
    const line = { baseUnitKurus: dish.priceKurus, modifierDeltasKurus: [], qty: 2 };
    // The first-order check looks at the orders that exist so far, so this must come before
    // book.add or the new order would count against itself.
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

    // Taken once, so the business date used for the daily number and createdAt describe the same
    // instant.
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
    // Goes in ahead of book.add, so nobody can find the order in the book while its pricing is
    // still missing. The distance is the one copied to the order, and tierUpToMeters is null when
    // the default fee was used.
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
    if (!pricing) throw new CloudError(404, 'orders.pricing_not_found');
    return pricing;
  });

  // The cancel request only records a time and a reason; the status is not part of the change.
  return {
    arrive,
    // The customer changes their mind on WhatsApp.
    askToCancel: (restaurant: Restaurant, order: OrderDto, reason: string) =>
      book.change(restaurant, order, {
        cancelRequestedAt: new Date().toISOString(),
        cancelRequestReason: reason,
      }),
  };
}
