/*
 * Takes new orders, lists and finds them, moves them from status to status and turns down cancel
 * requests. `take` does the real work of a new order: it refuses what cannot be sold this way,
 * builds a priced and numbered record and hands it to `book.add`. It is also returned, so other
 * code can take an order without the route. Which order came from which call is remembered per
 * restaurant and read through `orderOfCall`.
 */
import { type CreateOrderInput, createOrderInputSchema } from '@shared/domain/orders/create-order';
import type { OrderDto } from '@shared/domain/orders/order';
import {
  type OrderListQuery,
  orderListQuerySchema,
  orderStatusChangeInputSchema,
} from '@shared/domain/orders/order-changes';
import { pricingChannelOf } from '@shared/domain/pricing/price-rules';
import { istanbulBusinessDate } from '@shared/domain/time/istanbul';
import { canTransition, initialStatus } from '@shared/domain/vocabulary/order-status';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import { type Actor, byStaff } from '../core/order-book';
import { priceItems } from '../core/order-lines';
import { orderRecord } from '../core/order-record';
import { perRestaurant } from '../core/per-restaurant';
import { isIn } from '../core/periods';
import type { Restaurant } from '../core/restaurant';
import { chosenCustomer, chosenPayment } from './order-choices';

/**
 * Maps a call's id to an order's id. A second order from the same call replaces the first, so the
 * latest one is found.
 */
const ordersOfCalls = perRestaurant(() => new Map<string, string>());

export const orderOfCall = (restaurant: Restaurant, callId: string) =>
  ordersOfCalls(restaurant).get(callId) ?? null;

export function openOrders({ app, enter, isKnownOrder, book }: Core) {
  type ById = { Params: { id: string } };

  function take(restaurant: Restaurant, input: CreateOrderInput, actor: Actor): OrderDto {
    const { channel, fulfilmentType, callLogId, placedAt } = input;
    // Tables are refused separately, ahead of the general channel check, so that the caller gets
    // the message that points to the tables.
    if (channel === 'TABLE') throw new CloudError(422, 'orders.table_via_tables');
    if (channel !== 'PHONE' && channel !== 'WALK_IN') throw new CloudError(422, 'orders.invalid_channel');
    if (fulfilmentType === 'DELIVERY' && !input.addressId && !input.customer?.address) {
      throw new CloudError(422, 'orders.address_required');
    }
    // An order may arrive later than it was placed. Its number, business day and prices follow the
    // moment it was placed, while `updatedAt` holds the time of arrival.
    const at = placedAt ? new Date(placedAt) : new Date();
    const status = initialStatus(channel);
    const order = orderRecord({
      id: input.clientGeneratedId,
      dailyNumber: book.nextNumber(restaurant, istanbulBusinessDate(at)),
      channel,
      status,
      fulfilmentType,
      createdAt: at.toISOString(),
      acceptedAt: status === 'ACCEPTED' ? at.toISOString() : null,
      updatedAt: new Date().toISOString(),
      items: priceItems(input.items, {
        ...restaurant,
        channel: pricingChannelOf(channel, fulfilmentType),
        at,
      }),
      deliveryFeeKurus: input.deliveryFeeKurus,
      discountKurus: input.discountKurus,
      surchargeKurus: input.surchargeKurus,
      note: input.note || null,
      ...chosenCustomer(restaurant, input),
      paymentMethod: input.paymentMethod,
      ...chosenPayment(input),
    });
    // Linked only once the record exists, so an order refused by pricing leaves no trace on the
    // call.
    if (callLogId) ordersOfCalls(restaurant).set(callLogId, order.id);
    return book.add(restaurant, order, actor);
  }

  app.get('/orders', async (request) => {
    const { restaurant } = enter(request);
    return restaurant.orders.filter(isAskedFor(orderListQuerySchema.parse(request.query)));
  });

  app.get<ById>('/orders/:id', async (request) => book.find(enter(request).restaurant, request.params.id));

  // Sent twice, an order is made once.
  app.post('/orders', async (request) => {
    const { restaurant, user } = enter(request);
    const input = createOrderInputSchema.parse(request.body);
    // The client chooses the id, which makes repeated sending harmless: the stored order is
    // returned as it is, whatever the second body says.
    const known = restaurant.orders.find(({ id }) => id === input.clientGeneratedId);
    if (known) return known;
    // Known to the cloud but not found in this restaurant. Taking it would leave two orders with
    // one id.
    if (isKnownOrder(input.clientGeneratedId)) throw new CloudError(409, 'orders.id_conflict');
    return take(restaurant, input, byStaff(user));
  });

  app.post<ById>('/orders/:id/status', async (request) => {
    const { restaurant, user } = enter(request);
    // What remains after the three named fields is about payment, so a move can also settle how
    // the order is paid.
    const { to, reason, occurredAt, ...payment } = orderStatusChangeInputSchema.parse(request.body);
    const order = book.find(restaurant, request.params.id);
    if (!canTransition(order.status, to, order)) throw new CloudError(409, 'orders.illegal_transition');
    const isCancelled = to === 'CANCELLED' || to === 'REJECTED';
    // A cancellation by staff also clears an open cancel request, which would otherwise stay
    // pending on a cancelled order.
    return book.move(restaurant, order, to, byStaff(user), {
      at: occurredAt,
      ...chosenPayment(payment),
      ...(isCancelled && { cancelReason: reason, cancelledBy: 'STAFF', cancelRequestedAt: null }),
    });
  });

  // Turning down a request only clears it; the order keeps its status and goes on.
  app.post<ById>('/orders/:id/cancel-request/reject', async (request) => {
    const { restaurant } = enter(request);
    const order = book.find(restaurant, request.params.id);
    return book.change(restaurant, order, { cancelRequestedAt: null, cancelRequestReason: null });
  });

  return { take };
}

/**
 * Missing bounds fall back to `date`, and that to today in Istanbul. A bare request therefore
 * lists today, and `from` alone runs up to today. The bounds are worked out once, and the returned
 * function is then run per order.
 */
function isAskedFor({ date = istanbulBusinessDate(Date.now()), status, ...period }: OrderListQuery) {
  const isInPeriod = isIn({ ...period, from: period.from ?? date, to: period.to ?? date });
  return (order: OrderDto) => (!status || order.status === status) && isInPeriod(order);
}
