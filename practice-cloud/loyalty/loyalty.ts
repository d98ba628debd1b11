/*
 * Counts stamps from a restaurant's orders and lets an order trade them for a discount. No balance
 * is stored: the card and the summary work it out afresh from closed orders and from the
 * redemptions map. Redeeming and giving back change that map and the order's discount together, so
 * the two must stay in step. Routes that change an order pass openOrder first, while reading a
 * card does not.
 */
import {
  type LoyaltySettings,
  type LoyaltySummaryDto,
  loyaltyAttachInputSchema,
  type OrderLoyaltyDto,
} from '@shared/domain/customers/loyalty';
import type { OrderDto } from '@shared/domain/orders/order';
import { normalizeTurkishPhone } from '@shared/domain/text/turkish-phone';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { groupBy } from '../core/group-by';
import { isCancelled, isClosed } from '../core/order-record';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { addCustomer, ordersOf } from '../customers/customers';
import { chosenCustomer } from '../orders/order-choices';

/**
 * In ORDER mode an order gives one stamp or none, however large it is. Otherwise quantities of the
 * listed products add up: 2 of one listed product and 1 of another give 3 stamps. An item with a
 * null productId gives none.
 */
function stampsOf(order: OrderDto, { mode, minOrderKurus, productIds }: LoyaltySettings): number {
  if (mode === 'ORDER') return order.grandTotalKurus >= minOrderKurus ? 1 : 0;
  return order.items
    .filter(({ productId }) => productId !== null && productIds.includes(productId))
    .reduce((sum, { qty }) => sum + qty, 0);
}

const refuse = (reason: string) => new CloudError(409, `loyalty.${reason}`);

export function openLoyalty({ app, enter, book }: Core) {
  type ById = { Params: { id: string } };
  // What a reward took off an order.
  const redemptions = perRestaurant(() => new Map<string, number>());

  // Closed orders earn, but a redemption counts as soon as it is made, even while its order is
  // open, so the same stamps cannot pay for a second order. With 10 stamps for a reward, 23 earned
  // and one redemption leave 13.
  function stampsLeft(restaurant: Restaurant, orders: readonly OrderDto[]): number {
    const { loyalty } = restaurant.settings;
    const earned = orders.filter(isClosed).reduce((sum, order) => sum + stampsOf(order, loyalty), 0);
    const rewards = orders.filter(({ id }) => redemptions(restaurant).has(id)).length;
    return earned - rewards * loyalty.stampsForReward;
  }

  // A fixed amount is capped at the total of the items, and no reward at all is worth 0. A product
  // reward follows the price now on the menu and falls to 0 once the product is gone.
  function rewardKurus({ settings, categories }: Restaurant, { itemsTotalKurus }: OrderDto): number {
    const { reward } = settings.loyalty;
    if (reward?.type !== 'PRODUCT') return Math.min(reward?.amountKurus ?? 0, itemsTotalKurus);
    const products = categories.flatMap((category) => category.products);
    return products.find(({ id }) => id === reward.productId)?.priceKurus ?? 0;
  }

  // The balance comes from all of the customer's orders, not from this one alone: 13 stamps at 10
  // a reward show one reward ready and a progress of 3. Without a customer the stamps are 0, while
  // orderStamps still tells what this order would give.
  function cardOf(restaurant: Restaurant, order: OrderDto): OrderLoyaltyDto {
    const { loyalty } = restaurant.settings;
    const stamps = order.customerId ? stampsLeft(restaurant, ordersOf(restaurant, order.customerId)) : 0;
    return {
      enabled: loyalty.enabled,
      stamps,
      needed: loyalty.stampsForReward,
      rewardsReady: Math.floor(stamps / loyalty.stampsForReward),
      progress: stamps % loyalty.stampsForReward,
      reward: loyalty.reward,
      rewardValueKurus: rewardKurus(restaurant, order),
      customerId: order.customerId,
      customerName: order.customerName,
      redeemedKurus: redemptions(restaurant).get(order.id) ?? null,
      orderStamps: stampsOf(order, loyalty),
    };
  }

  // Shared gate of the routes that change an order. Its checks run before anything is written, so
  // a refusal leaves the order and the redemptions as they were.
  function openOrder(restaurant: Restaurant, id: string): OrderDto {
    const order = book.find(restaurant, id);
    if (!restaurant.settings.loyalty.enabled) throw refuse('disabled');
    if (isClosed(order) || isCancelled(order)) throw refuse('order_closed');
    if (order.platform) throw refuse('platform_order');
    return order;
  }

  app.get<ById>('/orders/:id/loyalty', async (request) => {
    const { restaurant } = enter(request);
    return cardOf(restaurant, book.find(restaurant, request.params.id));
  });

  app.post<ById>('/orders/:id/loyalty/customer', async (request) => {
    const { restaurant } = enter(request);
    const { phone, name } = loyaltyAttachInputSchema.parse(request.body);
    const order = openOrder(restaurant, request.params.id);
    // Both checks stand before addCustomer, so a refused request leaves no new customer behind.
    if (order.customerId) throw refuse('has_customer');
    if (!normalizeTurkishPhone(phone).e164) throw refuse('invalid_phone');
    // An empty name falls back to the phone number as typed.
    const customer = addCustomer(restaurant, { name: name || phone, phone });
    const changes = chosenCustomer(restaurant, { customerId: customer.id });
    return cardOf(restaurant, book.change(restaurant, order, changes));
  });

  app.post<ById>('/orders/:id/loyalty/redeem', async (request) => {
    const { restaurant } = enter(request);
    const order = openOrder(restaurant, request.params.id);
    const { customerId, redeemedKurus, rewardsReady, rewardValueKurus } = cardOf(restaurant, order);
    if (!customerId) throw refuse('no_customer');
    // This must come before the stamp check. After a redemption from exactly 10 stamps the balance
    // is 0, and a repeated request would otherwise be told that stamps are missing.
    if (redeemedKurus !== null) throw refuse('already_redeemed');
    if (rewardsReady < 1) throw refuse('not_enough_stamps');
    // An earlier discount may have left the total below the reward's value, so the reward takes
    // off no more than what is still to pay.
    const valueKurus = Math.min(rewardValueKurus, order.grandTotalKurus);
    if (valueKurus <= 0) throw refuse('nothing_to_discount');
    // The amount is kept rather than worked out again later, so that giving back returns the same
    // sum even if the reward or a menu price has changed.
    redemptions(restaurant).set(order.id, valueKurus);
    return book.change(restaurant, order, { discountKurus: order.discountKurus + valueKurus });
  });

  app.delete<ById>('/orders/:id/loyalty/redeem', async (request) => {
    const { restaurant } = enter(request);
    const order = openOrder(restaurant, request.params.id);
    const valueKurus = redemptions(restaurant).get(order.id);
    if (valueKurus === undefined) throw refuse('not_redeemed');
    redemptions(restaurant).delete(order.id);
    // The discount may have been lowered since the redemption, so the result stops at 0 instead of
    // turning negative.
    return book.change(restaurant, order, { discountKurus: Math.max(0, order.discountKurus - valueKurus) });
  });

  app.get('/loyalty/summary', async (request): Promise<LoyaltySummaryDto> => {
    const { restaurant } = enter(request);
    const { loyalty } = restaurant.settings;
    const month = istanbulBusinessDate(Date.now()).slice(0, 7);
    // Orders without a customer form a group of their own, which the empty array drops. The
    // remaining balances cover all orders, not just those of this month.
    const cards = [...groupBy(restaurant.orders, ({ customerId }) => customerId)].flatMap(([id, orders]) =>
      id ? stampsLeft(restaurant, orders) : [],
    );
    const thisMonth = restaurant.orders.filter(({ orderDate }) => orderDate.startsWith(month));
    // Rewards are rounded down customer by customer: two customers with 9 stamps each have no
    // reward ready at 10, though together they hold 18.
    return {
      members: cards.filter((stamps) => stamps > 0).length,
      rewardsReady: cards.reduce((sum, stamps) => sum + Math.floor(stamps / loyalty.stampsForReward), 0),
      stampsThisMonth: thisMonth
        .filter((order) => order.customerId && isClosed(order))
        .reduce((sum, order) => sum + stampsOf(order, loyalty), 0),
      rewardsThisMonth: thisMonth.filter(({ id }) => redemptions(restaurant).has(id)).length,
    };
  });
}
